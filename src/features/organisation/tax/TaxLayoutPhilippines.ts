/*
 * Describes the single Philippine tax field, an optional VAT number typed on a numeric keyboard.
 */
import type { TaxLayout } from '@/component/TaxForm/TaxLayout';
import type { TaxRegistration } from '../data/TaxRegistration';

export const TaxLayoutPhilippines: TaxLayout<TaxRegistration> = {
  title: 'vat_details',
  fields: [{ key: 'vatNoPhilippines', kind: 'text', label: 'vat_no', icon: 'tag', max: 15, keyboard: 'numeric' }],
};
