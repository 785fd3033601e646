/*
 * Ways through adding a line to a document, by hand or by scanning a barcode. The first group
 * follows one product from search to taxes. The second changes product records before the screen
 * opens, because units and barcodes are read from them.
 */
import { AppModules } from '@/core/constants/AppModules';
import type { AddProductParams } from '@/features/documentEditor/data/editorParams';
import type { Demo } from '../guide/Demo';
import { signedIn } from '../guide/way';

const invoice = { type: AppModules.Product, documentType: AppModules.SalesInvoice, callback() {} } satisfies AddProductParams;
/**
 * Returns the record itself, so it serves both to read the product's code and to change it in
 * place.
 */
const chai = ({ first }: Demo) => first<{ productId: string; name: string }>('products', { name: 'Masala Chai Blend 250 g' });

const empty = signedIn().open('AddProductScreen', invoice);
const found = empty.type('AddProductItem', 'Masala');
/**
 * The search for 'Masala' can find more than one product, so the tap names the blend.
 */
const chosen = found.tap(/Masala Chai Blend/);
const taxes = chosen.tap('btnAddTax');

/**
 * Twelve of the base unit, Pack, make one Carton.
 */
const carton = { name: 'Carton', sinkUOM: 9001, sourceConversionFactor: 12, sinkConversionFactor: 1 };
const stored = signedIn()
  .given((demo) => Object.assign(chai(demo), { uomSchemaDto: { id: 1, baseUOM: { id: 2, name: 'Pack' }, uomSchemaDefinitions: [carton] } }))
  .open('AddProductScreen', (demo) => {
    // Reads the product only when the way is walked, after the units were added to it above. The
    // amounts must agree with one another: 2 at 320 is 640, 5 % of that is 32, and together they
    // make 672.
    const { productId: productCode, name: productName } = chai(demo);
    const amounts = { productQuantity: 2, unitPrice: 320, igstRate: 5, subTotal: 640, taxAmount: 32, totalAmount: 672 };
    return { ...invoice, documentItem: { id: 1, productCode, productName, ...amounts } };
  });

/**
 * Gives the same barcode to every product named. With one name a scan of 'chai' has a single
 * match; with two it is shared, and the app has to ask which is meant.
 */
const withCode = (...names: string[]) =>
  signedIn().given(({ first }) => {
    for (const name of names) Object.assign(first('products', { name }), { barcode: 'chai' });
  });
/**
 * The scans are what the device's camera will read. An empty list leaves the scanner waiting, and
 * '0000' belongs to none of the products changed here.
 */
const scanning = (scans: string[], way = withCode('Masala Chai Blend 250 g')) =>
  way.device({ scans }).open('DocBarcodeScannerScreen', { documentType: AppModules.SalesInvoice });
const scanned = scanning(['chai']);

export default {
  line: empty,
  'line, products found': found,
  'line, none found': empty.type('AddProductItem', 'xyz'),
  'line, product chosen': chosen,
  'line, discount': chosen.tap('btnDiscount'),
  'line, taxes': taxes,
  'line, custom tax': taxes.scroll().tap(/^Custom tax/i),
  'line, stored, units': stored.tap('AddProductUnitToggle'),
  'line of an account': signedIn().open('AddProductScreen', { ...invoice, type: AppModules.Accounts, documentType: AppModules.PurchaseInvoiceExpense }),
  scanning: scanning([]),
  'scanning, added': scanned.allow('asking'),
  'scanning, quantity': scanned.tap('scanBarAction'),
  'scanning, list': scanned.tap('scanListToggle'),
  'scanning, shared code': scanning(['chai'], withCode('Masala Chai Blend 250 g', 'Masala Soda 300 ml')).allow('asking'),
  'scanning, unknown code': scanning(['0000']).allow('failure'),
};
