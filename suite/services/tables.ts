/*
 * Serves the generic tables: it pages, adds, replaces and removes rows, and hands out the approval
 * rules. Each table handler builds a Table from the caller's tenant and the table name in the
 * path, and rows to be written first pass cellsOf. A new row in a table of object type CONTACT
 * also becomes a contact in the CRM through addPerson.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { approvalRulesOf } from '../engines/approvalRules';
import { Crm, stamps } from '../engines/crm';
import { pageOf } from '../engines/query';
import { Refusal } from '../engines/refusal';
import { Table, type TableQuestion, type TableRow } from '../engines/tables';
import { promisedCells } from '../leastServers';

/** The rows of the generic tables, and the rules by which the drafts among them are approved. */
export const tablesService: Service = (api, engines) => {
  const { records } = engines;
  const tableOf = (c: ApiContext) => new Table(records, c.var.caller.tenantId, c.req.param('table') ?? '');

  // Both writing calls take their cells from here, so a body without cells is refused with 400
  // before the table changes. When playsLeast is set, the cells go through promisedCells with the
  // table's configuration first.
  const cellsOf = (c: ApiContext) => {
    const { cells } = bodyOf<Partial<TableRow>>(c);
    if (!cells) throw new Refusal(400, 'A record needs its cells.');
    return engines.playsLeast ? promisedCells(tableOf(c).configuration, cells) : cells;
  };

  api.post('/v1/crm/core/table/:table/paged-record', (c) => {
    const { pageSize, pageNo = '1' } = c.req.query();
    // The client counts pages from 1 and pageOf from 0, so pageNo 3 becomes page '2', and a
    // missing pageNo becomes '0'.
    const { content, totalElements } = pageOf(tableOf(c).select(bodyOf<TableQuestion>(c)), { limit: pageSize, page: String(Number(pageNo) - 1) });
    return c.json({ data: content, totalCount: totalElements });
  });

  api.post('/v1/crm/core/table/:table/record', (c) => {
    const table = tableOf(c);
    // The person comes before the row, because addPerson refuses a contact without a name; in the
    // other order the table would keep a row that the CRM had refused.
    if (table.configuration.objectType === 'CONTACT') addPerson(new Crm(engines, c.var.caller.tenantId), table, cellsOf(c));
    return c.json(table.add(cellsOf(c)));
  });

  api.put('/v1/crm/core/table/:table/record/:id', (c) => c.json(tableOf(c).replace(c.req.param('id'), cellsOf(c))));

  api.delete('/v1/crm/core/table/:table/record/:id', (c) => {
    tableOf(c).remove(c.req.param('id'));
    return c.json({});
  });

  api.get('/v1/workflow/flow/node/books_vexa_approval', (c) => c.json(approvalRulesOf(records, c.var.caller.tenantId)));
};

/** A record of the contact table is one of the CRM's persons. */
function addPerson(crm: Crm, table: Table, cells: TableRow['cells']) {
  // Cells are keyed by column id, so they are first keyed anew by column code. With a column of id
  // 7 and code 'email', the value of cells[7] becomes email.
  const { name, email, phone, address } = Object.fromEntries(table.configuration.columnsMetaData.map(({ id, columnCode }) => [columnCode, cells[id]]));
  if (typeof name !== 'string' || !name) throw new Refusal(400, 'A contact needs a name.');
  crm.contacts.add({ name, type: 'person', email, phone, address, ...stamps() });
}
