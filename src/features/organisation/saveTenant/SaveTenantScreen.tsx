/*
 * Draws the organisation form from the state that useSaveTenant provides and keeps none of its
 * own. What is entered goes back through form.change, while update sets what concerns only the
 * display, such as the open sheet or the password popup. The chosen country decides whether the
 * tax and address sections appear, and the rights decide whether they can be edited. Saving runs
 * through the form, whereas deletion asks for a password first and then goes straight to the
 * presenter.
 */
import { View } from 'react-native';
import { AddressRows } from '@/component/form/AddressRows';
import { FieldError } from '@/component/form/FieldError';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { TextInputPopup } from '@/component/sheet/TextInputPopup';
import { offersIn } from '@/core/constants/countryRules';
import { hasTaxComponent } from '@/core/format/countryFeatures';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { OrganisationTaxForm } from '../tax/OrganisationTaxForm';
import { BooksSection } from './BooksSection';
import { choices } from './choices';
import { DetailsSection } from './DetailsSection';
import { FormMessage } from './FormMessage';
import { useRights } from './useRights';
import { useSaveTenant } from './useSaveTenant';

/** Creates an organisation, or shows, changes and deletes one. */
export function SaveTenantScreen(props: ScreenProps<'SaveTenantScreen'>) {
  const form = useSaveTenant(props);
  const { state, update, presenter, work, values: zelkTenant, errors } = form;
  const { states, openChoice, arrived } = state;
  const { chosenCountry: country, id } = zelkTenant;
  // Only the first fault in this order is shown at the top. The one of the addresses has its own
  // place below their list.
  const fault = errors.name ?? errors.chosenCountry ?? errors.financialStartDate ?? errors.bookBeginningStartDate;
  const rights = useRights(props.route.params, presenter);
  // The right to edit counts only once the record has arrived, so that nobody changes or saves
  // fields that are still incomplete.
  const allowEdit = rights.allowEdit && arrived;
  const askForPassword = useSingleTap(() => update({ showPasswordPopup: true }));
  // Undefined while no sheet is open, which also keeps the sheet below hidden.
  const choice = openChoice && choices[openChoice];
  // Without the right to edit, the address block is shown only if it has something in it.
  const hasAddresses = !!(zelkTenant.billingAddresses?.length || zelkTenant.shippingAddresses?.length);

  return (
    <ScreenFrame
      title={strings('organisation')}
      onBack={form.leave}
      // What the session knows of the organisation stays on view.
      work={zelkTenant.name ? { ...work, retry: undefined } : work}
      notLoadedMessage={strings('organisation_not_loaded')}
      rightButtonTextName={allowEdit ? strings('save') : undefined}
      onRightButtonClick={form.save}
      rightButton2TextName={rights.mayDelete && arrived ? strings('delete') : undefined}
      onRightButton2Click={askForPassword}
    >
      {work.retry && <FormMessage text={strings('organisation_not_loaded')} onRetry={work.retry} />}
      {!!fault && <FormMessage text={fault} />}
      <FormScroll form={form}>
        <DetailsSection form={form} allowEdit={allowEdit} />
        <BooksSection form={form} allowEdit={allowEdit} />
        {country && hasTaxComponent(country.code) && (
          <View {...form.place('tax')}>
            <OrganisationTaxForm
              {...form.section('tax')}
              countryCode={country.code}
              zelkTenant={arrived ? zelkTenant : undefined}
              allowEdit={allowEdit}
              states={states}
            />
          </View>
        )}
        {country && (allowEdit || hasAddresses) && (
          <FormBlock title={strings('address')} spaced last>
            <AddressRows
              billingAddresses={zelkTenant.billingAddresses}
              shippingAddresses={zelkTenant.shippingAddresses}
              countryCode={country.code}
              states={states}
              required={allowEdit && offersIn(country.code).addresses === 'needed'}
              disabled={!allowEdit}
              manageable
              onChange={(lists, managed) => {
                form.change(lists);
                // Raised only for lists changed by managing them, and only on an organisation that
                // has an id.
                if (managed && id) update({ isAddressChanged: true });
              }}
            />
            <FieldError error={errors.billingAddresses} testID="addressesError" />
          </FormBlock>
        )}
      </FormScroll>
      <BottomActionView
        visibility={!!choice}
        title={choice && strings(choice.title)}
        dataSource={choice?.rows ?? []}
        onItemClicked={({ value }) => {
          // Closing doesn't disturb the lines below: openChoice is a constant of this render and
          // still names the sheet that was tapped.
          update({ openChoice: undefined });
          // The date format is the one choice whose field has another name. The other names double
          // as field names, so a new choice needs a field called the same or a branch of its own
          // here.
          if (openChoice === 'dateFormat') form.change({ chosenDateFormat: String(value) });
          else if (openChoice) form.change({ [openChoice]: value });
        }}
        onPickerClosed={() => update({ openChoice: undefined })}
        testID={openChoice}
      />
      <TextInputPopup
        visibility={state.showPasswordPopup && !work.sending && !work.loading}
        title={strings('enter_password_verification')}
        placeholder={strings('Password')}
        isSingleLine
        secureTextEntry
        positiveButtonText={strings('process')}
        negativeButtonText={strings('cancel')}
        emptyErrorMessage={strings('sales_enter_password')}
        onPositiveBtnClicked={(password) => id && presenter.removeTenant(id, password)}
        onNegativeBtnClicked={() => update({ showPasswordPopup: false })}
      />
    </ScreenFrame>
  );
}
