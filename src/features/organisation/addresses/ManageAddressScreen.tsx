/*
 * Puts billing and shipping addresses into one working list, and splits them into two again when
 * the user saves. Adding, editing, marking and deleting all go through change, which gives the
 * list operations copies of the latest entries and stores what they return. Adding and editing
 * happen in SaveAddressScreen, which answers through a callback. Until save runs, the caller's
 * callback hears of nothing.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { FormScroll } from '@/component/form/FormScroll';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { type AddressEntry, addAddressInList, getAddressesByType, getAllAddresses, removeAddress, updateAddressList } from '@/core/format/addressList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { AddressComponent } from './AddressComponent';

/** All addresses of a record, billing and shipping in one list. The record changes only when the user saves the list. */
export function ManageAddressScreen({ navigation, route: { params } }: ScreenProps<'ManageAddressScreen'>) {
  const { billingAddresses, shippingAddresses, countryCode, states, callback } = params;
  // The function runs for the first render only, so parameters that change later do not replace
  // what the user has edited.
  const [entries, show] = useState(() => getAllAddresses(billingAddresses, shippingAddresses));
  useEdited(entries);
  const close = useCloseScreen();

  /** The operations of the list change the entries that they are given. */
  const change = (operation: (copies: AddressEntry[]) => AddressEntry[]) => show((latest) => operation(latest.map((entry) => ({ ...entry }))));
  // The operation gets the full list because a new default affects other entries too: once the
  // second address is marked as default for shipping, the first is no longer that.
  const update = (index: number, entry: AddressEntry) => change((copies) => updateAddressList(copies, entry, index));

  // The callback runs long after this render. It is still right to use, because change starts from
  // the latest entries and not from those seen here.
  const add = () =>
    navigation.push('SaveAddressScreen', { countryCode, states, updateCallback: (entry) => change((copies) => addAddressInList(copies, entry)) });
  const edit = (index: number, entry: AddressEntry) =>
    navigation.push('SaveAddressScreen', {
      addressData: entry,
      addressType: entry.addressType,
      countryCode,
      states,
      // The index was fixed when the form was opened, so the answer replaces the entry at that
      // position.
      updateCallback: (edited) => update(index, edited),
    });
  const remove = (index: number) => {
    // With one entry left the user gets the alert and the list stays; with two, one may go.
    // Default addresses do not get here, as their menu has no delete.
    if (entries.length < 2) showSingleActionAlertDialog('', strings('atleast_one_address_required'), strings('ok'));
    else change((copies) => removeAddress(copies, index));
  };
  const save = useSingleTap(() => {
    // An address that is used for both purposes is handed back in both lists. The callback comes
    // before closing and may be absent, in which case the screen just closes.
    callback?.(getAddressesByType(entries));
    close();
  });

  return (
    <ScreenFrame title={strings('manage_address')} rightButtonTextName={strings('save')} onRightButtonClick={save}>
      <FormScroll style={styles.list}>
        <Touchable onPress={add} style={styles.add} testID="add_new_address">
          <AppText kind="heading" tone="brand">
            {strings('add_new_address')}
          </AppText>
          <Icon name="add" color={ApplicationTheme.secondary} />
        </Touchable>
        {entries.map((entry, index) => (
          <AddressComponent
            // biome-ignore lint/suspicious/noArrayIndexKey: addresses have nothing else that tells them apart for good
            key={index}
            addressData={entry}
            index={index}
            onEdit={() => edit(index, entry)}
            onUpdate={update}
            onDelete={remove}
          />
        ))}
      </FormScroll>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  list: { padding: dimension.horizontalDefault, gap: dimension.verticalDefault },
  add: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
});
