/*
 * Answers requests for the financial statements, the GST returns and the sales tax by state. Most
 * handlers turn the days in the query into a range, hand it with the caller's tenant to an engine
 * and send back the result. The GST returns come as JSON or as a workbook, both built from the
 * same sections.
 */
import type { ApiContext, Service } from '../api';
import { turned } from '../engines/days';
import { Refusal } from '../engines/refusal';
import { type Days, Statements } from '../engines/statements';
import { gstReturn, salesTaxByState } from '../engines/taxReports';
import { workbook } from '../engines/workbook';

/**
 * A missing day becomes '', fails the pattern and is refused with 400, as is any other spelling,
 * such as 2025-03-05.
 */
function dayIn(c: ApiContext, key: string) {
  const day = c.req.query(key) ?? '';
  if (!/^\d\d-\d\d-\d{4}$/.test(day)) throw new Refusal(400, `${key} must be a day, written DD-MM-YYYY.`);
  return turned(day);
}

/** Without a first day, the books count from their start. */
const daysIn = (c: ApiContext, from = 'fromDate', to = 'toDate'): Days => ({ from: c.req.query(from) === undefined ? '' : dayIn(c, from), to: dayIn(c, to) });

/** The three statements, India's GST returns and the sales tax of the United States. */
export const reportsService: Service = (api, { records }) => {
  const statements = (c: ApiContext) => new Statements(records, c.var.caller.tenantId);

  api.get('/v1/account/reports/pnl', (c) => c.json(statements(c).profitAndLoss(daysIn(c))));
  api.get('/v1/account/reports/balance-sheet', (c) => c.json(statements(c).balanceSheet(daysIn(c))));
  api.get('/v1/account/reports/trial-balance', (c) => c.json(statements(c).trialBalance(daysIn(c))));

  // Asked for as "sales/us/tax-report": the country is taken out of every path.
  api.get('/v1/invoices/sales/tax-report', (c) => c.json({ data: salesTaxByState(records, c.var.caller.tenantId) }));

  for (const form of ['form-one', 'form-three'] as const) {
    // These two forms name their days startDate and endDate, unlike the statements above.
    const sections = (c: ApiContext) => gstReturn(records, c.var.caller.tenantId, form, daysIn(c, 'startDate', 'endDate'));
    api.get(`/v1/reports/${form}/export/data`, (c) => c.json(sections(c)));
    api.get(`/v1/reports/${form}/export/excel`, (c) => {
      const type = 'application/vnd.ms-excel';
      // The header must equal the type exactly; a list of types or a wildcard is refused.
      if (c.req.header('accept') !== type) throw new Refusal(400, `The return is served as ${type} only.`);
      const heading = ['Section', 'Description', 'IGST', 'CGST', 'SGST', 'CESS', 'Total', 'Total Taxable'];
      // Cells follow the order of each section's fields, so that order must match the headings.
      return c.body(workbook([heading, ...sections(c).map((section) => Object.values(section))]), 200, { 'Content-Type': type });
    });
  }
};
