/*
 * Draws one row for a campaign and one for a recipient of its mail. Both put up with incomplete
 * records: a missing day becomes blank text and a missing count becomes 0. Both format days
 * through the same helper, which cuts a date down to its first ten characters, so a time of day
 * behind them doesn't matter.
 */
import { StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { ClaimsAvatarView } from '@/component/picture/ClaimsAvatarView';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { formatDateFromToFormat } from '@/core/format/dates';
import { breakable } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { Campaign, EmailTracking } from '../data/records';

/** A missing day must not read as today: an unread mail would look read. */
const dayOf = (date?: string | null) => (date ? formatDateFromToFormat({ date: date.slice(0, 10), fromFormat: 'YYYY-MM-DD', toFormat: 'DD MMM YYYY' }) : '');

/** Only a published campaign has recipients to open. */
export function CampaignListItem({ campaign, onOpen }: { campaign: Campaign; onOpen(): void }) {
  // Any status but this one, a missing one included, shows as scheduled and leaves the row without
  // a press handler.
  const published = campaign.publish_status === 'PUBLISH';
  // The same pair fills the spoken label and the visible text, so the two can't disagree. Without
  // counts the row shows 0/0.
  const mails = { read: campaign.email_read ?? 0, sent: campaign.email_sent ?? 0 };
  return (
    <ListRow onPress={published ? onOpen : undefined} style={styles.campaign} testID={`campaigns_${campaign.id}`}>
      <View style={styles.texts}>
        <AppText kind="detail" tone="secondary">
          {dayOf(campaign.publish_dt)}
        </AppText>
        <AppText kind="record" numberOfLines={2}>
          {campaign.title}
        </AppText>
        <AppText kind="detail" tone="secondary" numberOfLines={1}>
          {campaign.catergory_detail?.name}
        </AppText>
      </View>
      <View style={styles.state}>
        <Chip text={strings(published ? 'Published' : 'Scheduled')} colour={published ? 'blue' : 'yellow'} />
        <View accessible aria-label={strings('campaign_mails_read', mails)} style={styles.mails}>
          <Icon name="visibility" size={18} color={colors.blue} />
          <AppText kind="detail">{` ${mails.read}/${mails.sent}`}</AppText>
        </View>
      </View>
    </ListRow>
  );
}

export function ViewCampaignListItem({ recipient, onPress }: { recipient: EmailTracking; onPress(): void }) {
  // A recipient without contact details still gets a row, with empty text for the address and
  // `tracking_` as its test id. Several rows can therefore share a test id.
  const email = recipient.contact_details?.email ?? '';
  // Each line serves as its own React key below. That works because the labels differ, even when a
  // mail was sent and read on the same day.
  const lines = [
    `${strings('sent')} : ${dayOf(recipient.sent_date)}`,
    `${strings('read')} : ${dayOf(recipient.read_date)}`,
    `${strings('read_count')} :  ${recipient.read_count ?? 0}`,
  ];
  return (
    <ListRow onPress={onPress} style={styles.recipient} testID={`tracking_${email}`}>
      <ClaimsAvatarView name={email} avatarSize={dimension.avatarLarge} />
      <View style={styles.texts}>
        <AppText kind="record" numberOfLines={2}>
          {breakable(email)}
        </AppText>
        {lines.map((line) => (
          <AppText key={line} kind="detail" tone="secondary">
            {line}
          </AppText>
        ))}
      </View>
    </ListRow>
  );
}

/**
 * Stretching the campaign row gives its right-hand column the full height. Only then can
 * `space-between` push the chip to the top and the counts to the bottom.
 */
const styles = StyleSheet.create({
  campaign: { alignItems: 'stretch', minHeight: 88, paddingVertical: dimension.verticalDefault },
  recipient: { paddingVertical: dimension.verticalDefault },
  texts: { flex: 1, gap: 2 },
  state: { alignItems: 'flex-end', justifyContent: 'space-between' },
  mails: { flexDirection: 'row', alignItems: 'center' },
});
