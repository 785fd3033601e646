/*
 * Serves asset groups, assets and their depreciation over HTTP on top of the FixedAssets engine.
 * Lists are filtered by name and cut to a page before the engine works out the rows to show.
 * Posting and rolling back depreciation take the same range as their previews, so a client can
 * show the effect first and then send the same body again.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { type Asset, type AssetGroup, type DepreciationRange, FixedAssets } from '../engines/fixedAssets';
import { pageOf, readConditions } from '../engines/query';

const root = '/fixed-assets/v1/asset-integration';

/**
 * Finds the text anywhere in the name, ignoring case and outer spaces: " lap " finds "Laptop". An
 * empty text is part of any name, so all rows pass.
 */
function named<Row extends { name: string }>(rows: Row[], text = '') {
  return rows.filter(({ name }) => name.toLowerCase().includes(text.trim().toLowerCase()));
}

/** The fixed assets' own service. */
export const fixedAssetsService: Service = (api, { records }) => {
  const of = (c: ApiContext) => new FixedAssets(records, c.var.caller.tenantId);
  // Fixes the type and calls nothing yet; the body is read when a handler calls range(c).
  const range = bodyOf<DepreciationRange>;

  // A search parameter goes first; otherwise the value of the first condition in the query is
  // used, and further conditions are ignored.
  api.get(`${root}/group`, (c) =>
    c.json(pageOf(named(of(c).groups.rows, c.req.query('search') ?? readConditions(c.req.query('query'))[0]?.value), c.req.query())),
  );
  api.post(`${root}/group`, (c) => c.json(of(c).saveGroup(bodyOf<AssetGroup>(c))));
  api.put(`${root}/group/:id`, (c) => c.json(of(c).saveGroup(bodyOf<AssetGroup>(c), c.req.param('id'))));
  // Just the text "true" activates the group; a missing parameter deactivates it.
  api.patch(`${root}/group/status/:id`, (c) => c.json(Object.assign(of(c).group(c.req.param('id')), { active: c.req.query('active') === 'true' })));
  api.delete(`${root}/group/:id`, (c) => {
    of(c).removeGroup(c.req.param('id'));
    return c.json({});
  });

  api.get(root, (c) => {
    const register = of(c);
    const page = pageOf(named(register.assets.rows, c.req.query('search')), c.req.query());
    // Spreads the page and swaps its content, so the paging details stay as pageOf made them.
    return c.json({ ...page, content: page.content.map((asset) => register.listed(asset)) });
  });
  api.post(root, (c) => c.json(of(c).saveAsset(bodyOf<Asset>(c))));
  api.put(`${root}/:id`, (c) => c.json(of(c).saveAsset(bodyOf<Asset>(c), c.req.param('id'))));
  api.delete(`${root}/:id`, (c) => {
    of(c).removeAsset(c.req.param('id'));
    return c.json({});
  });

  api.get(`${root}/depreciation-schedule`, (c) => {
    const register = of(c);
    // "3,7" becomes [3, 7]. Without the parameter this stays undefined and the next line keeps all
    // assets.
    const groupIds = c.req.query('assetGroupIds')?.split(',').map(Number);
    const chosen = register.assets.rows.filter(({ assetGroupId }) => !groupIds || groupIds.includes(assetGroupId));
    const page = pageOf(chosen, c.req.query());
    return c.json({ ...page, content: page.content.map((asset) => register.scheduleOf(asset, Number(c.req.query('year')))) });
  });
  api.post(`${root}/depreciation-schedule/post-preview`, (c) => c.json({ postDepreciations: of(c).postPreview(range(c)) }));
  api.post(`${root}/depreciation-schedule/rollback-preview`, (c) => c.json({ rollBackDepreciations: of(c).rollBackPreview(range(c)) }));
  api.post(`${root}/depreciation-schedule/post`, (c) => {
    of(c).post(range(c));
    return c.json({});
  });
  api.post(`${root}/depreciation-schedule/rollback`, (c) => {
    of(c).rollBack(range(c));
    return c.json({});
  });
};
