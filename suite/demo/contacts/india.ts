/*
 * Writes the Indian business's contacts as a table of short rows and turns them into contact
 * records. A row holds name, kind, address, phone and, where needed, an object of further fields;
 * the address is one string with its parts split by bars, and a fifth part names a country other
 * than India. The small helpers below build those further fields for each kind of tax treatment,
 * so that a row can spread one or two of them together. Rows stand in the order in which lists
 * should show them.
 */
import { addressIn, contactIn, type WrittenContact } from './written';

/**
 * Spread first in rows that need more, so that later keys such as paymentTermCode are added to it
 * or win over it.
 */
const regular = (gstin: string) => ({ gstTreatment: 'REGISTERED_BUSINESS_REGULAR', gstin, customerType: 'NA', vendorType: 'NA' });
/**
 * Carries a pan where the registered kinds carry a gstin, and sets neither customerType nor
 * vendorType.
 */
const unregistered = (pan: string) => ({ gstTreatment: 'UNREGISTERED_BUSINESS', pan });
/**
 * Nothing differs between private customers, so this is one constant and not a function. Its
 * payment term '2' takes the place of the usual '4' that is given to contacts without their own.
 */
const consumer = { gstTreatment: 'CUSTOMER', customerType: 'NA', vendorType: 'NA', paymentTermCode: '2' };
/**
 * Sets resident to false against the default of true, and a currency that replaces the business's
 * rupees. Only the row in AED passes a second argument, EXPORT_W_PAY; the USD and GBP rows take
 * the default.
 */
const overseas = (currencyCode: string, customerType = 'EXPORT_WO_PAY') => ({
  gstTreatment: 'OVERSEAS',
  customerType,
  vendorType: 'IMPORT',
  resident: false,
  currencyCode,
});

/**
 * The complete set of tax deduction fields with nothing switched on. Rates are null where none is
 * set, which keeps them apart from a real rate of 0.
 */
const noTds = {
  deductionApplicable: false,
  nonDeductionApplicable: false,
  dttaApplicable: false,
  considerThresholdLimit: false,
  tan: '',
  deducteeType: '',
  deducteeCode: '',
  higherRate: null,
  noDeductionReason: '',
  noDeductionRefNo: '',
  noDeductionTdsRate: null,
  noDeductionFromDate: '',
  noDeductionToDate: '',
  specialRate: null,
  dttaFromDate: '',
  dttaToDate: '',
};
/**
 * Starts from the full blank set, because tdsInfoIndia replaces the default object as a whole and
 * isn't merged with it. Later keys win: the electrician's row turns Company and CO into Individual
 * and IND and adds a higher rate of 20, while an empty object leaves the company values as they
 * are.
 */
const tds = (tan: string, more: object) => ({
  tdsInfoIndia: { ...noTds, deductionApplicable: true, tan, deducteeType: 'Company', deducteeCode: 'CO', ...more },
});
/**
 * Passed to tds as its second argument, so deductionApplicable stays true beside
 * nonDeductionApplicable. The rate is 0 and not null, and the two dates, day first, span one year.
 */
const certificate = {
  nonDeductionApplicable: true,
  noDeductionReason: 'NON_DEDUCTION_REASON_INDIA.NON_DEDUCTION_REASON_01',
  noDeductionRefNo: '0426KL1187',
  noDeductionTdsRate: 0,
  noDeductionFromDate: '01-04-2026',
  noDeductionToDate: '31-03-2027',
};

const resorts = [
  'Kumarakom North | Kottayam | Kerala | 686563',
  'Finishing Point Road | Alappuzha | Kerala | 688013',
  'Agonda Beach Road | Canacona | Goa | 403702',
];
/**
 * Builds new address objects on each call, with only the one at the given index marked. The resort
 * row calls it with 0 for billing and 1 for shipping, so the same three places have a different
 * preferred one in each list. Its own address column is left empty for that reason.
 */
const resortAddresses = (preferred: number) => resorts.map((address, index) => addressIn('India', address, index === preferred));

// biome-ignore format: a table, one contact a line
const written = (): WrittenContact[] => [
  ['Fort Kochi Bakery', 'customer', '8 Princess Street | Kochi | Kerala | 682001', '9847012345', regular('32AAFCF2210B1ZK')],
  ['Nilgiri Tea Estates', 'vendor', 'Glenmorgan Road | Coonoor | Tamil Nadu | 643101', '9443120987', regular('33AABCN7745D1Z2')],
  ['Backwater Resorts', 'customer', '', '9895044120', { ...regular('32AADCB9034H1ZS'), billingAddress: resortAddresses(0), shippingAddress: resortAddresses(1) }],
  ['Indiranagar Coffee Works', 'both', '612 12th Main Road | Bengaluru | Karnataka | 560038', '9880177265', { ...regular('29AAGCI5512M1ZQ'), paymentTermCode: '3' }],
  ['Anjali Varma', 'customer', '23 Panampilly Avenue | Kochi | Kerala | 682036', '9946233418', consumer],
  ['Wayanad Spice Growers', 'vendor', 'Main Road | Kalpetta | Kerala | 673121', '9447856301', regular('32AAAAW3318C1Z9')],
  ['Brooklyn Tea Traders', 'customer', '55 Water Street | Brooklyn | New York | 11201 | United States of America', '', overseas('USD')],
  ['Sree Padmanabha Travancore Heritage Hotels and Convention Centres Private Limited', 'customer', 'East Fort | Thiruvananthapuram | Kerala | 695023', '9400561278', regular('32AAKCS8801P1ZD')],
  ['Menon & Pillai Associates', 'vendor', '4 Chittoor Road | Kochi | Kerala | 682011', '9846077310', { ...regular('32AAMFM6120E1ZT'), ...tds('CHNM04512B', { considerThresholdLimit: true, higherRate: 0 }) }],
  ['Infopark Canteen Services', 'customer', 'Infopark Phase 1 | Kakkanad | Kerala | 682042', '9745610023', { gstTreatment: 'SPECIAL_ECONOMIC_ZONE', gstin: '32AACCI4407L1Z5', customerType: 'SEZ_WO_PAY', vendorType: 'SEZ_W_PAY' }],
  ['Lakshmi Provision Stores', 'both', 'Broadway | Kochi | Kerala | 682031', '9388210456', { gstTreatment: 'REGISTERED_BUSINESS_COMPOSITION', gstin: '32BQLPL2276F1ZA', paymentTermCode: '3' }],
  ['Joseph Dairy Farm', 'vendor', 'Kizhakkambalam | Aluva | Kerala | 683562', '9605448812', { ...unregistered('AXKPJ4471R'), paymentTermCode: '2' }],
  ['Bandra Book Cafe', 'customer', '48 Linking Road | Mumbai | Maharashtra | 400050', '9820334571', regular('27AAJFB1983K1ZN')],
  ['Coromandel Exports', 'customer', '17 Rajaji Salai | Chennai | Tamil Nadu | 600001', '9841098230', { gstTreatment: 'DEEMED_EXPORT', gstin: '33AAECC6652G1ZW' }],
  ['Periyar Freight Carriers', 'vendor', 'Container Road | Kalamassery | Kerala | 683104', '9961287740', { ...regular('32AAHCP3095N1Z8'), ...tds('CHNP07781D', certificate) }],
  ['Thames Brand Studio', 'vendor', '12 Shad Thames | London | Greater London | SE1 2YE | United Kingdom', '', { ...overseas('GBP'), ...tds('CHNT09930F', { dttaApplicable: true, specialRate: 15, dttaFromDate: '01-04-2026', dttaToDate: '31-03-2027' }) }],
  ['Suresh Kumar Electricals', 'vendor', 'Market Road | Thrissur | Kerala | 680001', '9495731164', { ...unregistered('BNZPK8820H'), ...tds('CHNS01264A', { deducteeType: 'Individual', deducteeCode: 'IND', higherRate: 20 }) }],
  ['Al Noor Foodstuff Trading', 'both', 'Al Ras, Deira | Dubai | Dubai | 00000 | United Arab Emirates', '', { ...overseas('AED', 'EXPORT_W_PAY'), ...tds('CHNA05517E', {}) }],
  ['Farhan Sheikh', 'customer', 'Beach Road | Kozhikode | Kerala | 673032', '9567120934', consumer],
  ['Assam Valley Leaf Company', 'vendor', 'Mancotta Road | Dibrugarh | Assam | 786003', '9435018842', regular('18AABCA9126J1ZF')],
  ['Hauz Khas Tea Room', 'customer', '31 Hauz Khas Village | New Delhi | Delhi | 110016', '9811452207', regular('07AAPFH7734Q1Z3')],
  ['Sivakasi Print and Pack', 'vendor', 'Sattur Road | Sivakasi | Tamil Nadu | 626123', '9442267519', { ...regular('33AAQFS2841A1ZL'), paymentTermCode: '3' }],
  ['Munnar Hill Stays', 'customer', 'Pothamedu | Munnar | Kerala | 685612', '9446903355', regular('32AARFM5078T1ZC')],
  ['Khurja Pottery House', 'vendor', 'GT Road | Khurja | Uttar Pradesh | 203131', '9837641290', regular('09AAUFK4463B1ZY')],
  ['Deepa Thomas', 'customer', 'Kanjikuzhy | Kottayam | Kerala | 686004', '9744385061', consumer],
];

/**
 * The defaults come first and the row's own fields last, so a resident of false or a filled
 * tdsInfoIndia from a row can replace them. The blank deduction set is copied for each contact, so
 * that a change to one doesn't reach the others.
 */
export const indianContacts = () => written().map((contact) => ({ resident: true, tdsInfoIndia: { ...noTds }, ...contactIn('India', contact) }));
