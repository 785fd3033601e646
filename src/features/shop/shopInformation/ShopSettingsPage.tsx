/*
 * Lets a merchant edit the shop's name, type, description and contact details, and sends them
 * together as one MerchantChange. The form takes its first values from start, which reads them
 * from ShopDataManager, and checks name and email before sending. Values that pass go to
 * ShopSettingsPresenter, which gives send both the repository call and the view's shopUpdated.
 * That view shows an alert whose button runs the route's callback and leaves the screen.
 */
import { View } from 'react-native';
import { FormScroll } from '@/component/form/FormScroll';
import { required, useForm } from '@/component/form/useForm';
import { Icon } from '@/component/picture/Icon';
import { baseStyles } from '@/component/styles/baseStyles';
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { Presenter } from '@/core/screen/Presenter';
import { usePresenter } from '@/core/screen/usePresenter';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { validateEmail } from '@/features/auth/data/validators';
import type { MerchantChange } from '../data/records';
import { ShopDataManager } from '../data/ShopDataManager';
import { MerchantRepository } from '../data/ShopRepositories';
import { TextBox, TextField } from '../pieces/fields';
import { SectionHeader, ShopHeader } from '../pieces/ShopHeader';
import { pageStyles, ShopPage } from '../pieces/ShopPage';
import { Tap } from '../pieces/Tap';

class ShopSettingsPresenter extends Presenter<{ shopUpdated(): void }> {
  private readonly repository = new MerchantRepository();

  /**
   * Hands over the repository call as a function, so that send decides when it starts. The result
   * of send goes back through the form's own send option to useForm.
   */
  updateMerchant(merchant: MerchantChange) {
    return this.send(() => this.repository.updateMerchant(merchant), this.view.shopUpdated);
  }
}

/**
 * Leaves no null or undefined in the values: a shop without a description starts with '', and if
 * no details are held at all, all six fields do. Country is included although its field is
 * read-only, so that it travels back with the rest.
 */
function start(): MerchantChange {
  const shop = ShopDataManager.getInstance().getMyShopDetails();
  return {
    name: shop?.name ?? '',
    businessType: shop?.businessType ?? '',
    description: shop?.description ?? '',
    contact_phone: shop?.contact_phone ?? '',
    contact_email: shop?.contact_email ?? '',
    country: shop?.country ?? '',
  };
}

export function ShopSettingsPage({ route }: ScreenProps<'ShopSettingsPage'>) {
  const close = useCloseScreen();
  const [presenter, work] = usePresenter(ShopSettingsPresenter, {
    shopUpdated: () =>
      showSingleActionAlertDialog(strings('updated'), strings('shop_information_updated'), strings('ok'), () => {
        // The caller's callback runs while this screen is still open, and both steps wait for the
        // alert's button.
        route.params.callback();
        close();
      }),
  });
  const form = useForm({
    start,
    checks: {
      // An empty email passes, because the first test already yields false; only a filled one
      // reaches validateEmail. The name is the one field that must not be empty.
      contact_email: (email) => email !== '' && !validateEmail(email).isValid && strings('invalid_email'),
      name: required(strings('please_enter_valid_shop_name_to_proceed')),
    },
    faults: 'alert',
    alertTitle: strings('alert'),
    send: (values) => presenter.updateMerchant(values),
  });

  // Name and email set error to undefined after spreading form.field, which overrides what the
  // form supplies there. Their faults are told by the alert, not repeated beside the field.
  return (
    <ShopPage sending={work.sending}>
      <ShopHeader title={strings('shop_details')} subtitle={strings('edit_your_shop_info')} onBack={close}>
        <Tap onPress={form.submit} testID="check-circle" aria-label={strings('icon_save')} hitSlop={8}>
          <Icon name="check-circle" size={37} color={ApplicationTheme.secondary} />
        </Tap>
      </ShopHeader>
      <FormScroll form={form}>
        <SectionHeader title={strings('shop_info')} />
        <View style={pageStyles.inset}>
          <TextField {...form.field('name')} error={undefined} label={strings('shop_name')} placeholder={strings('choose_a_shop_name')} testID="ShopName" />
          <TextField {...form.field('businessType')} label={strings('business_type')} placeholder={strings('type')} testID="BusinessType" />
          <TextBox {...form.field('description')} label={strings('description')} placeholder={strings('shop_description_placeholder')} testID="Description" />
        </View>
        <View style={baseStyles.sectionDivider} />
        <SectionHeader title={strings('contact_info')} />
        <View style={pageStyles.inset}>
          <TextField
            {...form.field('contact_phone')}
            label={strings('mobile')}
            placeholder={strings('enter_contact_number')}
            keyboardType="phone-pad"
            testID="Mobile"
          />
          <TextField
            {...form.field('contact_email')}
            error={undefined}
            label={strings('email')}
            placeholder={strings('enter_email_address')}
            keyboardType="email-address"
            autoCapitalize="none"
            testID="Email"
          />
          <TextField {...form.field('country')} label={strings('location')} placeholder={strings('enter_location')} editable={false} testID="Location" />
        </View>
      </FormScroll>
    </ShopPage>
  );
}
