/*
 * Defines the lists of TDS rates, natures of payment and deductee types, and shows the one whose
 * id comes in the route's params. All three search by the server, 15 rows to a page, and ask the
 * same question before a deletion. Each adds its own requests, keys, row content and form to these
 * shared parts.
 */
import type { ReactElement } from 'react';
import { AppText } from '@/component/text/AppText';
import { AppConstants } from '@/core/constants/AppConstants';
import { getDateFromDDMMYYString, getDisplayDate } from '@/core/format/dates';
import { rateText } from '@/core/format/money';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { ContactsRepository } from '@/features/contacts/data/ContactsRepository';
import type { DeducteeType, TDSRate } from '@/features/contacts/data/tdsRecords';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import type { NatureOfPayment } from '@/features/product/data/productCodes';
import { getTDSSetupListActions } from '../data/listActions';
import { TDSSetupOptions } from '../data/settingItems';
import { formAt, type MasterDataDesign, type MasterDataQuestion } from './MasterDataDesign';
import { MasterDataList } from './MasterDataList';

const contacts = new ContactsRepository();
const products = new ProductRepository();

/**
 * `as const` keeps 'server' a literal type; as a plain string it wouldn't fit the design's
 * `search`.
 */
const searched = { search: 'server', options: { limit: 15, searchDelay: AppConstants.DebounceTimeout } } as const;
/**
 * Holds no request, so each design has to add its own after spreading it.
 */
const deletion = { question: 'msg_delete_record', keepsSheetOnNo: true } as const;
/**
 * Only the name of the search text changes: { search: 'rent', page: 0, limit: 15 } becomes {
 * query: 'rent', page: 0, limit: 15 }.
 */
const asQuery = ({ search, page, limit }: MasterDataQuestion) => ({ query: search, page, limit });

/**
 * The only one of the three whose form is given the edited row. When adding there is no rate, so
 * `data` is undefined and the form gets just the callback.
 */
const rates: MasterDataDesign<TDSRate> = {
  ...searched,
  name: 'tdsRates',
  title: 'title_tds_rates',
  // `showCached` isn't used: rates appear once the request has answered.
  getPage: (question) => contacts.getTDSRates(asQuery(question)),
  // The deletion converts the id in the same way, and sends it in an array.
  keyOf: ({ id }) => Number(id),
  content: ({ natureOfPayment, deducteeType, resident, applicableFromDate, tdsRate }) => ({
    title: natureOfPayment,
    details: [deducteeType, strings(resident ? 'resident' : 'non_resident')],
    aside: (
      <>
        <AppText kind="detail" tone="secondary">
          {getDisplayDate(getDateFromDDMMYYString(applicableFromDate))}
        </AppText>
        <AppText kind="heading">{`${withOwnPoint(rateText(tdsRate))}%`}</AppText>
      </>
    ),
  }),
  // The actions depend on the kind of list alone, so every row offers the same ones.
  actions: () => getTDSSetupListActions(TDSSetupOptions.TDS_RATES),
  deletion: { ...deletion, request: ({ id }) => contacts.deleteTDSRate([Number(id)]) },
  form: formAt('AddNewTDSRatesScreen', (callback, rate) => ({
    data: rate && { ...rate, payableAccountData: { code: rate.tdsAccountPayable }, allowEdit: true },
    callback,
  })),
};

const natures: MasterDataDesign<NatureOfPayment> = {
  ...searched,
  name: 'naturesOfPayment',
  title: 'add_nature_of_payment',
  // The repository hands over cached rows without a page around them. `last: false` keeps them
  // from passing for the end of the list.
  getPage: (question, showCached) => products.getNatureOfPayments(asQuery(question), (content) => showCached({ content, last: false })),
  keyOf: ({ id }) => id,
  content: ({ sectionCode, natureOfPayment }) => ({ title: sectionCode, details: [natureOfPayment] }),
  actions: () => getTDSSetupListActions(TDSSetupOptions.NATURE_INCOME_PAYMENT),
  deletion: { ...deletion, request: ({ id }) => products.deleteNatureOfPayment([id]) },
  form: formAt('AddNatureOfIncomePaymentScreen', (callback) => ({ callback })),
};

const deducteeTypes: MasterDataDesign<DeducteeType> = {
  ...searched,
  name: 'deducteeTypes',
  title: 'deductee_type',
  getPage: (question, showCached) => contacts.getTDSDeducteeTypes(asQuery(question), showCached),
  // The type's own text identifies the row, and the deletion sends that text instead of a number.
  keyOf: ({ type }) => type,
  content: ({ code, type }) => ({ title: code, details: [type] }),
  actions: () => getTDSSetupListActions(TDSSetupOptions.DEDUCTEE_TYPE),
  deletion: { ...deletion, request: ({ type }) => contacts.deleteTDSDeducteeType([type]) },
  form: formAt('AddDeducteeTypeScreen', (callback) => ({ callback })),
};

/**
 * The Record type demands an entry for each option. The differing keys make React mount a new list
 * when the id changes, so the selected row and presenter of one list aren't carried over to
 * another.
 */
const lists: Record<TDSSetupOptions, ReactElement> = {
  TDS_RATES: <MasterDataList key={rates.name} design={rates} />,
  NATURE_INCOME_PAYMENT: <MasterDataList key={natures.name} design={natures} />,
  DEDUCTEE_TYPE: <MasterDataList key={deducteeTypes.name} design={deducteeTypes} />,
};

export const TDSSetupDetailScreen = ({ route }: ScreenProps<'TDSSetupDetailScreen'>) => lists[route.params.data.id];
