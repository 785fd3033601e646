/*
 * Adds a payment term or edits one, by describing its two fields to SmallForm. Whether initialData
 * was passed decides the title, the start values and which repository call saves.
 */
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { PaymentTermsRepository } from '@/features/contacts/data/PaymentTermsRepository';
import { SmallForm } from './SmallForm';

const repository = new PaymentTermsRepository();

export function CreatePaymentTermsScreen({ route: { params } }: ScreenProps<'CreatePaymentTermsScreen'>) {
  const edited = params.initialData;
  return (
    <SmallForm
      title={edited ? 'edit_payment_term' : 'add_payment_term'}
      isNew={!edited}
      start={{ termName: edited?.termName ?? '', termDays: edited?.termDays ?? '' }}
      fields={{ termName: { label: 'name', isSingleLine: true }, termDays: { label: 'term_days' } }}
      checks={{
        // Compares with the empty string and doesn't test for a falsy value, so a term of 0 days,
        // due at once, is accepted even when it is held as a number.
        termDays: (days) => days === '' && strings('term_day_is_empty_error'),
        termName: (name) => name === '' && strings('name_is_empty_error'),
      }}
      alertTitle="alert"
      save={(term) => (edited ? repository.updatePaymentTerm(edited.id, term) : repository.savePaymentTerm(term))}
      callback={params.callbackRefresh}
    />
  );
}
