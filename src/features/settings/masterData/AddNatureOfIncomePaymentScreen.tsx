/*
 * Adds a nature of payment with its section code, by handing SmallForm the fields, checks and save
 * call. Both values are required, each with its own message. The form is always a new one, since
 * nothing here takes an existing record, and the callback is optional because the screen may be
 * opened without params.
 */
import { required } from '@/component/form/useForm';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { ProductRepository } from '@/features/product/data/ProductRepository';
import { SmallForm } from './SmallForm';

const repository = new ProductRepository();

export const AddNatureOfIncomePaymentScreen = ({ route: { params } }: ScreenProps<'AddNatureOfIncomePaymentScreen'>) => (
  <SmallForm
    title="add_nature_of_payment"
    isNew
    start={{ sectionCode: '', natureOfPayment: '' }}
    fields={{ natureOfPayment: { label: 'add_nature_of_payment' }, sectionCode: { label: 'section_code', isSingleLine: true } }}
    checks={{ natureOfPayment: required(strings('err_empty_nature_of_payment')), sectionCode: required(strings('error_empty_section_code')) }}
    alertTitle="Error"
    save={(nature) => repository.saveNatureOfPayment(nature)}
    callback={params?.callback}
  />
);
