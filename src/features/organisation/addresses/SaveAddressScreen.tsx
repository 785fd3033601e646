/*
 * Edits one address together with its uses, billing or shipping or both, and whether it is a
 * default for them. The form starts from the entry or type it is given, refuses an address without
 * a use, and builds a complete AddressEntry when it is submitted. That entry goes to the caller's
 * callback, and then the screen closes. Storing it is up to the caller.
 */
import { StyleSheet } from 'react-native';
import { AddressInputComponent } from '@/component/form/AddressInputComponent';
import { FormScroll } from '@/component/form/FormScroll';
import { TickRow } from '@/component/form/TickRow';
import { section, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { AppText } from '@/component/text/AppText';
import { type AddressEntry, isBillingAddress, isShippingAddress, ManageAddressType } from '@/core/format/addressList';
import { strings, type TextKey } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useSingleTap } from '@/core/screen/useSingleTap';
import type { Address } from '@/core/session/records';
import { dimension } from '@/core/theme/ThemeConstants';
import { loadStates } from '../data/USTaxApiClient';

/** One address, and what it is used for. */
export function SaveAddressScreen({ route: { params } }: ScreenProps<'SaveAddressScreen'>) {
  const { addressData, addressType, markDefault = false, countryCode, states, updateCallback } = params;
  // A new address has no entry and so holds no default yet.
  const { defaultBilling = false, defaultShipping = false } = addressData ?? {};
  const close = useCloseScreen();

  // The caller gets the entry before the screen closes, so its list is already being updated when
  // the user returns to it.
  const finish = useSingleTap((entry: AddressEntry) => {
    updateCallback?.(entry);
    close();
  });

  const form = useForm({
    start: { billing: !!addressType && isBillingAddress(addressType), shipping: !!addressType && isShippingAddress(addressType), byDefault: markDefault },
    sections: { address: section<Address>({ before: 'billing' }) },
    checks: { billing: (billing, { shipping }) => !billing && !shipping && { title: '', message: strings('select_address_type') } },
    // A default needs its use to be ticked, and either was held before or is asked for now. An
    // address that was default for billing and now gets shipping ticked becomes BOTH, but stays
    // default for billing alone unless byDefault is set. The last branch can assume SHIPPING,
    // because the check above has refused an address with neither use.
    send: ({ billing, shipping, byDefault }, { address = {} }) =>
      finish({
        address,
        defaultBilling: billing && (defaultBilling || byDefault),
        defaultShipping: shipping && (defaultShipping || byDefault),
        addressType: billing && shipping ? ManageAddressType.BOTH : billing ? ManageAddressType.BILLING : ManageAddressType.SHIPPING,
      }),
  });

  // The text key doubles as test id.
  const tick = (use: keyof typeof form.values, text: TextKey) => (
    <TickRow
      text={strings(text)}
      ticked={form.values[use]}
      onChange={(ticked) => {
        // The check under billing depends on both ticks, so a change to either one clears the
        // message.
        form.change({ [use]: ticked });
        form.clearErrors();
      }}
      testID={text}
    />
  );

  // A use for which the address is the default has no tick row, so it keeps its starting value and
  // cannot be taken away here. The row for making it a default appears only while it holds no
  // default and the caller has not already asked for one through markDefault.
  return (
    <ScreenFrame title={strings(addressData ? 'update_address' : 'new_address')} rightButtonTextName={strings('save')} onRightButtonClick={form.submit}>
      <FormScroll form={form} style={styles.page}>
        <AddressInputComponent
          {...form.section('address')}
          zelkAddress={addressData?.address}
          countryCode={countryCode}
          states={states}
          loadStates={loadStates}
        />
        {!(defaultBilling && defaultShipping) && (
          <AppText kind="label" style={styles.label}>
            {strings('use_as')}
          </AppText>
        )}
        {!defaultBilling && tick('billing', 'billing_address')}
        {!defaultShipping && tick('shipping', 'shipping_address')}
        {!markDefault && !defaultBilling && !defaultShipping && (
          <>
            <AppText kind="label" style={styles.label}>
              {strings('mark_as')}
            </AppText>
            {tick('byDefault', 'default_address')}
          </>
        )}
      </FormScroll>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  page: { padding: dimension.horizontalDefault },
  label: { marginTop: dimension.verticalMedium, marginBottom: dimension.verticalExtraSmall },
});
