/*
 * Draws one contact in the list: its picture, number, name and roles on one side and the two
 * balances on the other. Both balances are made by the same local function, in the contact's own
 * currency.
 */
import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { ContactAvatarView } from '@/component/picture/ContactAvatarView';
import { AppText } from '@/component/text/AppText';
import { convertCurrencyWithSymbol, currencyCodeToSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { StoredContact } from '../data/Contact';

/** Keeps an amount on the line of its symbol. */
const noBreakSpace = '\u00a0';

/** Without `onPress` the row only tells. */
export function ContactRow({ contact, onPress }: { contact: StoredContact; onPress?(): void }) {
  const { code, name, documentSequenceCode, customer, vendor, theyOweYou, youOweThem, currencyCode } = contact;
  // A contact with both roles gives 'Customer, Vendor'. With neither the text is empty and its
  // line is left out.
  const roles = [customer && strings('contact_is_customer'), vendor && strings('contact_is_vendor')].filter(Boolean).join(', ');

  // A missing amount is treated like zero: a plain 0 in a muted tone, without a symbol. An amount
  // such as 1250.5 in USD is formatted as money and set in semi-bold. `replace` with a string
  // changes only the first ordinary space.
  const owed = (text: 'contact_owes_you' | 'you_owe_contact', amount?: number) => (
    <AppText kind="caption" tone={amount ? 'primary' : 'muted'} weight={amount ? 'semiBold' : undefined} style={styles.amount}>
      {strings(text, { amount: amount ? convertCurrencyWithSymbol(amount, currencyCodeToSymbol(currencyCode)).replace(' ', noBreakSpace) : 0 })}
    </AppText>
  );

  return (
    <ListRow onPress={onPress} style={styles.row} testID={`contactList_${code}`}>
      <ContactAvatarView size={dimension.avatar} name={name} />
      <View style={styles.who}>
        <AppText kind="caption" tone="muted" numberOfLines={1}>
          {documentSequenceCode}
        </AppText>
        <AppText kind="record">{name}</AppText>
        {!!roles && (
          <AppText kind="caption" tone="secondary">
            {roles}
          </AppText>
        )}
      </View>
      <View style={styles.amounts}>
        {owed('contact_owes_you', theyOweYou)}
        {owed('you_owe_contact', youOweThem)}
      </View>
    </ListRow>
  );
}

/**
 * The name takes the free width, and the amounts can shrink but never take more than 45% of the
 * row.
 */
const styles = StyleSheet.create({
  row: { gap: dimension.verticalDefault, paddingVertical: dimension.verticalDefault },
  /** Leaves a long word of the name whole on the narrowest phones; there the amounts have two lines. */
  who: { flex: 1, minWidth: 112, gap: 2 },
  amounts: { flexShrink: 1, maxWidth: '45%', gap: dimension.verticalExtraSmall },
  amount: { textAlign: 'right' },
});
