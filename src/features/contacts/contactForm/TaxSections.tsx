/*
 * Shows the tax and the TDS section where the tax rules call for them, each registered with the
 * form under its own key so that a save can collect its values. The residency passes from the
 * first section to the second through state held here.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { FormBlock } from '@/component/form/FormBlock';
import type { Contact } from '../data/Contact';
import { isResident } from '../data/isResident';
import { hasContactTaxComponent, hasContactTDSComponent } from '../data/taxRules';
import { ContactTaxLayout } from '../tax/ContactTaxLayout';
import { ContactTDSLayout } from '../tds/ContactTDSLayout';
import type { ContactForm } from './contactValues';

/** The sections that keep their own values, from the stored `contact` on. The residency chosen in the first decides what the second asks. */
export function TaxSections({ form, contact }: { form: ContactForm; contact: Contact }) {
  // The contact counts only on the first render; later the value follows the tax section. Where
  // that section isn't shown, the stored residency stays.
  const [resident, setResident] = useState(isResident(contact));
  return (
    <>
      {hasContactTaxComponent() && (
        <View {...form.place('tax')}>
          <FormBlock>
            <ContactTaxLayout {...form.section('tax')} contact={contact} onDataChanged={(changed) => setResident(changed.resident)} />
          </FormBlock>
        </View>
      )}
      {hasContactTDSComponent() && (
        <View {...form.place('tds')}>
          <FormBlock>
            <ContactTDSLayout {...form.section('tds')} contact={contact} isResident={resident} />
          </FormBlock>
        </View>
      )}
    </>
  );
}
