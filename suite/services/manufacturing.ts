/*
 * Serves searches over work orders, job cards and master data, and saves orders and cards through
 * a Manufacturing engine built for the caller's tenant. The searches share `page`, which matches
 * the text first and then selects and cuts. Job cards leave through `shown`, whether they come
 * from a search or from a work order's code.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { type JobCard, Manufacturing, type WorkOrder } from '../engines/manufacturing';
import { pageOf, select } from '../engines/query';

/**
 * The keys are path segments and the values are the engine's names for the tables, so
 * `master/workstation` serves `/v1/mrp/master/workstation/search` from `workstations`.
 */
const masters = { 'master/workstation': 'workstations', operation: 'operations', operator: 'operators' } as const;

/** Work orders, job cards, and the workstations, operations and operators behind them. */
export const manufacturingService: Service = (api, { records }) => {
  const plant = (c: ApiContext) => new Manufacturing(records, c.var.caller.tenantId);

  /** Newest first, of the rows that hold the searched text in one of their `texts`. */
  function page<Row extends object>(c: ApiContext, rows: Row[], texts: (row: Row) => unknown[]) {
    const { search = '', query } = c.req.query();
    // The line break keeps a search from matching across two texts: "AB" and "CD" do not answer to
    // "bc". An undefined text joins as an empty one, and an empty search matches each row.
    const hits = rows.filter((row) => texts(row).join('\n').toLowerCase().includes(search.trim().toLowerCase()));
    // A condition on `operatorId` is looked up at the nested path given here.
    return pageOf(select(hits, { query }, { operatorId: 'operatorDetails.operatorId' }), c.req.query());
  }

  api.get('/v1/mrp/workorder/search', (c) => c.json(page(c, plant(c).workOrders.rows, (order) => [order.documentSequenceCode, order.productName])));

  api.put('/v1/mrp/workorder/:id', (c) => c.json(plant(c).saveWorkOrder(c.req.param('id'), bodyOf<WorkOrder>(c))));

  api.get('/v1/mrp/jobcard/search', (c) => {
    const cards = page(c, plant(c).jobCards.rows, (card) => [
      card.documentSequenceCode,
      card.workOrderSequenceCode,
      ...(card.workOrderSourceDetails ?? []).map((source) => source.salesOrderSequenceCode),
    ]);
    return c.json({ ...cards, content: cards.content.map((card) => plant(c).shown(card)) });
  });

  api.get('/v1/mrp/jobcard/workorder/:code', (c) => {
    const cards = plant(c).jobCards.rows.filter(({ workOrderCode }) => workOrderCode === c.req.param('code'));
    return c.json(cards.toReversed().map((card) => plant(c).shown(card)));
  });

  api.put('/v1/mrp/jobcard/bulk', (c) => c.json(plant(c).saveJobCards(bodyOf<JobCard[]>(c))));

  // The digits pattern keeps `bulk` from being read as an id. The id from the path is spread last
  // and so wins over one in the body.
  api.put('/v1/mrp/jobcard/:id{[0-9]+}', (c) => c.json(plant(c).saveJobCards([{ ...bodyOf<JobCard>(c), id: c.req.param('id') }])[0]));

  for (const [path, name] of Object.entries(masters)) {
    api.get(`/v1/mrp/${path}/search`, (c) => c.json(page(c, plant(c).masters(name).rows, (row) => [row.name, row.workstationName])));
  }
};
