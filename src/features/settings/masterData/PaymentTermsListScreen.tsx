/*
 * Sets up the list of payment terms for the shared list screen. The repository gets the callback
 * for cached pages, the search runs on the device over the term's name, and terms generated by the
 * system are locked. Refused deletions go to `displayError`.
 */
import { displayError } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import type { PaymentTerm } from '@/features/contacts/data/PaymentTerm';
import { PaymentTermsRepository } from '@/features/contacts/data/PaymentTermsRepository';
import { getUOMListActions } from '../data/listActions';
import { formAt, type MasterDataDesign } from './MasterDataDesign';
import { MasterDataList } from './MasterDataList';

const repository = new PaymentTermsRepository();

const terms: MasterDataDesign<PaymentTerm> = {
  name: 'paymentTerms',
  title: 'payment_terms',
  options: { limit: 1000 },
  // The search text is left out, since the rows already held are filtered.
  getPage: ({ page }, showCached) => repository.getPaymentTermsList(page, showCached),
  search: ({ termName }) => [termName],
  keyOf: ({ id }) => id,
  content: ({ termName, termDays }) => ({ title: termName, details: [strings('payment_term_days', { days: termDays })] }),
  // A falsy flag comes through as it is and leaves the row unlocked; a true one gives the key of
  // the text to alert.
  lock: ({ systemGenerated }) => systemGenerated && 'delete_edit_payment_term_error',
  actions: getUOMListActions,
  deletion: { question: 'delete_payment_term_message', request: ({ id }) => repository.deletePaymentTerm(id) },
  onRefused: displayError,
  form: formAt('CreatePaymentTermsScreen', (callbackRefresh, initialData) => ({ initialData, callbackRefresh })),
};

export const PaymentTermsListScreen = () => <MasterDataList design={terms} />;
