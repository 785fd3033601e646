/*
 * Creates, changes and removes organisations, and opens their books. Forms are first translated
 * into record fields, then merged over the defaults or the stored record. Opening the books fills
 * the chart of accounts, the tables and the currencies; it happens on creation, or in setUp when
 * an organisation was created with its name alone. Membership is stored on the people, so creating
 * and removing an organisation change them too.
 */
import { accounts } from '../reference/accounts';
import { currencies, exchangeRate, symbolOf } from '../reference/currencies';
import { blankAccount } from './accounts';
import { currenciesOf, datedRate } from './currencies';
import { type Person, withoutOrganisation } from './people';
import { found } from './refusal';
import { ownerRoles } from './roles';
import { deepMerge, type Fields, type Row, type Store } from './store';

export interface Organisation extends Fields {
  name: string;
  /** Absent until the organisation has been set up. */
  country?: string;
  currency?: string;
  logoUrl?: string | null;
  gstRegistered?: boolean;
  isBookkeeper?: boolean;
  orgSetupCompleted: boolean;
}

export const withTaxRules = ['IN', 'US', 'AE', 'MY', 'ID', 'PH', 'SG', 'CA', 'AU', 'NZ', 'UK'];

/** Whether the organisation's books follow its country's tax rules. */
export function isCompliant({ country = '', gstRegistered, orgSetupCompleted }: Organisation) {
  // India also needs a GST registration that is exactly true; for the other listed countries the
  // country is enough. A missing country becomes '' and is not in the list.
  return orgSetupCompleted && withTaxRules.includes(country) && (country !== 'IN' || gstRegistered === true);
}

/**
 * Form keys that are stored under another name. A key that isn't here keeps its own.
 */
const recordNames: Record<string, string> = {
  tenantName: 'name',
  countryLookupCode: 'country',
  currencyLookUpCode: 'currency',
  timezoneLookUpCode: 'timezone',
  dateFormatLookUpCode: 'dateFormat',
  nexus: 'nexusStates',
};

const addressLists: Record<string, string> = { billingAddress: 'billingAddresses', shippingAddress: 'shippingAddresses' };
const bookDates = ['financialStartDate', 'bookBeginningStartDate'];
/**
 * Dropping these keeps a form from overwriting the record's id. currencyCodesToActivate isn't
 * lost: activate reads it from the form itself.
 */
const notKept = ['id', 'tenantId', 'userId', 'refreshToken', 'multicurrency', 'currencyCodesToActivate'];

/** What the organisation form sends, in either of its two forms, as fields of the record. Tax fields stay as they came. */
function recordFields(form: Fields): Fields {
  const fields: Fields = {};
  for (const [key, value] of Object.entries(form)) {
    const list = addressLists[key];
    if (notKept.includes(key)) continue;
    // The form has one address where the record has a list. An emptied address clears the list.
    if (list) fields[list] = value ? [value] : [];
    else if (bookDates.includes(key)) fields[key] = yearFirst(value);
    else fields[recordNames[key] ?? key] = value;
  }
  return fields;
}

function yearFirst(date: unknown) {
  // Turns 01-04-2024 into 2024-04-01. Text in another form, such as a date that already has its
  // year first, passes unchanged, as does anything that isn't text.
  return typeof date === 'string' ? date.replace(/^(\d\d)-(\d\d)-(\d{4})$/, '$3-$2-$1') : date;
}

/** The app has no switch for sales orders, so they are on until a request turns them off. */
const usual = {
  decimalScale: 2,
  numberFormat: 'in',
  dateFormat: 'dd-mm-yyyy',
  multicurrencyEnabled: false,
  billingAddresses: [],
  shippingAddresses: [],
  additionalSettings: { ENABLE_SO: true },
};

/** Drafts and contacts are kept in tables whose columns the app finds by their codes. */
const genericTables = Object.entries({
  DRAFT: ['name', 'type', 'payload', 'is_maximized', 'is_center_align', 'is_saved', 'id'],
  CONTACT: ['name', 'email', 'address', 'status', 'phone'],
}).map(([objectType, codes]) => ({
  _id: `table-${objectType.toLowerCase()}`,
  objectType,
  columnsMetaData: codes.map((columnCode, index) => ({ id: String(index + 1), columnCode })),
}));

export class Organisations {
  constructor(
    private readonly records: Store,
    private readonly onBooksOpened: (organisation: Row<Organisation>) => void = () => {},
  ) {}

  get rows() {
    return this.all.rows;
  }

  private get all() {
    return organisationsIn(this.records);
  }

  get(id: number | string) {
    return found(this.all.find(Number(id)), 'This organisation does not exist.');
  }

  /** With its name alone after a sign-up; its owner sets it up later. */
  create(owner: Row<Person>, form: Fields, orgSetupCompleted = true): Row<Organisation> {
    // orgSetupCompleted comes after the merged fields, so the argument wins over what the form
    // says.
    const organisation = this.all.add({ ...deepMerge({ name: '', ...usual }, recordFields(form)), orgSetupCompleted });
    owner.memberships = [...owner.memberships, { tenantId: organisation.id, roles: ownerRoles }];
    if (orgSetupCompleted) this.openBooks(organisation, form);
    return organisation;
  }

  /** Objects are merged, lists replaced: what a form does not send stays. */
  update(id: number | string, form: Fields): Row<Organisation> {
    const organisation = deepMerge(this.get(id), recordFields(form));
    this.all.replace(organisation.id, organisation);
    this.activate(organisation.id, form.currencyCodesToActivate);
    return organisation;
  }

  setUp(id: number | string, form: Fields): Row<Organisation> {
    // The flag travels as a form field, and the books are then opened with the merged record, so a
    // currency stored earlier counts even if this form doesn't send one.
    const organisation = this.update(id, { ...form, orgSetupCompleted: true });
    this.openBooks(organisation, form);
    return organisation;
  }

  remove(id: number | string, people: Row<Person>[]) {
    // Looked up first, so an unknown id is refused before memberships are touched.
    const { id: tenantId } = this.get(id);
    for (const person of people) person.memberships = withoutOrganisation(person, tenantId);
    this.all.remove(tenantId);
  }

  private openBooks({ id, currency = 'USD' }: Row<Organisation>, { currencyCodesToActivate }: Fields) {
    const chart = this.records.collection('accounts', id);
    const configured = currenciesOf(this.records, id);
    const tables = this.records.collection('tables', id);
    // An empty chart marks books that were never opened. Setting up again keeps the accounts and
    // tables and doesn't call onBooksOpened a second time; only the currencies are rebuilt.
    const isNew = chart.rows.length === 0;
    if (isNew) {
      // The fields of the reference account win over the blank ones.
      for (const account of accounts.toReversed()) chart.add({ ...blankAccount(account.accountNature, currency), ...account });
      for (const table of genericTables) tables.add(table);
    }
    // Emptied so that a repeated setup doesn't list currencies twice. This also discards what
    // update has just activated, which is why activate runs again after the loop.
    configured.rows = [];
    for (const known of currencies.toReversed()) {
      const { currencyCode } = known;
      const currencyStatus = currencyCode === currency ? 'ACTIVE' : 'INACTIVE';
      // Rates are relative to the organisation's own currency, whose rate is therefore 1.
      const rate = currencyCode === currency ? 1 : exchangeRate(currencyCode, currency);
      configured.add({ ...known, code: currencyCode, currencySymbol: symbolOf(currencyCode, currency), ...datedRate(rate), currencyStatus });
    }
    this.activate(id, currencyCodesToActivate);
    if (isNew) this.onBooksOpened(this.get(id));
  }

  private activate(id: number, codes: unknown) {
    // Forms that don't mention currencies leave them as they are.
    if (!Array.isArray(codes)) return;
    // This only switches on. A currency left out of the codes keeps its status.
    for (const currency of currenciesOf(this.records, id).rows) if (codes.includes(currency.currencyCode)) currency.currencyStatus = 'ACTIVE';
  }
}

export function organisationsIn(records: Store) {
  // No tenant is given, because the organisations are the tenants: the id of a row here is the
  // tenantId used for the other collections.
  return records.collection<Organisation>('organisations', undefined, 1001);
}
