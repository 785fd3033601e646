/*
 * Opens the fulfilment of an invoice with 100 lines made from the few of a stored one, and lowers
 * a quantity.
 */
import { AppModules } from '@/core/constants/AppModules';
import { signedIn } from '../e2e/guide/way';

const long = signedIn().open('FRGStack', ({ first }) => {
  const { code, salesInvoiceItems: lines } = first<{ code: string; salesInvoiceItems: object[] }>('documents', { documentSequenceCode: 'KITS-1' });
  // Repeated lines would share their source's item code, so each copy gets its own, L0 to L99.
  const items = Array.from({ length: 100 }, (_, index) => ({ ...lines[index % lines.length], productType: 'TRACKED', salesInvoiceItemCode: `L${index}` }));
  return { isTypeFulfill: true, receivedFRGRequest: { code, type: 'SALES_INVOICE', documentType: AppModules.SalesInvoice, items } };
});

export default {
  'opening a fulfilment of 100 lines': long,
  'changing one of 100 lines': long.tap('decrease'),
};
