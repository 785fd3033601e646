import { View } from 'react-native';
import { TryAgain } from '@/component/feedback/TryAgain';
import { AddressRows } from '@/component/form/AddressRows';
import { FieldError } from '@/component/form/FieldError';
import { FormScroll } from '@/component/form/FormScroll';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { TextInputPopup } from '@/component/sheet/TextInputPopup';
import { hasTaxComponent } from '@/core/format/countryFeatures';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { OrganisationTaxForm } from '../tax/OrganisationTaxForm';
import { BooksSection } from './BooksSection';
import { choices } from './choices';
import { DetailsSection } from './DetailsSection';
import { FormMessage } from './FormMessage';
import { FormSection } from './FormSection';
import { useRights } from './useRights';
import { useSaveTenant } from './useSaveTenant';

/** Creates an organisation, or shows, changes and deletes one. */
export function SaveTenantScreen(props: ScreenProps<'SaveTenantScreen'>) {
  const form = useSaveTenant(props);
  const { state, update, presenter } = form;
  const { zelkTenant, country, states, fault, openChoice, arrived } = state;
  const rights = useRights(props.route.params, presenter);
  const allowEdit = rights.allowEdit && arrived;
  const askForPassword = useSingleTap(() => update({ showPasswordPopup: true }));
  const choice = openChoice && choices[openChoice];
  const hasAddresses = !!(zelkTenant.billingAddresses?.length || zelkTenant.shippingAddresses?.length);

  if (state.retry && !zelkTenant.name)
    return (
      <ScreenFrame title={strings('organisation')} onBack={form.askAndLeave}>
        <TryAgain message={strings('organisation_not_loaded')} onPress={state.retry} />
      </ScreenFrame>
    );

  return (
    <ScreenFrame
      title={strings('organisation')}
      onBack={form.askAndLeave}
      loading={!!state.waiting}
      rightButtonIconColor={ApplicationTheme.secondary}
      rightButtonTextName={allowEdit ? strings('save') : undefined}
      onRightButtonClick={form.save}
      rightButton2TextName={rights.mayDelete && arrived ? strings('delete') : undefined}
      onRightButton2Click={askForPassword}
    >
      {state.retry && <FormMessage text={strings('organisation_not_loaded')} onRetry={state.retry} />}
      {fault && fault.field !== 'billingAddresses' && <FormMessage text={strings(fault.text)} />}
      <FormScroll ref={form.page}>
        <DetailsSection form={form} allowEdit={allowEdit} />
        <BooksSection form={form} allowEdit={allowEdit} />
        {country && hasTaxComponent(country.code) && (
          <View ref={form.taxSection}>
            <OrganisationTaxForm
              ref={form.taxForm}
              countryCode={country.code}
              zelkTenant={arrived ? zelkTenant : undefined}
              allowEdit={allowEdit}
              states={states}
            />
          </View>
        )}
        {country && (allowEdit || hasAddresses) && (
          <FormSection title={strings('address')} last>
            <AddressRows
              billingAddresses={zelkTenant.billingAddresses}
              shippingAddresses={zelkTenant.shippingAddresses}
              countryCode={country.code}
              states={states}
              required={allowEdit && country.code === 'US'}
              disabled={!allowEdit}
              manageable
              onChange={(lists, managed) => {
                form.change(lists);
                if (managed && zelkTenant.id) update({ isAddressChanged: true });
              }}
            />
            <FieldError error={fault?.field === 'billingAddresses' ? strings(fault.text) : undefined} testID="addressesError" />
          </FormSection>
        )}
      </FormScroll>
      <BottomActionView
        visibility={!!choice}
        title={choice && strings(choice.title)}
        dataSource={choice?.rows ?? []}
        onItemClicked={({ value }) => {
          update({ openChoice: undefined });
          if (openChoice === 'dateFormat') update({ dateFormat: String(value) });
          else if (openChoice) form.change({ [openChoice]: value });
        }}
        onPickerClosed={() => update({ openChoice: undefined })}
        testID={openChoice}
      />
      <TextInputPopup
        visibility={state.showPasswordPopup && !state.waiting}
        title={strings('enter_password_verification')}
        placeholder={strings('Password')}
        isSingleLine
        secureTextEntry
        positiveButtonText={strings('process')}
        negativeButtonText={strings('cancel')}
        emptyErrorMessage={strings('sales_enter_password')}
        onPositiveBtnClicked={form.removeTenant}
        onNegativeBtnClicked={() => update({ showPasswordPopup: false })}
      />
    </ScreenFrame>
  );
}
