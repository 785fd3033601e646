import { act, screen } from '@testing-library/react';
import { type DemoPersonName, people as demo } from '@/../suite/demo/demo';
import { Firm } from '@/../suite/engines/bookkeeper';
import { Documents } from '@/../suite/engines/documents';
import { FixedAssets } from '@/../suite/engines/fixedAssets';
import { found } from '@/../suite/engines/refusal';
import { requestsEnd } from '@/../suite/openRequests';
import { ownCodesOf } from '@/../suite/reference/productCodes';
import { shopOf } from '@/../suite/services/shop';
import { comesToShow, isAt, opener, pause, returnsTo, rightButton, tap, type } from '@/../suite/steps';
import type { Suite } from '@/../suite/suite';
import { AppModules, type DocumentType } from '@/core/constants/AppModules';
import { openRoute } from '@/core/navigation/navigation';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { TokenManager } from '@/core/session/TokenManager';
import { accountingScreens, chartScreens, journalStackScreens } from '@/features/accounting/routes';
import { contactScreens } from '@/features/contacts/routes';
import { CRMRepository } from '@/features/crm/data/CRMRepository';
import { crmContactScreens, dealScreens, formScreens } from '@/features/crm/routes';
import { documentEditorScreens } from '@/features/documentEditor/routes';
import { viewDesigns } from '@/features/documentViewer/data/viewDesigns';
import { documentViewerScreens } from '@/features/documentViewer/routes';
import { packingScreens, pickingScreens } from '@/features/fulfilment/routes';
import { StockManagementApiClient } from '@/features/inventory/data/StockManagementApiClient';
import { stockFormScreens, warehouseScreens } from '@/features/inventory/routes';
import { type Note, noteDesigns, toRow } from '@/features/notes/data/notes';
import { noteScreens, noteStackScreens } from '@/features/notes/routes';
import { organisationScreens } from '@/features/organisation/routes';
import { paymentScreens } from '@/features/payments/routes';
import { ELeavesRepository } from '@/features/people/data/ELeavesRepository';
import { LeaveManagementRepository } from '@/features/people/data/LeaveManagementRepository';
import { peopleScreens } from '@/features/people/routes';
import type { Product } from '@/features/product/data/Product';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import { productFormScreens } from '@/features/product/routes';
import { assetScreens, closingScreens } from '@/features/reports/routes';
import { settingsScreens } from '@/features/settings/routes';
import { MerchantRepository, ShopProductRepository } from '@/features/shop/data/ShopRepositories';
import { shopScreens } from '@/features/shop/routes';
import { UserManagementRepository } from '@/features/team/data/UserManagementRepository';
import { teamScreens } from '@/features/team/routes';

type Stored = Record<string, unknown>;

export interface StoredRecord {
  as?: DemoPersonName;
  /** As the server holds it. */
  record(): Stored;
  /** Opens its form. */
  fill(record: Stored): unknown;
  /** What the user changes: a field, what is typed into it, and how it is stored. Without a field, `fill` or `save` make the change. */
  own: [field: string, value: string, stored: Stored];
  /** What is tapped to save it, one after the other. */
  save?: string[];
  /** Rights that the save sends along, and must leave as they are. */
  rights?(): unknown;
}

const editOrSave = 'productDetailScreenActionsHeaderRightButtonAction';
const told = () => {};
const people = new ELeavesRepository();
/** A record as a list's row hands it to its form. */
const row = (record: Stored) => structuredClone(record) as never;

/** Makes the user's change on the form. `meanwhile` is what happens before it is saved. */
export async function change({ record, fill, own: [field, value], save = [rightButton] }: StoredRecord, meanwhile = () => {}) {
  await fill(record());
  await act(() => requestsEnd());
  if (field) await type(field, value);
  // The field may have come with a screen that loads more.
  await act(() => requestsEnd());
  meanwhile();
  for (const target of save) {
    await pause();
    await tap(target);
  }
}

/** How the forms of stored records are opened, changed and saved: those that keep what others have changed meanwhile, and the rest. */
export async function storedRecords(suite: Suite) {
  const open = await opener({
    ...accountingScreens,
    ...assetScreens,
    ...chartScreens,
    ...closingScreens,
    ...contactScreens,
    ...crmContactScreens,
    ...dealScreens,
    ...documentEditorScreens,
    ...documentViewerScreens,
    ...formScreens,
    ...journalStackScreens,
    ...noteScreens,
    ...noteStackScreens,
    ...organisationScreens,
    ...packingScreens,
    ...paymentScreens,
    ...peopleScreens,
    ...pickingScreens,
    ...productFormScreens,
    ...settingsScreens,
    ...shopScreens,
    ...stockFormScreens,
    ...teamScreens,
    ...warehouseScreens,
  });
  const tenantId = () => Number(TokenManager.shared().getSelectedTenant()?.id);
  const rowsOf = (collection: string) => suite.records.collection<Stored>(collection, tenantId()).rows;
  const of = (collection: string, values: Stored = {}) => {
    const isWanted = (record: Stored) => Object.entries(values).every(([key, value]) => record[key] === value);
    return () => found(rowsOf(collection).find(isWanted), `The demo has no such record in ${collection}.`);
  };

  async function inSettings<Name extends RouteName>(name: Name, params: RouteParams<Name>) {
    open('SettingsStack');
    await act(() => requestsEnd());
    act(() => openRoute(name, params));
    await isAt(name);
  }

  const document = (type: DocumentType, documentType: string, values: Stored = {}): StoredRecord => ({
    record: of('documents', { documentType, draft: false, ...values }),
    async fill({ code }) {
      open('ViewDocumentScreen', { type, code: String(code) });
      await tap(`${viewDesigns[type].testIdPrefix}ActionsHeaderRightButtonAction`);
      await returnsTo('AddDocumentScreen');
      await screen.findByText('Save');
    },
    own: ['Memo', 'Mine', { memo: 'Mine' }],
  });

  const note = (type: 'SALES' | 'PURCHASE', kind: string): StoredRecord => ({
    record: () => found(rowsOf(`notes/${kind}`)[1]),
    fill: (stored) => open('AddCreditDebitNoteScreen', { type, document: toRow(structuredClone(stored) as unknown as Note, noteDesigns[type]) }),
    own: ['Memo', 'Mine', { memo: 'Mine' }],
  });

  const money = (side: 'make' | 'receive', screenName: 'ExpenseDetailsScreen' | 'DepositDetailsScreen', memo: string): StoredRecord => ({
    record: () => found(rowsOf(`payments/${side}`).find((payment) => [memo, 'Mine'].includes(String(payment.memo)))),
    async fill({ code }) {
      open(screenName, { documentCode: String(code) });
      await screen.findByText(memo);
      await tap(rightButton);
    },
    own: ['description', 'Mine', { memo: 'Mine' }],
  });

  const journal = (type: string): StoredRecord => ({
    record: of('journals', { type }),
    async fill(stored) {
      open('ViewJournalScreen', { journalEntryToDisplay: row(stored) });
      await tap(rightButton);
    },
    own: ['Memo', 'Mine', { memo: 'Mine' }],
  });

  /** Which teammates of a bookkeeper work for which clients. */
  const served = () => {
    const firm = new Firm(suite, tenantId());
    return firm.team.map((teammate) => firm.clients.rows.filter((client) => firm.serves(teammate, client)).map(({ id }) => id));
  };

  const guarded = {
    quotation: document(AppModules.Quotation, 'QUOTATION'),
    'sales order': document(AppModules.SalesOrder, 'SALES_ORDER'),
    invoice: document(AppModules.SalesInvoice, 'SALES_INVOICE'),
    'purchase order': document(AppModules.PurchaseOrder, 'PURCHASE_ORDER'),
    bill: document(AppModules.PurchaseInvoiceProduct, 'PURCHASE_INVOICE', { purchaseInvoiceType: 'INVENTORY' }),
    'expense bill': document(AppModules.PurchaseInvoiceExpense, 'PURCHASE_INVOICE', { purchaseInvoiceType: 'EXPENSE' }),
    payment: {
      record: () => found(rowsOf('payments/receive').find(({ code }) => /^RP/.test(String(code)))),
      fill({ code, receivePaymentItemDtoList }) {
        const documents = new Documents(suite.records, tenantId());
        const [line] = receivePaymentItemDtoList as { documentCode: string }[];
        const invoiceData = row(documents.details(documents.get('SALES_INVOICE', String(line?.documentCode))));
        open('ReceivePaymentScreen', { invoiceData, callbackPayment: told, isEdit: true, paymentId: String(code) });
      },
      own: ['textInputViewPaymentReference', 'Mine', { referenceNumber: 'Mine' }],
    },
    expense: money('make', 'ExpenseDetailsScreen', 'Printer ink'),
    deposit: money('receive', 'DepositDetailsScreen', 'Workshop fees'),
    'credit note': note('SALES', 'credit'),
    'debit note': note('PURCHASE', 'debit'),
    journal: journal('NORMAL_JE'),
    transfer: journal('BANK_TRANSFER'),
    account: {
      record: of('accounts', { name: 'Travel' }),
      fill: (stored) => open('COAEntryFormScreen', { coaLineItem: row(stored), openingBalanceToShow: Number(stored.openingBalance) }),
      own: ['Account description', 'Mine', { description: 'Mine' }],
    },
    product: {
      record: of('products', { name: 'Banana Chips 200 g' }),
      async fill({ productId }) {
        const { data } = await new ProductRepository().getProductsWithTaxAndAccount(String(productId));
        open('ProductDetailScreen', { viewType: 'VIEW', product: data ?? undefined });
        await tap(editOrSave);
      },
      own: ['textInputViewSalesPrice', '81.50', { salesPrice: 81.5 }],
      save: [editOrSave],
    },
    contact: {
      record: of('contacts', { name: 'Fort Kochi Bakery' }),
      fill: ({ code }) => open('ContactForm', { contactCode: String(code) }),
      own: ['Email', 'bake@kochi.example', { emailId: 'bake@kochi.example' }],
    },
    deal: {
      record: of('deals'),
      fill: ({ id }) => open('CreateNewDeal', { dealIdToConsider: Number(id), onDealUpdate: told }),
      own: ['dealName', 'Tea van', { name: 'Tea van' }],
    },
    'CRM contact': {
      record: of('crmContacts'),
      async fill({ id }) {
        const { data } = await new CRMRepository().getContactByContactIdNew(Number(id));
        open('CreateContactScreen', { contactDetails: data ?? undefined });
      },
      own: ['contactName', 'Ravi', { name: 'Ravi' }],
    },
    'pick list': {
      record: of('pickLists', { sequenceNumber: 'WEB-109' }),
      async fill(stored) {
        open('PickDetailScreen', { zelkPickDetails: row(stored) });
        await tap((await screen.findAllByTestId(/^pickItem_/))[0]?.dataset.testid ?? '', 'increase', 'pickAction');
      },
      own: ['', '', { status: 'PICKING_IN_PROGRESS' }],
      save: ['save'],
    },
    'batches of a product': {
      record: () => rowsOf('serialsAndBatches').find(({ serialBatchNumber }) => serialBatchNumber === 'Batch1') ?? {},
      async fill() {
        const inventory = { openingQuantity: 2, openingValuation: 100, warehouseCode: 'WH-1' };
        const { data } = await new ProductRepository().createProduct({ request: { name: 'Kettle', type: 'TRACKED', advancedTracking: 'BATCH', inventory } });
        open('AddAdvancedTrackingScreen', { product: data as Product, advancedTracking: 'BATCH', callBack: told });
        await tap('addTrackingAction');
      },
      own: ['textInputViewTrackingQuantity0', '2', { batchSize: 2 }],
    },
    'packed order': {
      record: of('consignments', { documentSequenceCode: 'WEB-107' }),
      async fill({ documentCode, documentType }) {
        open('PackItemScreen', { documentType: String(documentType), documentId: String(documentCode) });
        await screen.findByText('WEB-107');
      },
      own: ['quantity', '1', { shipmentPackages: [{ packedQuantity: 1 }] }],
    },
    'shipped order': {
      record: of('consignments', { documentSequenceCode: 'WEB-103' }),
      async fill({ documentCode, documentType }) {
        open('ShipItemScreen', { documentType: String(documentType), documentId: String(documentCode) });
        await screen.findByText(String(documentCode));
      },
      own: ['tracking_number', 'SP-1', { shipmentPackages: [{ trackingNumber: 'SP-1' }, {}] }],
    },
    organisation: {
      record: () => suite.organisations.get(tenantId()) as unknown as Stored,
      async fill() {
        open('SaveTenantStack', { tenantId: tenantId(), saveTenantCallback: told });
        await screen.findByTestId('tenantName');
      },
      own: ['tenantName', 'Malabar Tea', { name: 'Malabar Tea' }],
      save: [rightButton, 'OK'],
    },
    user: {
      record: () => suite.sessions.called(demo.auditor.email) as unknown as Stored,
      async fill({ id }) {
        const { data } = await new UserManagementRepository().getUsersList(100, 0, 'firstName', 'ASC', '');
        open('AddUserComponent', { user: data?.content.find((user) => user.id === id) });
      },
      own: ['textInputViewfirstName', 'Tara', { firstName: 'Tara' }],
      rights: () => suite.sessions.called(demo.auditor.email).memberships,
    },
    'teammate of a bookkeeper': {
      as: 'bookkeeper',
      record: () => suite.sessions.called('callum@ledgerlane.example') as unknown as Stored,
      async fill() {
        open('BookKeeperNavigator', { listType: 'TEAM' });
        await tap('Callum Reid');
      },
      own: ['textInputViewlastName', 'Reed', { lastName: 'Reed' }],
      rights: served,
    },
    'client of a bookkeeper': {
      as: 'bookkeeper',
      record: () => suite.sessions.called(demo.unitedStates.email) as unknown as Stored,
      async fill() {
        open('BookKeeperNavigator', { listType: 'CLIENT' });
        await tap('Maya Brooks');
      },
      own: ['textInputViewlastName', 'Brook', { lastName: 'Brook' }],
      rights: served,
    },
    'planned activity': {
      record: of('activities'),
      async fill({ id }) {
        const { data } = await new CRMRepository().getActivityList(1, 'all');
        open('SaveDealActivity', { isTypeCopy: false, activity: data?.data?.find((activity) => activity.id === id) });
      },
      own: ['activityName', 'Tasting', { name: 'Tasting' }],
    },
    'CRM note': {
      record: of('crmNotes', { component_name: 'deal' }),
      fill: (stored) => open('AddEditNoteScreen', { edit: true, crmNote: row(stored), component_id: Number(stored.component_id) }),
      own: ['noteInput', 'Mine', { note: 'Mine' }],
    },
  } satisfies Record<string, StoredRecord>;

  const plain = {
    'unit of measurement': {
      record: of('units'),
      fill: (stored) => inSettings('CreateUnitOfMeasurementScreen', { initialData: row(stored), callbackRefresh: told }),
      own: ['textInputViewname', 'Crate', { name: 'Crate' }],
    },
    'payment term': {
      record: of('paymentTerms'),
      fill: (stored) => inSettings('CreatePaymentTermsScreen', { initialData: row(stored), callbackRefresh: told }),
      own: ['textInputViewtermName', 'Soon', { termName: 'Soon' }],
    },
    warehouse: {
      record: of('warehouses'),
      fill: (stored) => open('WarehouseEditScreen', { warehouse: row(stored), onUpdated: told }),
      own: ['textInputViewWarehouseName', 'Harbour', { name: 'Harbour' }],
    },
    'stock adjustment': {
      record: of('stockAdjustments'),
      async fill({ code }) {
        const { data } = await new StockManagementApiClient().getStockAdjustmentsList(100, 0);
        open('SaveStockAdjustment', { stock: data?.content.find((adjustment) => adjustment.code === code) });
      },
      own: ['textInputViewStockNotes', 'Counted by two', { notes: 'Counted by two' }],
    },
    'stock transfer': {
      record: of('stockTransfers'),
      async fill({ code }) {
        const { data } = await new StockManagementApiClient().getStockTransfersList(100, 0);
        open('SaveStockTransfer', { stock: data?.content.find((transfer) => transfer.code === code) });
      },
      own: ['textInputViewStockNotes', 'For the fair', { notes: 'For the fair' }],
    },
    employee: {
      record: of('employees'),
      async fill({ id }) {
        const { data } = await people.getMemberList();
        open('ELeavesUserDetailScreen', { userDetail: data?.users?.find(({ userId }) => userId === id), refreshList: told });
      },
      own: ['textInputViewDesignation', 'Founder', { designation: 'Founder' }],
    },
    team: {
      record: of('teams'),
      async fill({ id }) {
        const { data } = await people.getTeams();
        open('ELeaveTeamDetailScreen', { teamDetail: data?.teams?.find(({ teamId }) => teamId === id), refreshList: told });
      },
      own: ['textInputViewName', 'Harbour', { name: 'Harbour' }],
    },
    holiday: {
      record: of('holidays'),
      async fill({ id }) {
        const { data } = await people.getHolidayList();
        open('AddHolidayScreen', { item: data?.holidays?.find((holiday) => holiday.id === id), callbackRefresh: told });
      },
      own: ['textInputViewHolidayType', 'Founding day', { holidayType: 'Founding day' }],
    },
    'leave type': {
      record: of('leaveTypes'),
      async fill({ code }) {
        const { data } = await new LeaveManagementRepository().getLeaveManagementDetails(String(code));
        open('LeaveManagementCreateScreen', { item: data ?? undefined });
      },
      own: ['textInputViewMaxConsecutiveDays', '7', { maxConsecutiveDays: 7 }],
    },
    'application for leave': {
      as: 'employee',
      record: () => found(rowsOf('leaveApplications').find(({ leaveReason }) => String(leaveReason).includes('Munnar'))),
      async fill({ leaveReason }) {
        const { data } = await people.getApplicationList('pending', 1, 100, 'applications');
        open('CreateLeaveScreen', { initialData: data?.find((leave) => leave.leaveReason === leaveReason), callbackRefresh: told });
      },
      own: ['textInputViewLeaveReason', 'Munnar', { leaveReason: 'Munnar' }],
    },
    'custom field': {
      record: of('customFields'),
      fill: (stored) => open('CustomFieldDimensionSaveScreen', { customField: row(stored), onDataChanged: told }),
      own: ['textInputViewFieldName', 'Origin', { label: 'Origin' }],
      save: [rightButton, rightButton],
    },
    'rate of the tax collected at source': {
      record: of('tcsRates'),
      fill: (stored) => open('CreateTcsScreen', { initialData: row(stored), tcsNature: [], callbackRefresh: told }),
      own: ['textInputViewTcsRate', '0.75', { ratePercentage: 0.75 }],
    },
    'rate of the tax deducted at source': {
      record: of('tdsRates'),
      fill: (stored) => open('AddNewTDSRatesScreen', { data: row({ ...stored, allowEdit: true, payableAccountData: { code: stored.tdsAccountPayable } }) }),
      own: ['textInputViewTdsRatePercent', '3', { tdsRate: 3 }],
    },
    'exchange rate': {
      record: of('currencies', { currencyCode: 'USD' }),
      fill: (stored) => inSettings('ExchangeRateScreen', { currencyData: row(stored) }),
      own: ['textInputViewExchangeRate', '80', { currencyExchangeRate: 0.0125 }],
    },
    'recurrence of a journal': {
      record: of('schedules', { documentType: 'JOURNAL_ENTRY' }),
      async fill({ documentCode }) {
        open('DocumentRecurrenceScreen', { documentType: AppModules.JournalEntry, documentCode: String(documentCode) });
        await comesToShow('intervalSelectTextValueText', 'Monthly');
        await tap('intervalSelectTextAction', 'bottomActionsItemAction_Custom');
      },
      own: ['textInputViewRecurrenceCount', '10', { interval: 'CUSTOM', customPeriod: 10 }],
    },
    'group of assets': {
      record: of('assetGroups'),
      fill: (stored) => open('AddAssetGroupScreen', { initialData: row(stored), refreshList: told }),
      own: ['textInputViewAssetGroupName', 'Shelves', { name: 'Shelves' }],
    },
    'fixed asset': {
      record: of('fixedAssets'),
      fill: (stored) =>
        open('AddFixedAssetItemScreen', { initialData: row(new FixedAssets(suite.records, tenantId()).listed(stored as never) as never), refreshList: told }),
      own: ['textInputViewDescription', 'Mine', { description: 'Mine' }],
    },
    'own shop': {
      record: () => found(shopOf(suite.records).merchants.rows[0]) as unknown as Stored,
      async fill() {
        await new MerchantRepository().getMyMerchantDetails();
        open('ShopSettingsPage', { callback: told });
      },
      own: ['textInputViewBusinessType', 'Teas', { businessType: 'Teas' }],
      save: ['check-circle'],
    },
    'product of the own shop': {
      record: () => found(shopOf(suite.records).products.rows[0]) as unknown as Stored,
      async fill({ id, merchantId }) {
        await new MerchantRepository().getMyMerchantDetails();
        const { data } = await new ShopProductRepository().getProductListData({ by: { merchants: [Number(merchantId)] }, own: 'listed' });
        open('SaveShopProductStack', { product: data?.content.find((product) => product.id === id) });
      },
      own: ['textInputViewDescription', 'Twelve teas', { description: 'Twelve teas' }],
    },
    'code of products': {
      record: () => found(ownCodesOf(suite.records, tenantId(), 'hsn').rows[0]) as unknown as Stored,
      fill: (stored) => open('AddEditHsnSacCodesScreen', { selectedFilterType: 'hsn', initialData: row(stored), callbackRefresh: told }),
      own: ['textInputViewHsnSacDescription', 'Tea dust', { description: 'Tea dust' }],
    },
    'tax agency': {
      as: 'unitedStates',
      record: of('taxAgencies'),
      fill: (stored) => inSettings('AddTaxAgencyScreen', { data: row(stored) }),
      own: ['filingFrequency', 'Year', { filingFrequency: 'YEARLY' }],
      save: ['filingFrequency_yearly', rightButton],
    },
    'settings of the closings': {
      record: () => rowsOf('closingSettings')[0] ?? {},
      fill: () => open('FinancialYearLogSettingScreen', { canClosingPeriod: true, createNewClosing: false, refreshData: told }),
      own: ['', '', { retainedEarningAccount: '3010' }],
      save: [
        'periodTypeSelectTextAction',
        'bottomActionsItemAction_Yearly',
        'retainedEarningsSelectTextAction',
        "bottomActionsItemAction_Owner's Equity",
        rightButton,
      ],
    },
  } satisfies Record<string, StoredRecord>;

  return { guarded, plain };
}
