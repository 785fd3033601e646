/*
 * Lays out a claim as a card: merchant and code, the person who filed it beside the status, then
 * date, category, amounts, receipts and description. The detail screen and the approval slide both
 * use it, and it only displays what it is given. Several fields may be missing, and each of those
 * is replaced or left out at the place where it is drawn.
 */
import { StyleSheet, View } from 'react-native';
import { ClaimsAvatarView } from '@/component/picture/ClaimsAvatarView';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { FactLine } from '@/component/text/FactLine';
import { getDisplayDate } from '@/core/format/dates';
import { currencyFormat, getCurrencySymbolByCode } from '@/core/format/money';
import { capitalize } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import type { ExpenseClaim } from '../data/claims';
import { findStatus } from '../data/statuses';
import { AttachedImageHorizontalList } from './AttachedImageHorizontalList';

/** All that a claim tells, for the one who filed it and the one who decides it. */
export function ViewClaimsContainer({ item, currency }: { item: ExpenseClaim; currency: string }) {
  // A status that isn't found only costs the card its chip.
  const status = findStatus(item.status);
  // The currency has to be a code, as it is looked up here. A caller shouldn't turn it into a
  // symbol first.
  const symbol = getCurrencySymbolByCode(currency);
  // Each word of the group's name goes through capitalize on its own and is joined again with
  // spaces. If no text is left a dash stands in, while a null group drops the line. A missing tax
  // amount counts as 0 and is printed unformatted, unlike the total. The receipts are keyed by the
  // claim's id because their list only grows: without the key, the pictures of one claim would
  // stay when another is shown in its place.
  return (
    <View style={styles.card}>
      <View>
        <AppText kind="headline" numberOfLines={3}>
          {item.merchant}
        </AppText>
        <AppText kind="caption" tone="muted">{`#${item.code}`}</AppText>
      </View>
      <View style={styles.creator}>
        <ClaimsAvatarView name={item.userName} avatarSize={dimension.avatar} />
        <View style={styles.names}>
          <AppText kind="label">{strings('claim_by', { name: item.userName ?? '' })}</AppText>
          {item.expenseGroup != null && (
            <AppText kind="detail" tone="secondary">
              {item.expenseGroup.split(' ').map(capitalize).join(' ') || '-'}
            </AppText>
          )}
        </View>
        {status && <Chip text={strings(status.word)} colour={status.colour} />}
      </View>
      <FactLine name={strings('date')} value={getDisplayDate(item.expenseDate)} />
      <FactLine name={strings('category')} value={item.category} />
      <FactLine name={strings('total_amount')} value={`${symbol} ${currencyFormat(item.totalAmount)}`} />
      <FactLine name={strings('tax_amount')} value={`${symbol} ${item.taxAmount ?? 0}`} />
      {!!item.attachments?.length && <AttachedImageHorizontalList key={item.id} attachments={item.attachments} />}
      <View style={styles.description}>
        <FactLine name={strings('description')} />
        <AppText tone="secondary" numberOfLines={2}>
          {item.otherDetails || '-'}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    ...pageColumn,
    gap: dimension.verticalLarge,
    paddingHorizontal: dimension.horizontalDefault,
    paddingVertical: dimension.verticalMedium,
  },
  creator: { flexDirection: 'row', alignItems: 'center', gap: dimension.verticalDefault },
  names: { flex: 1 },
  description: { gap: dimension.verticalExtraSmall },
});
