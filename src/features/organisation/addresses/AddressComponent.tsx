/*
 * Shows one address as a numbered card with chips for the defaults it holds, and opens the menu of
 * what can be done with it. The card keeps only whether its menu is open; the address belongs to
 * the parent, and changes go back through callbacks. Deleting and marking add the card's index, by
 * which the parent finds the entry.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { AppText } from '@/component/text/AppText';
import { getAddressString } from '@/core/format/address';
import type { AddressEntry } from '@/core/format/addressList';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { AddressOptions } from './AddressOptions';

interface AddressComponentProps {
  addressData: AddressEntry;
  /** From 0. */
  index: number;
  /**
   * Takes no index, unlike the two callbacks below: the parent has to bind the entry itself.
   */
  onEdit(): void;
  /**
   * Receives the whole entry as it should become, not only the fields that changed.
   */
  onUpdate(index: number, entry: AddressEntry): void;
  onDelete(index: number): void;
}

/** One address of the list, with what it is the default for. */
export function AddressComponent({ addressData, index, onEdit, onUpdate, onDelete }: AddressComponentProps) {
  // The menu is mounted only while this is true. The parent keys its cards by index, so this state
  // belongs to the position in the list and not to a particular address.
  const [open, setOpen] = useState(false);
  const { address, defaultBilling, defaultShipping } = addressData;
  // Index 0 is shown as number 1. The number follows the position, so the addresses after a
  // deleted one move up by one.
  const title = `${strings('address')} ${index + 1}`;
  return (
    <View style={styles.card} testID={`address_${index}`}>
      <View style={styles.header}>
        <AppText kind="label" style={styles.title}>
          {title}
        </AppText>
        <IconButton name="more-vert" label={`${strings('select_option')}: ${title}`} onPress={() => setOpen(true)} testID={`more-vert_${index}`} />
      </View>
      <AppText kind="detail" tone="secondary" style={styles.address}>
        {getAddressString(address)}
      </AppText>
      {(defaultBilling || defaultShipping) && (
        <View style={styles.chips}>
          {defaultBilling && (
            <AppText kind="caption" color={colors.chipBlueText} style={styles.chip}>
              {strings('default_billing')}
            </AppText>
          )}
          {defaultShipping && (
            <AppText kind="caption" color={colors.chipBlueText} style={styles.chip}>
              {strings('default_shipping')}
            </AppText>
          )}
        </View>
      )}
      {open && (
        <AddressOptions
          entry={addressData}
          onClose={() => setOpen(false)}
          onEdit={onEdit}
          onDelete={() => onDelete(index)}
          onMark={(entry) => onUpdate(index, entry)}
        />
      )}
    </View>
  );
}

/**
 * The chips need the hidden overflow because iOS does not otherwise clip the background of a text
 * to its rounded corners.
 */
const styles = StyleSheet.create({
  card: {
    paddingLeft: dimension.horizontalDefault,
    paddingBottom: dimension.horizontalDefault,
    borderWidth: 1,
    borderColor: colors.navigationColor,
    borderRadius: dimension.border.normal,
  },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { flex: 1 },
  address: { paddingRight: dimension.horizontalDefault, lineHeight: 20 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: dimension.horizontalSmall, marginTop: dimension.verticalDefault },
  chip: {
    overflow: 'hidden',
    paddingVertical: dimension.verticalExtraSmall,
    paddingHorizontal: dimension.horizontalSmall,
    borderRadius: dimension.border.medium,
    backgroundColor: colors.chipBlue,
  },
});
