/*
 * Defines custom fields for one business in full, and a single CRM field for three businesses.
 * Most definitions stand alone, but two sets hang together: counties refer to the ids of regions,
 * and the location field offers the same names as the location records. The CRM fillers look up
 * the lead source by its code and store its values, so code and values must stay in step with
 * them.
 */
import { addCustomField, type CustomField, locationsOf } from '../engines/customFields';
import type { DemoRecords } from './records';

const sales = ['QUOTATION', 'SALESORDER', 'INVOICE'];
const purchases = ['ORDER', 'BILL'];

/**
 * The keys serve twice, as options of the location field and as labels of the location records, so
 * that the two always match.
 */
const locations = {
  'Bristol shop': { address1: '27 Corn Street', city: 'Bristol', state: 'Bristol', postalCode: 'BS1 1HT' },
  'Bath nursery': { address1: '3 Lansdown Lane', city: 'Bath', state: 'Somerset', postalCode: 'BA1 4NA' },
};

const options = (...values: string[]) => values.map((value) => ({ value }));

/** The fields of Fern & Field Ltd, and one in each business's CRM. None is mandatory, so that no form of the demo asks for more than is usual. */
export const demoCustomFields: DemoRecords = ({ records }, { india, unitedStates, unitedKingdom }) => {
  // Ties the calls below to one business and hands back the created field, whose option ids the
  // counties need.
  const add = (code: string, label: string, fieldType: string, modules: string[], more?: Partial<CustomField>) =>
    addCustomField(records, unitedKingdom, { code, label, fieldType, modules, ...more });

  add('deliveryNote', 'Delivery note', 'TEXT', ['CONTACT', ...sales], { maxLength: '60' });
  add('gardenSize', 'Garden size (m²)', 'NUMBER', ['CONTACT'], { decimalPrecision: '0' });
  add('customerSince', 'Customer since', 'DATE', ['CONTACT']);
  add('accountManager', 'Account manager', 'USER', ['CONTACT', ...sales], { attributes: options('Tom Ashworth', 'Asha Nair') });

  // Has to be added before the county field. The options are taken by position, so southWest is
  // the first one written here.
  const { attributes: [southWest, wales] = [] } = add('region', 'Region', 'DROPDOWN', ['CONTACT', 'INVOICE'], { attributes: options('South West', 'Wales') });
  // Links each value to one parent option: Somerset and Devon carry the id of South West,
  // Monmouthshire and Powys that of Wales.
  const under = (id: number | undefined, ...values: string[]) => values.map((value) => ({ value, parentIdList: [id] }));
  add('county', 'County', 'DROPDOWN', ['CONTACT', 'INVOICE'], {
    attributes: [...under(southWest?.id, 'Somerset', 'Devon'), ...under(wales?.id, 'Monmouthshire', 'Powys')],
  });

  add('latinName', 'Latin name', 'TEXT', ['PRODUCT'], { maxLength: '40' });
  add('potSize', 'Pot size (litres)', 'NUMBER', ['PRODUCT'], { decimalPrecision: '1', defaultValue: '2.0' });
  // The default is named in two places, as the field's value and as a mark on the option; change
  // both together. One option is inactive, to show that state.
  add('light', 'Light', 'DROPDOWN', ['PRODUCT'], {
    defaultValue: 'Part shade',
    attributes: [{ value: 'Full sun' }, { value: 'Part shade', defaultOption: true }, { value: 'Shade' }, { value: 'Under glass', status: 'INACTIVE' }],
  });
  add('plantingDate', 'Planting date', 'DATE', ['PRODUCT', ...sales]);
  add('pallets', 'Pallets', 'NUMBER', purchases, { decimalPrecision: '0' });
  add('loyaltyCard', 'Loyalty card', 'TEXT', ['CONTACT'], { maxLength: '12', status: 'INACTIVE' });

  add('location', 'LOCATION', 'DROPDOWN', [...sales, ...purchases], { attributes: options(...Object.keys(locations)) });
  for (const [label, address] of Object.entries(locations)) {
    // Adds the two address parts that are the same for both places.
    locationsOf(records, unitedKingdom).add({ label, locationDetails: { address: { ...address, address2: '', country: 'United Kingdom' } } });
  }

  // Tenant ids used as keys turn into strings, hence the Number() below. Only the first option
  // differs between the businesses.
  const fairs = { [india]: 'Food fair', [unitedStates]: 'Bike expo', [unitedKingdom]: 'Garden show' };
  for (const [tenantId, fair] of Object.entries(fairs)) {
    const field = { code: 'leadSource', label: 'Lead source', fieldType: 'DROPDOWN', modules: ['CONTACT', 'DEAL'], appName: 'CRM' };
    // "Referral" is stored on deals and "Website" on contacts by the CRM fillers, so both have to
    // remain among the options.
    addCustomField(records, Number(tenantId), { ...field, attributes: options(fair, 'Referral', 'Website') });
  }
};
