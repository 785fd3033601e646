/*
 * Offers the actions for one address in a sheet, and leaves out those that its present defaults
 * rule out. Editing and deleting are only reported to the parent. Marking as default builds a
 * changed copy of the entry here, with its address type widened where needed, and hands that over.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { type AddressEntry, isBillingAddress, isShippingAddress, ManageAddressType } from '@/core/format/addressList';
import { strings, type TextKey } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';

interface AddressOptionsProps {
  entry: AddressEntry;
  onClose(): void;
  onEdit(): void;
  onDelete(): void;
  onMark(entry: AddressEntry): void;
}

/** What can be done with an address of the list. */
export function AddressOptions({ entry, onClose, onEdit, onDelete, onMark }: AddressOptionsProps) {
  const { defaultBilling, defaultShipping } = entry;

  // Called while rendering, it only prepares the handler; the inner function does the work on a
  // tap. The entry is copied, so the parent's object stays as it was.
  const mark = (defaults: Partial<AddressEntry>) => () => {
    const marked = { ...entry, ...defaults };
    const billing = marked.defaultBilling || isBillingAddress(entry.addressType);
    const shipping = marked.defaultShipping || isShippingAddress(entry.addressType);
    // A default must also be a use of the address. A billing address marked as default for
    // shipping counts as billing by its type and as shipping by the mark, so it becomes BOTH.
    // Marked as default for billing, it keeps its type.
    onMark({ ...marked, addressType: billing && shipping ? ManageAddressType.BOTH : entry.addressType });
  };

  const option = (label: TextKey, onPress: () => void) => (
    <>
      <AppDivider />
      <Touchable
        style={styles.row}
        onPress={() => {
          // The sheet closes first, so that it does not stay open over the form or alert that the
          // action may bring up.
          onClose();
          onPress();
        }}
        testID={label}
      >
        <AppText kind="detail">{strings(label)}</AppText>
      </Touchable>
    </>
  );

  // An address without defaults gets edit, delete and all three marks. With one default it loses
  // delete and can only be given the other one, and with both only edit remains.
  return (
    <Sheet visibility onClose={onClose} label={strings('select_option')}>
      <AppText kind="label" style={styles.title}>
        {strings('select_option')}
      </AppText>
      {option('Edit', onEdit)}
      {!defaultBilling && !defaultShipping && option('delete', onDelete)}
      {!(defaultBilling && defaultShipping) && (
        <AppText kind="caption" tone="secondary" style={styles.heading}>
          {strings('mark_as')}
        </AppText>
      )}
      {!defaultShipping && option('default_shipping_address', mark({ defaultShipping: true }))}
      {!defaultBilling && option('default_billing_address', mark({ defaultBilling: true }))}
      {!defaultBilling && !defaultShipping && option('default_billing_shipping_address', mark({ defaultBilling: true, defaultShipping: true }))}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  title: { padding: dimension.verticalDefault, textAlign: 'center' },
  heading: { paddingTop: dimension.verticalLarge, paddingBottom: dimension.verticalExtraSmall, paddingHorizontal: dimension.horizontalDefault },
  row: { justifyContent: 'center', minHeight: 48, paddingHorizontal: dimension.horizontalDefault },
});
