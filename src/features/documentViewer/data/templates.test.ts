/*
 * Checks the order in which print templates are offered, and the requests that fetch and print
 * them. The first test works on made-up answers alone; the second signs in, takes the templates
 * from the suite's answer and prints with three of them.
 */
import { expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { files } from '@/platform/files';
import { TemplateRepository } from './TemplateRepository';
import { getPrintTemplates, isReceipt } from './templates';

const { suite } = useSuite();
const repository = new TemplateRepository();

const letter = { id: 31, module: 'Letter', name: 'Letter' };
const modern = { id: 11, appName: 'Modern', templateName: 'Modern' };
const names = (answer: object) => getPrintTemplates({ code: 'X', ...answer }).map(({ templateName }) => templateName);
const defaults = ['Default Designer Template', 'Default Thermal Template'];

test("designer templates come first, the organisation's letters last, and without letters only the defaults are left", () => {
  expect(names({ templates: [{ templates: [letter] }], documentTemplates: [modern] })).toEqual(['Modern', ...defaults, 'Letter']);
  // A null list, an empty one, an entry without templates and an entry with none: in each case
  // even Modern is dropped.
  for (const templates of [null, [], [{}], [{ templates: [] }]]) expect(names({ templates, documentTemplates: [modern] })).toEqual(defaults);
  expect(getPrintTemplates({ code: 'X' }).map(isReceipt)).toEqual([false, true]);
});

test('asks for the templates of a document, and has it printed in one of them', async () => {
  await signIn(suite, 'india');
  const { data } = await repository.getPrintTemplate(AppModules.SalesOrder, 'C-1', 'SO-7');
  const document = { category: 'SALES_ORDER', documentType: 'SALES_ORDER', event: 'PRINT', documentCode: 'SO-7', contactCode: 'C-1' };
  expect(suite.sent('template-print-info').at(-1)?.body).toEqual({ ...document, parentDocumentType: null, parentDocumentCode: null });

  // Without the four_six formats the order is designer, default, thermal, Word; the gap in the
  // pattern skips the thermal one.
  const [designed, standard, , word] = getPrintTemplates(data as never).filter((template) => template.pageFormat !== 'four_six');
  const print = async (name: string, template = designed, type: Parameters<typeof repository.getPDFPrintDocument>[2] = AppModules.SalesOrder) => {
    // The code holds a slash, which the request keeps but the expected file names show as an
    // underscore.
    const { data: address } = await repository.getPDFPrintDocument('SO/7', template as never, type);
    expect(await files.list()).toContainEqual({ name, address });
    // A PDF starts with these five characters, so an error text stored in its place would fail
    // here.
    expect((await (await fetch(address ?? '')).text()).slice(0, 5)).toBe('%PDF-');
    await files.remove(address ?? '');
    return suite.seen.at(-1);
  };
  expect((await print('SO_7-11.pdf'))?.path).toMatch(/by-uid\/SO\/7&tid=11$/);
  expect((await print('SO_7.pdf', standard))?.path).toMatch(/by-uid\/SO\/7&$/);
  // A Word template is asked for with a body, not in the path, and an expense bill goes out as a
  // PURCHASE_INVOICE.
  expect((await print('SO_7-31.pdf', word, AppModules.PurchaseInvoiceExpense))?.body).toEqual({
    documentCode: 'SO/7',
    documentType: 'PURCHASE_INVOICE',
    templateId: 31,
    preview: true,
  });
});
