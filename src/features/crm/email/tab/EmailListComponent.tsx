/*
 * Lists a deal's mails, with name, date, subject, a line of the body and a count for each. Threads
 * and logged mails keep these things in different fields, so `partsOf` brings both to one shape,
 * which the list uses for its keys and the row for its contents. A press hands the whole mail back
 * to the caller.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { ListRow } from '@/component/list/ListRow';
import { ContactAvatarView } from '@/component/picture/ContactAvatarView';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { getDisplayDate } from '@/core/format/dates';
import { getHtmlTagRemoved } from '@/core/format/text';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { type DealMail, EmailType, timeOf } from '../data/records';

/**
 * Compares the displayed texts instead of the times, so the hour plays no part: a mail from this
 * morning has the same text as now and reads as today. A missing date gives an empty text.
 */
export function getEmailDateToDisplay(value?: string | null) {
  if (!value) return '';
  const day = getDisplayDate(value);
  return day === getDisplayDate(new Date()) ? strings('sales_today') : day;
}

/** A thread of one mail has no count. */
function partsOf(mail: DealMail) {
  // A logged mail counts its comments, so a single one already shows as 1, whereas a thread shows
  // a number from 2 mails on.
  if (mail.type === EmailType.LOG) return { id: mail.id, name: mail.contact_name, count: mail.email_log_comments?.length ?? 0 };
  const count = mail.thread_count ?? 1;
  return { id: mail.thread_id, name: mail.sender_name, count: count > 1 ? count : 0 };
}

/**
 * The type is part of the key because the ids come from two different fields: a logged mail 5 and
 * a thread 5 can stand in one list.
 */
export function EmailListComponent({ data, onClick }: { data: DealMail[]; onClick(mail: DealMail): void }) {
  return (
    <FlatList
      contentContainerStyle={pageColumn}
      data={data}
      keyExtractor={(mail) => `${mail.type} ${partsOf(mail).id}`}
      renderItem={({ item }) => <EmailRow mail={item} onClick={onClick} />}
    />
  );
}

/**
 * Tags are removed from the body before its white space is drawn together, so line breaks between
 * tags don't use up the single line. A count of 0 has no badge, 9 shows as "9" and 10 as "9+".
 */
function EmailRow({ mail, onClick }: { mail: DealMail; onClick(mail: DealMail): void }) {
  const { id, name, count } = partsOf(mail);
  return (
    <ListRow onPress={() => onClick(mail)} testID={`emails_${id}`}>
      <ContactAvatarView name={name} />
      <View style={styles.wide}>
        <View style={styles.line}>
          <AppText kind="record" numberOfLines={2} style={styles.wide}>
            {name}
          </AppText>
          <AppText kind="caption" tone="secondary">
            {getEmailDateToDisplay(timeOf(mail))}
          </AppText>
        </View>
        <View style={styles.line}>
          <View style={styles.wide}>
            <AppText kind="detail" numberOfLines={1}>
              {mail.subject || strings('sales_logged_email')}
            </AppText>
            <AppText kind="detail" tone="secondary" numberOfLines={1}>
              {getHtmlTagRemoved(mail.body).replace(/\s+/g, ' ').trim()}
            </AppText>
          </View>
          {count > 0 && (
            <View style={styles.count}>
              <AppText kind="caption" tone="inverse" testID={`emailCount_${id}`}>
                {count > 9 ? '9+' : count}
              </AppText>
            </View>
          )}
          <Icon name="chevron-right" size={24} color={ApplicationTheme.grey} />
        </View>
      </View>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  wide: { flex: 1, minWidth: 0 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  count: {
    minWidth: 22,
    minHeight: 22,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    backgroundColor: ApplicationTheme.secondary,
  },
});
