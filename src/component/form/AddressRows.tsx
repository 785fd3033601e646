/*
 * Shows one billing and one shipping address as tappable rows and passes changes up through
 * `onChange`, holding no copy of the lists itself. A tap takes one of two paths: a row with
 * addresses opens the manager, whose lists go to the owner as they come back, while an empty row
 * opens the entry screen, whose single result is first merged into the current lists by `add`. The
 * owner must feed the new lists back in as props for the rows to show them.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { getCountryInfo } from '@/core/constants/countries';
import { addPreferredAddress, getAddressString, getPreferredAddress, withCountryName } from '@/core/format/address';
import { type AddressEntry, ManageAddressType } from '@/core/format/addressList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import type { Address } from '@/core/session/records';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { RequiredMark } from './RequiredMark';

/**
 * Both lists are handed over on every change, even if one is untouched, so the receiver can
 * replace both without merging.
 */
interface AddressLists {
  billingAddresses: Address[];
  shippingAddresses: Address[];
}

interface AddressRowsProps {
  /**
   * Null and a missing list are both treated as an empty one.
   */
  billingAddresses?: Address[] | null;
  shippingAddresses?: Address[] | null;
  /** Where new addresses lie, and the states to choose from there. */
  countryCode?: string;
  states?: { code: string; name: string }[];
  required?: boolean;
  disabled?: boolean;
  /** Offers the list of all addresses in a row of its own. */
  manageable?: boolean;
  /** `managed` tells that the lists come from the address manager. */
  onChange(lists: AddressLists, managed: boolean): void;
}

/** The default billing and shipping address of a record that is being edited. A tap leads to all of them, or to the first one's entry. */
export function AddressRows({ countryCode = '', states, required, disabled, manageable, onChange, ...record }: AddressRowsProps) {
  const navigation = useNavigation<ScreenProps<'SaveTenantScreen'>['navigation']>();
  const billingAddresses = record.billingAddresses ?? [];
  const shippingAddresses = record.shippingAddresses ?? [];

  const manage = () =>
    navigation.push('ManageAddressScreen', { billingAddresses, shippingAddresses, countryCode, states, callback: (lists) => onChange(lists, true) });

  // Turns the one entered address into a full pair of lists. The country name looked up from
  // `countryCode` goes along to `withCountryName`, or an empty string where the code is not known.
  const add = ({ address, defaultBilling, defaultShipping }: AddressEntry) => {
    const located = withCountryName(address, getCountryInfo(countryCode)?.name ?? '');
    // The flags are independent. With `defaultBilling` true and `defaultShipping` false, only the
    // billing list is rebuilt and the shipping list is passed on as it is; with both true, the
    // address goes into both.
    const lists = {
      billingAddresses: defaultBilling ? addPreferredAddress(billingAddresses, located) : billingAddresses,
      shippingAddresses: defaultShipping ? addPreferredAddress(shippingAddresses, located) : shippingAddresses,
    };
    // An entry with neither flag leaves both lists as they were, so the owner is not told.
    if (defaultBilling || defaultShipping) onChange(lists, false);
  };

  const row = (title: 'billing_address' | 'shipping_address', addressType: ManageAddressType, addresses: Address[]) => {
    const text = getAddressString(getPreferredAddress(addresses));
    // A read-only row with nothing to show is left out. An editable one stays without text, since
    // tapping it is how the first address gets in.
    if (disabled && !text) return null;
    // The number of addresses decides here, not the text: a list whose preferred address yields no
    // text still opens the manager.
    const open = () =>
      addresses.length ? manage() : navigation.push('SaveAddressScreen', { countryCode, states, markDefault: true, addressType, updateCallback: add });
    return (
      <Touchable disabled={disabled} onPress={open} style={styles.box} testID={title}>
        <View style={styles.texts}>
          <AppText kind="label">
            {strings(title)}
            {required && <RequiredMark />}
          </AppText>
          {!!text && (
            <AppText kind="detail" tone="secondary" style={styles.address}>
              {text}
            </AppText>
          )}
        </View>
        {!disabled && <Icon name="chevron-right" />}
      </Touchable>
    );
  };

  // The chip opens the manager even when both lists are empty, which the rows themselves don't do.
  return (
    <View style={styles.rows}>
      {manageable && !disabled && (
        <Touchable onPress={manage} style={styles.chip} testID="manage_address">
          <AppText kind="label" tone="brand">
            {strings('manage_address')}
          </AppText>
        </Touchable>
      )}
      {row('billing_address', ManageAddressType.BILLING, billingAddresses)}
      {row('shipping_address', ManageAddressType.SHIPPING, shippingAddresses)}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: dimension.verticalDefault },
  chip: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: dimension.horizontalDefault,
    borderRadius: dimension.border.extraLarge,
    backgroundColor: colors.chipColor,
  },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    padding: dimension.verticalDefault,
    borderWidth: 1,
    borderColor: colors.navigationColor,
    borderRadius: dimension.border.normal,
  },
  texts: { flex: 1 },
  address: { marginTop: dimension.verticalExtraSmall, lineHeight: 20 },
});
