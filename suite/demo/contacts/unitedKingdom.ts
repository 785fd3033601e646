/*
 * Writes the British business's contacts as a table of short rows and turns them into contact
 * records. The columns are name, kind, address, phone and an optional object, which many rows
 * leave out. Unlike the Indian table it needs no tax defaults: registration numbers and tax rates
 * appear only on the rows that have them. Where a default rate is given it follows the kind of
 * contact, sales for a customer, purchase for a vendor and both for a contact that is both.
 */
import { addressIn, contactIn, type WrittenContact } from './written';

/**
 * The country for rows whose address has four parts. The three rows abroad name theirs as a fifth
 * part, leave the phone empty and set their own currency, EUR or INR, in place of pounds.
 */
const country = 'United Kingdom';
/**
 * Gives the two numbers the field names a contact record uses, so a row needs to write only the
 * values. It can stand alone as the last column or be spread beside a tax rate.
 */
const company = (ukBusinessRegistrationNo: string, ukVatIdentificationNo: string) => ({ ukBusinessRegistrationNo, ukVatIdentificationNo });

/**
 * Three places of one customer, written in the same form as the address column. A single column
 * can't hold several addresses, so that customer's column is empty and its lists come in through
 * the last one.
 */
const hotels = [
  '16 Royal Crescent | Bath | Somerset | BA1 2LS',
  'The Promenade | Cheltenham | Gloucestershire | GL50 1NN',
  '3 Market Place | Wells | Somerset | BA5 2RW',
];
/**
 * The index picks which address is marked as preferred: 0 marks Bath for billing and 1 marks
 * Cheltenham for shipping. An index outside 0 to 2 would leave all three unmarked. Billing and
 * shipping get separate objects, since each call maps the list afresh.
 */
const hotelAddresses = (preferred: number) => hotels.map((address, index) => addressIn(country, address, index === preferred));

// biome-ignore format: a table, one contact a line
const written = (): WrittenContact[] => [
  ['Clifton Garden Rooms', 'customer', '41 The Mall | Bristol | Bristol | BS8 4DS', '7700900211', { ...company('08127745', 'GB190442871'), ukDefaultSalesTaxRate: 'TAX-VAT20' }],
  ['Mendip Nurseries', 'vendor', 'Wells Road | Cheddar | Somerset | BS27 3RU', '7700900347', { ...company('04419023', 'GB771308254'), ukDefaultPurchaseTaxRate: 'TAX-VAT5' }],
  ['Crescent Hotels', 'customer', '', '7700900582', { billingAddress: hotelAddresses(0), shippingAddress: hotelAddresses(1) }],
  ['Severn Landscapes', 'both', '9 Bristol Road | Gloucester | Gloucestershire | GL1 5SA', '7700900634', { ukDefaultSalesTaxRate: 'TAX-VAT20', ukDefaultPurchaseTaxRate: 'TAX-VAT20', paymentTermCode: '3' }],
  ['Harriet Lowe', 'customer', '18 Cotham Hill | Bristol | Bristol | BS6 6LF', '7700900718', { paymentTermCode: '2' }],
  ['Stoke Terracotta', 'vendor', '70 Moorland Road | Stoke-on-Trent | Staffordshire | ST6 1DY', '7700900165', company('02268190', 'GB278914406')],
  ['Maison Verte', 'customer', '14 Rue des Carmes | Nantes | Pays de la Loire | 44000 | France', '', { currencyCode: 'EUR', ukDefaultSalesTaxRate: 'TAX-VAT0' }],
  ['The Worshipful Society for the Preservation of Walled Gardens and Orchards of Wessex', 'customer', '2 The Close | Salisbury | Wiltshire | SP1 2EF', '7700900829'],
  ['Bloembollen De Vries', 'vendor', 'Heereweg 210 | Lisse | South Holland | 2161 BR | Netherlands', '', { currencyCode: 'EUR', ukDefaultPurchaseTaxRate: 'TAX-VAT0' }],
  ['Harbourside Workspaces', 'customer', '1 Canons Road | Bristol | Bristol | BS1 5TX', '7700900903', company('11730582', 'GB314667920')],
  ['Cotswold Flower Farm', 'both', 'Fosse Way | Cirencester | Gloucestershire | GL7 5DS', '7700900276'],
  ['Owen Pritchard', 'customer', '55 Cathedral Road | Cardiff | South Glamorgan | CF11 9HD', '7700900441', { paymentTermCode: '2' }],
  ['Paintworks Estates', 'vendor', 'Bath Road | Bristol | Bristol | BS4 3EH', '7700900358', { paymentTermCode: '3' }],
  ['Redland Primary School', 'customer', 'Redland Road | Bristol | Bristol | BS6 6YE', '7700900197'],
  ['Sheffield Edge Tools', 'vendor', '88 Arundel Street | Sheffield | South Yorkshire | S1 2NG', '7700900520', company('00931476', 'GB172550863')],
  ['Ivy & Oak Weddings', 'customer', '6 Catherine Hill | Frome | Somerset | BA11 1BY', '7700900688'],
  ['Amara Osei', 'customer', '102 Columbia Road | London | Greater London | E2 7RG', '7700900754', { paymentTermCode: '2' }],
  ['Dartmoor Compost', 'vendor', 'Station Yard | Okehampton | Devon | EX20 1EJ', '7700900812'],
  ['Deansgate Interiors', 'customer', '120 Deansgate | Manchester | Greater Manchester | M3 2GP', '7700900239'],
  ['Avon Parcel Service', 'vendor', 'Third Way | Avonmouth | Bristol | BS11 9YS', '7700900965'],
  ['Totnes Seed Exchange', 'both', '33 Fore Street | Totnes | Devon | TQ9 5HN', '7700900403'],
  ['Callum Reid', 'customer', '7 Raeburn Place | Edinburgh | Midlothian | EH4 1HU', '7700900576', { paymentTermCode: '2' }],
  ['Kerala Coir Crafts', 'vendor', 'Coir Park | Alappuzha | Kerala | 688001 | India', '', { currencyCode: 'INR' }],
  ['The Potting Shed Cafe', 'customer', '12 Hill Road | Clevedon | Somerset | BS21 7NZ', '7700900147'],
  ['Wye Valley Timber', 'vendor', 'Hadnock Road | Monmouth | Monmouthshire | NP25 3NG', '7700900691'],
];

/**
 * A function and not a ready list, so each call builds the rows and their address lists anew. The
 * result keeps the order of the table; the caller goes through it from the end.
 */
export const britishContacts = () => written().map((contact) => contactIn(country, contact));
