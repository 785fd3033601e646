/*
 * Answers the CRM requests for users, deals, pipelines, activities and notes as a thin layer over
 * the Crm engine. A handler builds a Crm for the caller's tenant, finds or filters rows there, and
 * returns them as JSON, for deals, pipelines and activities mostly through a view method of the
 * engine. Fixed paths such as the pipelines' are registered before the parameter path that would
 * match them too, so that order has to stay.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { type Activity, Crm, type Deal, stamps } from '../engines/crm';
import { countedPageOf, crmPageOf, select } from '../engines/query';
import { found } from '../engines/refusal';

/**
 * Maps the names that a query uses to the fields of the rows that select searches: a condition on
 * contact_id is tested against party_ids.
 */
const activityNames = { activityType: 'activity_type', deal_id: 'linked_to', contact_id: 'party_ids' };

/** Deals and their pipelines, activities, notes and the CRM's users. */
export const crmService: Service = (api, engines) => {
  const crmOf = (c: ApiContext) => new Crm(engines, c.var.caller.tenantId);

  api.get('/v1/crm/users', (c) =>
    c.json({
      data: crmOf(c)
        .users()
        .map((user) => ({ user })),
    }),
  );

  api.get('/v1/crm/deals/dashboard/deal_counts', (c) => {
    // Status 1 counts as won and 2 as lost; a deal with another status is in neither number.
    const count = (wanted: number) => crmOf(c).deals.rows.filter(({ status }) => status === wanted).length;
    return c.json([{ won_deal: count(1), lost_deal: count(2) }]);
  });

  api.get('/v1/crm/deals/pipelines', (c) => {
    const crm = crmOf(c);
    return c.json(crm.pipelines.rows.map((pipeline) => crm.pipelineView(pipeline)));
  });

  api.get('/v1/crm/deals/pipelines/short-info', (c) => c.json(crmOf(c).pipelines.rows.map(({ id, name }) => ({ id, name }))));

  api.get('/v1/crm/deals/pipelines/:id', (c) =>
    c.json(crmOf(c).pipelineView(found(crmOf(c).pipelines.find(c.req.param('id')), 'This pipeline does not exist.'))),
  );

  api.get('/v1/crm/deals', (c) => {
    const crm = crmOf(c);
    const { contact_id, limit, pageSize } = c.req.query();
    // The contact may be the deal's person or its organisation. The query holds text, hence
    // Number. The reversal works in place, but on the array that filter made, so the stored order
    // stays.
    const rows = contact_id ? crm.deals.rows.filter((deal) => [deal.contact_id, deal.organization_id].includes(Number(contact_id))).reverse() : crm.deals.rows;
    const page = countedPageOf(rows, { limit, page: pageSize });
    // Views are built after the page is cut, so dealView runs just for the deals that are
    // returned.
    return c.json({ ...page, data: page.data.map((deal) => crm.dealView(deal)) });
  });

  api.get('/v1/crm/deals/:id', (c) => c.json(crmOf(c).dealView(found(crmOf(c).deals.find(c.req.param('id')), 'This deal does not exist.'))));
  api.post('/v1/crm/deals', (c) => c.json(crmOf(c).saveDeal(bodyOf<Deal>(c))));
  api.put('/v1/crm/deals/:id', (c) => c.json(crmOf(c).saveDeal(bodyOf<Deal>(c), c.req.param('id'))));

  api.patch('/v1/crm/deals', (c) => {
    // Whatever the body holds beside ids is the change, and the same change goes to each deal
    // named. Without ids nothing moves and the answer is an empty list.
    const { ids = [], ...move } = bodyOf<Partial<Deal> & { ids?: number[] }>(c);
    for (const id of ids) crmOf(c).moveDeal(id, move);
    return c.json({ ids });
  });

  api.get('/v1/crm/activities', (c) => {
    const crm = crmOf(c);
    const { query, sortBy, sortDir } = c.req.query();
    // Persons and organisations are merged into party_ids so that one condition can hit either:
    // contact_ids [4] and organization_ids [9] give [4, 9].
    const rows = crm.activities.rows.map((row) => ({ ...crm.activityView(row), party_ids: [...(row.contact_ids ?? []), ...(row.organization_ids ?? [])] }));
    return c.json(crmPageOf(select(rows, { query, sort: sortBy ?? 'date', sortDir }, activityNames), c.req.query()));
  });

  api.post('/v1/crm/activities', (c) => c.json(crmOf(c).saveActivity(bodyOf<Activity>(c))));
  api.put('/v1/crm/activities/:id', (c) => c.json(crmOf(c).saveActivity(bodyOf<Activity>(c), c.req.param('id'))));

  api.patch('/v1/crm/activities/bulkUpdate', (c) => {
    const { ids = [], is_status } = bodyOf<{ ids?: number[]; is_status: boolean }>(c);
    for (const id of ids) {
      const activity = found(crmOf(c).activities.find(id), 'This activity does not exist.');
      // Changes the row in place and writes nothing back, so it relies on find handing out the
      // stored row itself.
      Object.assign(activity, { is_status }, stamps(activity));
    }
    return c.json({ ids });
  });

  api.get('/v1/crm/notes', (c) => {
    const { component_id, component_name } = c.req.query();
    // Ids are compared as text because the query holds text. Without a component_id the list is
    // empty.
    return c.json(crmOf(c).notes.rows.filter((note) => String(note.component_id) === component_id && note.component_name === component_name));
  });

  api.post('/v1/crm/notes', (c) => c.json(crmOf(c).addNote(bodyOf(c), c.var.caller.person.id)));

  api.put('/v1/crm/notes/:id', (c) => {
    const note = found(crmOf(c).notes.find(c.req.param('id')), 'This note does not exist.');
    // Later sources win in Object.assign, so the new updated_at replaces one that the body may
    // hold. The other stamps are left out to keep the note's own.
    return c.json({ content: Object.assign(note, bodyOf(c), { updated_at: stamps().updated_at }) });
  });

  for (const kind of ['deals', 'activities', 'notes'] as const) {
    api.delete(`/v1/crm/${kind}/:id`, (c) => {
      // Looking the record up first refuses an unknown id and yields the stored numeric id, where
      // the path has text.
      const { id } = found<{ id: number }>(crmOf(c)[kind].find(c.req.param('id')));
      crmOf(c)[kind].remove(id);
      return c.json({ id });
    });
  }
};
