/*
 * Describes, for each searchable type, where its records come from and how they are shown. The
 * presenter looks up an entry by type, calls its `search`, and reads titles and groups from the
 * records; the row view uses the description and product functions. Small helpers hold what
 * several entries share. Supporting another type means adding an entry here, since the screen and
 * the presenter contain no loading code of their own.
 */
import { type AppModule, AppModules, type ByDocumentType } from '@/core/constants/AppModules';
import { answered } from '@/core/network/result';
import type { Account } from '@/features/accounting/data/accounts';
import { COARepository } from '@/features/accounting/data/COARepository';
import type { BusinessUnit, StoredContact } from '@/features/contacts/data/Contact';
import { ContactApiClient } from '@/features/contacts/data/ContactApiClient';
import { ContactsRepository } from '@/features/contacts/data/ContactsRepository';
import type { PaymentTerm } from '@/features/contacts/data/PaymentTerm';
import { PaymentTermsRepository } from '@/features/contacts/data/PaymentTermsRepository';
import type { DeducteeType } from '@/features/contacts/data/tdsRecords';
import type { WithholdingSection } from '@/features/documents/data/tax/Tax';
import { TaxApiClient } from '@/features/documents/data/tax/TaxApiClient';
import { AdvancedTrackingRepo } from '@/features/product/data/AdvancedTrackingRepo';
import { DocProductRepository } from '@/features/product/data/DocProductRepository';
import type { Product } from '@/features/product/data/Product';
import { ProductApiClient } from '@/features/product/data/ProductApiClient';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import { TariffServiceType } from '@/features/product/data/productEnums';
import { UnitOfMeasurementRepository } from '@/features/product/data/UnitOfMeasurementRepository';
import type { ItemKind } from './ItemKind';

/**
 * Does nothing at run time. It lets an entry be written against its own record type and then
 * widens it for the common table, so an entry's functions must only be given records from its own
 * `search`.
 */
const kind = <Item>(design: ItemKind<Item>) => design as ItemKind;

/** What is picked by its name, from a short list. */
const named = <Item extends { name: string }>(search: ItemKind<Item>['search'], more?: Partial<ItemKind<Item>>) =>
  kind<Item>({ search, title: ({ name }) => name, testID: 'resultItem', filtersLocally: true, ...more });

/**
 * The group is used only when the opener asks for a sectioned list; otherwise the accounts form
 * one plain list.
 */
const accounts = (search: ItemKind<Account>['search']) => named(search, { group: ({ accountGroup }) => accountGroup });
/**
 * Without `data` the repository is asked with an empty list of groups.
 */
const accountsOfGroups = accounts(({ url, data = [], cacheCallback }) => new COARepository().searchByData({ url, data, cacheCallback }));

type Code = { code: string; description?: string | null };
/**
 * Code lists wait for a text: with an empty search field the presenter answers with no rows and
 * sends nothing.
 */
const codes = (search: ItemKind<Code>['search']) =>
  kind<Code>({ search, title: ({ code }) => code, description: ({ description }) => description, testID: 'searchItemClickAction', showDataOnSearch: true });

/** Only India and Malaysia have any. */
const exemptionReasons = named<{ name: string }>(async () => {
  const { data } = await new ProductApiClient().getTaxExemptionReasonData();
  // A missing list becomes an empty success, so the user sees the text for no records and not an
  // error.
  return answered([...(data ?? [])]);
});

/** What is assembled isn't bought, and is made of stocked products only. */
const productTypeQueries: ByDocumentType<string | undefined> = {
  [AppModules.PurchaseInvoiceProduct]: 'type!BILL_OF_MATERIALS',
  [AppModules.PurchaseOrder]: 'type!BILL_OF_MATERIALS',
  [AppModules.PurchaseInvoiceExpense]: undefined,
  [AppModules.Quotation]: undefined,
  [AppModules.SalesOrder]: undefined,
  [AppModules.SalesInvoice]: undefined,
  [AppModules.Product]: 'type=TRACKED',
};

/**
 * A type without an entry is allowed: its search shows an empty list and sends no request.
 */
export const itemKinds: Partial<Record<AppModule, ItemKind>> = {
  [AppModules.Customer]: kind<StoredContact>({
    search: (asked) => new ContactsRepository().search(asked),
    title: ({ name }) => name,
    // Shown under the name, so that two contacts of the same name can be told apart.
    description: ({ documentSequenceCode }) => documentSequenceCode,
  }),
  [AppModules.ContactPaymentTerms]: kind<PaymentTerm>({
    search: (asked) => new PaymentTermsRepository().search(asked),
    // With `localFilterOnly` this is also the text that is filtered: "30" finds the terms with 30
    // in their name.
    title: ({ termName }) => termName,
    filtersLocally: true,
  }),
  [AppModules.ContactBusinessUnit]: kind<BusinessUnit>({
    // No cache callback is passed on, so this list can't show a stored copy while it waits.
    search: ({ query, page, limit }) => new ContactApiClient().getBusinessUnits(query, page, limit),
    title: ({ businessUnitName }) => businessUnitName,
  }),
  [AppModules.ContactTDS]: kind<DeducteeType>({
    // The callback is split off because the repository takes it as a separate second argument.
    search: ({ cacheCallback, ...asked }) => new ContactsRepository().getTDSDeducteeTypes(asked, cacheCallback),
    title: ({ type }) => type,
  }),
  [AppModules.ContactNoTDSDeductionReason]: named(() => new ContactApiClient().getNoTDSDeductionReason()),

  [AppModules.Accounts]: accounts((asked) => new COARepository().search(asked)),
  [AppModules.AccountByGroups]: accountsOfGroups,
  [AppModules.AccountBankCash]: accountsOfGroups,

  [AppModules.Product]: kind<Product>({
    // The opener's document narrows the products. A purchase order adds `type!BILL_OF_MATERIALS`,
    // a sales invoice adds nothing, and the same holds when no document is given.
    search: ({ fromDocument, ...asked }) =>
      new DocProductRepository().getProducts({ ...asked, productTypeQuery: fromDocument && productTypeQueries[fromDocument] }),
    title: ({ name }) => name,
    description: ({ documentSequenceCode }) => documentSequenceCode,
    // The record is itself the product. Having this function is what switches the row to the
    // product layout, where the description serves as the number.
    product: (product) => product,
    testID: 'docProductItemNameTouchable',
  }),
  [AppModules.ProductUOM]: named<{ name: string }>(({ cacheCallback }) => new UnitOfMeasurementRepository().getActiveUnits(cacheCallback)),
  [AppModules.ProductHsnSacCodes]: codes((asked) => new ProductRepository().search(asked)),
  [AppModules.ProductTariffServiceCodes]: codes(({ filterType = TariffServiceType.TARIFF, query, page, limit }) =>
    new ProductApiClient().getTariffServiceCodes(filterType, query, page, limit),
  ),
  [AppModules.ProductExemptionReason]: exemptionReasons,
  [AppModules.ProductExemptionReasonMY]: exemptionReasons,
  [AppModules.ProductWHTID]: kind<WithholdingSection>({
    // Reads neither the filter nor the document; text and page are all it uses.
    search: ({ query, page, limit }) => new TaxApiClient().getWHTIDCodes(query, page, limit),
    title: ({ sectionName }) => sectionName,
    testID: 'resultItem',
    filtersLocally: true,
  }),

  [AppModules.Fulfillment]: kind<string>({ search: (asked) => new AdvancedTrackingRepo().searchByData(asked), title: (number) => number }),
};
