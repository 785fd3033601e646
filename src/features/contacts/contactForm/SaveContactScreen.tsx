/*
 * Lays out the contact form and connects its rows to `useContactForm`, which holds the values, the
 * loaded lists and the actions of the buttons. The rows read and change values through `form`,
 * while picked accounts and the mark for changed addresses go back through `update`. The fields
 * are drawn only once `stored` is there: at once for a new contact, and after the record has
 * arrived for an existing one. The tax sections depend on this, since they take their starting
 * values from it.
 */
import { View } from 'react-native';
import { CustomFieldIntegrationComponent } from '@/component/customFields/CustomFieldIntegrationComponent';
import { customFieldsOf } from '@/component/customFields/customFieldsOf';
import { CustomFieldModule } from '@/component/customFields/data/records';
import { AddressRows } from '@/component/form/AddressRows';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionEditView } from '@/component/sheet/BottomActionEditView';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { hasPermissionFor, PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { ignoreAddressValidation } from '../data/taxRules';
import { BookkeepingRows } from './BookkeepingRows';
import { organisationCountry } from './contactValues';
import { DetailRows } from './DetailRows';
import { TaxSections } from './TaxSections';
import { useContactForm } from './useContactForm';

/** Creates a customer or a vendor, or changes or deletes a stored one. */
export function SaveContactScreen({ route }: ScreenProps<'ContactFormScreen' | 'ContactForm'>) {
  // A route opened without parameters gives an empty object, and with no `contactCode` in it the
  // form is one for a new contact.
  const { isNew, stored, accounts, states, form, numberPicker, work, update, save, remove } = useContactForm(route.params ?? {});
  const { billingAddress, shippingAddress } = form.values;
  // Without this right, or for a contact that isn't stored yet, the frame gets no text for its
  // second button.
  const mayDelete = !isNew && hasPermissionFor(PERMISSIONS_BY_MODULE.CONTACTS.DELETE);

  return (
    <ScreenFrame
      title={strings(isNew ? 'add_contact' : 'edit_contact')}
      work={work}
      rightButtonTextName={strings('save')}
      onRightButtonClick={save}
      rightButton2TextName={mayDelete ? strings('delete') : undefined}
      onRightButton2Click={remove}
    >
      {stored && (
        <FormScroll form={form}>
          <FormBlock>
            <DetailRows form={form} numberPicker={isNew ? numberPicker : undefined} />
          </FormBlock>
          <TaxSections form={form} contact={stored} />
          <FormBlock>
            <BookkeepingRows form={form} accounts={accounts} onAccountPicked={(account) => update({ accounts: [account, ...accounts] })} />
          </FormBlock>
          <View {...form.place('billingAddress')}>
            <FormBlock spaced>
              <AddressRows
                billingAddresses={billingAddress}
                shippingAddresses={shippingAddress}
                countryCode={organisationCountry()}
                states={states}
                required={!ignoreAddressValidation()}
                manageable={!isNew}
                onChange={(lists, managed) => {
                  // The lists become form values in either case. A change that comes from the
                  // address manager on a stored contact also sets `addressesChanged`, which makes
                  // leaving the screen ask first. A new contact has nothing stored that could
                  // differ, so it needs no such mark.
                  form.change({ billingAddress: lists.billingAddresses, shippingAddress: lists.shippingAddresses });
                  if (managed && !isNew) update({ addressesChanged: true });
                }}
              />
            </FormBlock>
          </View>
          <FormBlock last>
            <CustomFieldIntegrationComponent moduleName={CustomFieldModule.CONTACT} appName="ERP" {...customFieldsOf(form, 'customField', isNew)} />
          </FormBlock>
        </FormScroll>
      )}
      <BottomActionEditView {...numberPicker.sheet} />
    </ScreenFrame>
  );
}
