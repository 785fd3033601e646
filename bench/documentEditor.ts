/*
 * Opens the document form with a ready invoice of 100 lines, then changes the quantity of one line
 * and confirms it.
 */
import { AppModules } from '@/core/constants/AppModules';
import type { LineProduct } from '@/features/documents/data/embeddedRecords';
import { signedIn } from '../e2e/guide/way';

/**
 * The parameters come from a function because product and contact have to be taken from the demo's
 * records.
 */
const long = signedIn().open('AddDocumentScreen', ({ first }) => {
  const product = first<LineProduct>('products', { name: 'Masala Chai Blend 250 g' });
  // The amounts agree with each other: 2 × 340 is 680, 2.5 % of that is 17 for either tax, and 680
  // + 34 gives 714.
  const amounts = { productQuantity: 2, unitPrice: 340, cgstRate: 2.5, sgstRate: 2.5, cgstAmount: 17, sgstAmount: 17, taxAmount: 34, totalAmount: 714 };
  const salesInvoiceItems = Array.from({ length: 100 }, (_, index) => ({
    id: index + 1,
    product,
    productCode: product.productId,
    productName: `Tea ${index + 1}`,
    ...amounts,
  }));
  return { type: AppModules.SalesInvoice, document: { id: 1, contact: first<{ code: string }>('contacts', { name: 'Fort Kochi Bakery' }), salesInvoiceItems } };
});

export default {
  'opening a document of 100 lines': long,
  'changing one of 100 lines': long
    .tap('documentItemClick')
    .do((form) => form.getByTestId('textInputViewAddProductQuantity').fill('3'))
    .tap('addProductScreenActionsHeaderRightButtonAction'),
};
