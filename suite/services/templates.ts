/*
 * Turns a document into something to print, as an HTML receipt or as a PDF. Both ways start at
 * printed, which reads the document, its contact and its lines from the records and returns an
 * organisation, a heading and rows. printPage takes the tenant from the print code, while the PDF
 * calls take it from the caller. The service also lists the templates and converts between
 * document codes and print codes.
 */
import { html } from 'hono/html';
import { type ApiContext, bodyOf, type Service } from '../api';
import { documentKinds } from '../engines/documentKinds';
import { documentsOf } from '../engines/documents';
import type { Engines } from '../engines/engines';
import { pdfOf } from '../engines/pdf';

const templateNames: Record<string, string> = { 11: 'Modern', 12: 'Label 4 x 6', 31: 'Letter' };

/** The print page is asked without a token, so a print code names its organisation too. */
const printCodeOf = (tenantId: number, documentCode: string) => `${tenantId}_${documentCode}`;

/** What is printed of a document. Of one that only the suite's web pages know, that is its code. */
function printed({ records, organisations }: Engines, tenantId: number, code: string) {
  const organisation = organisations.get(tenantId).name;
  const document = documentsOf(records, tenantId).find(code);
  if (!document) return { organisation, heading: [code], rows: [] };
  // The kind of the document says under which keys its lines, contact and currency are found, so
  // the same code prints them all.
  const { linesKey, contactKey, currencyKey } = documentKinds[document.documentType];
  const fields = document as unknown as Record<string, unknown>;
  // A key that finds no record prints as an empty name, so a deleted contact or product does not
  // stop the printing.
  const nameOf = (collection: string, key: unknown) => records.collection<{ name: string }>(collection, tenantId).find(key as string)?.name ?? '';
  // Lines of goods come first and lines booked straight to accounts after them. flat joins both
  // lists, and a missing one adds nothing.
  const lines = [fields[linesKey] ?? [], fields.purchaseInvoiceAccounts ?? []].flat() as Record<string, unknown>[];
  // A line with a product reads like '3 x Chair'; one without is named after its account.
  const rows = lines.map(({ productCode, productQuantity, accountCode, totalAmount }) => [
    productCode ? `${productQuantity} x ${nameOf('products', productCode)}` : nameOf('accounts', accountCode),
    Number(totalAmount ?? 0).toFixed(2),
  ]);
  // The total must stay the last row: the page sets its last row in bold, and the PDF keeps the
  // last row when it shortens the list.
  const total = ['Total', `${fields[currencyKey]} ${document.totalAmount.toFixed(2)}`];
  return { organisation, heading: [document.documentSequenceCode, nameOf('contacts', fields[contactKey])], rows: [...rows, total] };
}

/** The document as a receipt. */
export function printPage(engines: Engines, printCode: string, templateId?: string) {
  // For '12_INV-7' the tenant is '12' and the code 'INV-7'. Without an underscore the code is
  // empty.
  const [tenantId, code = ''] = printCode.split('_');
  const { organisation, heading, rows } = printed(engines, Number(tenantId), code);
  return html`<!doctype html>
    <meta charset="utf-8"><meta name="viewport" content="width=device-width">
    <style>
      body { margin: 0; padding: 12px; background: #fff; font: 15px/1.5 ${templateId ? 'sans-serif' : 'monospace'}; text-align: center }
      h1 { margin: 0; font-size: 20px } p { margin: 0 }
      table { width: 100%; margin-top: 12px; border-top: 1px dashed; text-align: left }
      td + td { text-align: right; white-space: nowrap } tr:last-child { font-weight: bold }
    </style>
    <h1>${organisation}</h1>
    ${heading.map((line) => html`<p>${line}</p>`)}
    <table>${rows.map(([name, amount]) => html`<tr><td>${name}</td><td>${amount}</td></tr>`)}</table>`;
}

/** Which looks a document can be printed in, and the printed document. */
export const templatesService: Service = (api, engines) => {
  // Takes off the leading digits and underscore, so '12_INV-7' becomes 'INV-7'. A code without
  // that prefix passes unchanged.
  const documentCodeOf = (printCode: string) => printCode.replace(/^\d+_/, '');
  const file = (c: ApiContext, code: string, templateId?: string) => {
    // The tenant is the caller's, whatever number a print code began with, so the code is looked
    // up in the caller's own documents.
    const { organisation, heading, rows } = printed(engines, c.var.caller.tenantId, code);
    // A missing or unknown template id is printed as 'Default template'.
    const template = `${templateNames[templateId ?? ''] ?? 'Default'} template`;
    // The file has one page.
    const shown = rows.length > 20 ? [...rows.slice(0, 18), ['...'], ...rows.slice(-1)] : rows;
    // Up to 20 rows are shown whole. Of 25, the first 18, a row of dots and the last row remain,
    // which makes 20 again and keeps the total.
    return new Response(pdfOf([organisation, template, ...heading, ...shown.map((row) => row.join('   '))]), {
      headers: { 'content-type': 'application/pdf' },
    });
  };

  api.post('/v1/template/template-print-info', (c) => {
    const { documentCode, documentType } = bodyOf<{ documentCode: string; documentType: string }>(c);
    return c.json({
      code: printCodeOf(c.var.caller.tenantId, documentCode),
      templates: [{ templates: [{ id: 31, module: documentType, name: templateNames[31] }] }],
      documentTemplates: [
        { id: 11, appName: documentType, templateName: templateNames[11] },
        { id: 12, appName: documentType, templateName: templateNames[12], pageFormat: 'four_six' },
      ],
    });
  });

  // The template follows the code after an ampersand, not after a question mark.
  api.get('/v1/template/print-info/print-design-doc-by-uid/*', (c) => {
    // A last segment of '12_INV-7&tid=11' splits into the code '12_INV-7' and the template '11'.
    // Without a tid the template is undefined, and an ampersand left at the end of the code is
    // removed below.
    const [code = '', template] = decodeURIComponent(c.req.path.split('/').pop() ?? '').split('&tid=');
    return file(c, documentCodeOf(code.replace(/&$/, '')), template);
  });

  api.post('/v1/template/print', (c) => {
    const { documentCode, templateId } = bodyOf<{ documentCode: string; templateId: string }>(c);
    return file(c, documentCode, templateId);
  });

  api.get('/v1/template/print-info/:code', (c) => c.json({ documentCode: documentCodeOf(c.req.param('code')) }));
  api.post('/v1/template/print-info', (c) => c.json({ code: printCodeOf(c.var.caller.tenantId, bodyOf<{ documentCode: string }>(c).documentCode) }));
};
