/*
 * Describes the Indian GST fields as a chain of conditions. The GST switch reveals the number, the
 * date and two further switches, and the composition switch in turn reveals the scheme type.
 * Conditions and locks are computed from the current values, so a change to one switch can affect
 * several fields.
 */
import type { TaxLayout } from '@/component/TaxForm/TaxLayout';
import { strings } from '@/core/localisation/strings';
import type { TaxRegistration } from '../data/TaxRegistration';

/**
 * A missing or null flag counts as not registered.
 */
const isRegistered = ({ gstRegistered }: TaxRegistration) => gstRegistered === true;

/** Trade with special economic zones and the composition scheme exclude one another, but what is on can always be switched off. */
export const TaxLayoutIndia: TaxLayout<TaxRegistration> = {
  title: 'gst_details',
  alwaysOperable: true,
  start: { gstRegistered: false, gstRegistrationDate: null, sezOrImportExport: false, registeredToCompositionScheme: false },
  fields: [
    { key: 'tcsEnabled', kind: 'switch', label: 'is_your_business_registered_for_tcs' },
    { key: 'gstRegistered', kind: 'switch', label: 'is_your_busines_registered_for_gst' },
    {
      key: 'gstin',
      kind: 'text',
      label: 'gstin',
      required: true,
      max: 15,
      when: isRegistered,
      // Only the length is tested: 14 characters fail, and so does a missing number, whose length
      // is undefined. A valid number yields false, which means no error.
      check: ({ gstin }) => gstin?.length !== 15 && strings('please_enter_valid_gstin'),
    },
    { key: 'gstRegistrationDate', kind: 'date', label: 'gst_registered_on', required: true, when: isRegistered },
    {
      key: 'sezOrImportExport',
      kind: 'switch',
      label: 'is_involved_in_sez',
      when: isRegistered,
      // Locked only while this switch is off and the other is on. If a stored record has both on,
      // neither is locked and the user can turn off either one.
      lockedWhen: ({ sezOrImportExport, registeredToCompositionScheme }) => !sezOrImportExport && !!registeredToCompositionScheme,
    },
    {
      key: 'registeredToCompositionScheme',
      kind: 'switch',
      label: 'is_registered_to_composition_scheme',
      when: isRegistered,
      lockedWhen: ({ sezOrImportExport, registeredToCompositionScheme }) => !registeredToCompositionScheme && !!sezOrImportExport,
    },
    {
      key: 'compositionSchemeType',
      kind: 'option',
      label: 'select_composition_scheme_type',
      options: [
        { value: 'ONE_PERCENT', label: 'one_percent_composition_scheme' },
        { value: 'TWO_PERCENT', label: 'two_percent_composition_scheme' },
        { value: 'FIVE_PERCENT', label: 'five_percent_composition_scheme' },
        { value: 'SIX_PERCENT', label: 'six_percent_composition_scheme' },
      ],
      // Registration is tested again because the composition flag can still be true in the values
      // after GST has been switched off.
      when: (values) => isRegistered(values) && !!values.registeredToCompositionScheme,
      // Unlike the two switches, the type is locked even when it already has a value.
      lockedWhen: ({ sezOrImportExport }) => !!sezOrImportExport,
      check: ({ compositionSchemeType }) => !compositionSchemeType && strings('please_select'),
    },
  ],
};
