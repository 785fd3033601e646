/*
 * Shows either the messages of a thread or one logged mail, depending on whether `log` holds a
 * value, with the matching buttons in a bar over the page. The presenter loads the content and
 * hands it back through the two state setters. An answer to a thread passes the presenter's
 * withMailbox before the composer opens, while a comment on a logged mail opens it directly. The
 * composer takes along a callback that refreshes the screen before this one, and then closes this
 * screen or loads its mail again.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { HtmlText } from '@/component/html/HtmlText';
import { ContactAvatarView } from '@/component/picture/ContactAvatarView';
import { Icon, type IconName } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { getDisplayDateTime } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { fullNameOf } from '@/features/crm/data/common';
import { EmailActionType, EmailType, type LoggedMail, type ThreadMessage } from '../data/records';
import { ConnectMailbox } from '../mailbox/ConnectMailbox';
import { EmailDetailsPresenter } from './EmailDetailsPresenter';

/**
 * The buttons stand in this order. `as const` keeps the literal values, so that `answer` accepts
 * these three actions only and each icon name is checked against the known ones.
 */
const answers = [
  { actionType: EmailActionType.Reply, icon: 'reply', text: 'sales_reply' },
  { actionType: EmailActionType.ReplyAll, icon: 'reply-all', text: 'sales_reply_all' },
  { actionType: EmailActionType.Forward, icon: 'forward', text: 'sales_forward' },
] as const;

/** A thread with its messages, or a logged mail with its comments. */
export function EmailDetailsComponent({ navigation, route }: ScreenProps<'EmailDetailsComponent'>) {
  const { deal, emailSetup, message, onRefresh } = route.params;
  const close = useCloseScreen();
  const [thread, showThread] = useState<ThreadMessage[]>([]);
  // A logged mail is drawn at once from what the route brought. For a thread this stays undefined,
  // which is what selects the thread's view and buttons below.
  const [log, showLog] = useState<LoggedMail | undefined>(message.type === EmailType.LOG ? message : undefined);
  const [presenter, work] = usePresenter(EmailDetailsPresenter, { showThread, showLog }, (opened) => opened.open(deal.id, message, emailSetup));
  // The outer call fixes the action when the composer is opened, and the inner one is what the
  // composer gets as its onRefresh. A forward leaves this screen, as it is sent without the
  // thread's id; a reply or a comment loads the mail again so that it can show up here.
  const afterSending = (actionType: EmailActionType) => () => {
    onRefresh?.();
    if (actionType === EmailActionType.Forward) close();
    else presenter.loadMail(deal.id, message);
  };
  // The composer opens inside the callback, so it gets the set-up handed over there and not the
  // route's, which may be absent. The whole thread goes along, and modeOf builds the answer on its
  // first message.
  const answer = (actionType: (typeof answers)[number]['actionType']) =>
    void presenter.withMailbox((setup) =>
      navigation.navigate('NewEmailComponent', {
        type: EmailType.COMPOSE,
        actionType,
        message: thread,
        deal,
        emailSetup: setup,
        onRefresh: afterSending(actionType),
      }),
    );
  // Needs no mailbox, since a comment is stored with the log and isn't mailed. The params hold no
  // deal; modeOf knows a comment by its action before it looks for one.
  const comment = (on: LoggedMail) =>
    navigation.navigate('NewEmailComponent', {
      type: EmailType.LOG,
      actionType: EmailActionType.Comment,
      message: on,
      onRefresh: afterSending(EmailActionType.Comment),
    });

  // The answer buttons stay disabled until the thread has a message, because subject, body and
  // recipients are taken from the first one. On an empty thread the composer would start blank,
  // like a new mail.
  return (
    // A logged mail is at hand from the start, and stays when its reload fails.
    <ScreenFrame title={message.subject || strings('sales_logged_email')} work={log ? { ...work, retry: undefined } : work}>
      <ScrollView contentContainerStyle={styles.page}>
        {log ? <LoggedMailView log={log} /> : thread.map((mail) => <MessageView key={mail.message_id} mail={mail} />)}
      </ScrollView>
      <View style={styles.foot}>
        <View style={[styles.bar, log && styles.atRight]}>
          {log ? (
            <BarButton icon="comment" text={strings('sales_add_comment')} onPress={() => comment(log)} />
          ) : (
            answers.map(({ actionType, icon, text }, place) => (
              <View key={text} style={[styles.wide, place > 0 && styles.separated]}>
                <BarButton stacked icon={icon} text={strings(text)} disabled={!thread.length} onPress={() => answer(actionType)} />
              </View>
            ))
          )}
        </View>
      </View>
      <ConnectMailbox presenter={presenter} onConnected={onRefresh} />
    </ScreenFrame>
  );
}

/**
 * Draws the mail and then its comments, whose heading appears only if there is at least one; an
 * absent list counts as empty. The comments carry no id, so time and text together make the key.
 */
function LoggedMailView({ log }: { log: LoggedMail }) {
  const owner = fullNameOf(log.owner_info);
  const comments = log.email_log_comments ?? [];
  return (
    <>
      <View style={[styles.block, styles.head]}>
        <ContactAvatarView name={owner} />
        <View style={styles.wide}>
          <AppText kind="heading">{owner}</AppText>
          <AppText kind="detail" tone="secondary">{`${strings('sales_contacted')}: ${log.contact_name ?? ''}`}</AppText>
          <Time of={log.time} />
        </View>
      </View>
      <View style={styles.block}>
        <HtmlText html={log.body} />
      </View>
      {comments.length > 0 && (
        <AppText kind="heading" role="heading" style={styles.heading}>
          {strings('sales_comment')}
        </AppText>
      )}
      {comments.map(({ comment, updated_at }) => (
        <View key={`${updated_at} ${comment}`} style={styles.block}>
          <HtmlText html={comment} />
          <Time of={updated_at} />
        </View>
      ))}
    </>
  );
}

/**
 * Where recipients or subject are null, only the label stands; put into the text as it is, a null
 * would be drawn as the word "null".
 */
function MessageView({ mail }: { mail: ThreadMessage }) {
  return (
    <View style={styles.block} testID="threadMessage">
      <AppText kind="heading">{mail.sender_name}</AppText>
      <AppText kind="detail" tone="secondary">{`${strings('sales_to')}: ${(mail.recipient_emails ?? []).join(', ')}`}</AppText>
      <Time of={mail.updated_at} />
      <AppText kind="label" style={styles.subject}>{`${strings('sales_email_subject')}: ${mail.subject ?? ''}`}</AppText>
      <HtmlText html={mail.body} />
    </View>
  );
}

/**
 * Without a time the line stays but is empty, and the formatting isn't called.
 */
function Time({ of }: { of?: string | null }) {
  return (
    <AppText kind="caption" tone="secondary">
      {of ? getDisplayDateTime(of) : ''}
    </AppText>
  );
}

interface BarButtonProps {
  icon: IconName;
  text: string;
  /** The icon above its word: the room for the longest ones, where several share the bar. */
  stacked?: boolean;
  disabled?: boolean;
  onPress(): void;
}

/**
 * Later styles win over earlier ones, so `stacked` turns the row of `button` into a column. The
 * text is held to one line, which keeps long words from making the bar higher.
 */
function BarButton({ icon, text, stacked, disabled, onPress }: BarButtonProps) {
  return (
    <Touchable onPress={onPress} disabled={disabled} style={[styles.button, stacked && styles.stacked, disabled && styles.disabled]}>
      <Icon name={icon} size={20} color={ApplicationTheme.primary} />
      <AppText kind={stacked ? 'caption' : 'label'} tone="inverse" numberOfLines={1}>
        {text}
      </AppText>
    </Touchable>
  );
}

/**
 * The page ends with 96 of free space because the bar lies over it: 20 from the bottom plus a
 * button of at least 48 makes 68, so the last lines can be scrolled clear of it. With `box-none`
 * the foot itself takes no touches, and those beside the bar reach the mail.
 */
const styles = StyleSheet.create({
  page: { ...pageColumn, paddingBottom: 96 },
  wide: { flex: 1 },
  block: { gap: 2, padding: dimension.horizontalDefault, borderBottomWidth: dimension.dividerHeight, borderBottomColor: ApplicationTheme.navigationColor },
  head: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault },
  heading: { paddingHorizontal: dimension.horizontalDefault, paddingTop: dimension.horizontalDefault },
  subject: { marginVertical: 6 },
  /** Over the mail, which stays within reach beside the buttons. */
  foot: { ...pageColumn, position: 'absolute', bottom: 20, paddingHorizontal: dimension.horizontalDefault, pointerEvents: 'box-none' },
  bar: { flexDirection: 'row', borderRadius: 24, backgroundColor: colors.buttonColor },
  atRight: { alignSelf: 'flex-end', paddingHorizontal: 12 },
  separated: { borderLeftWidth: StyleSheet.hairlineWidth, borderLeftColor: ApplicationTheme.primary },
  button: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, minHeight: 48, paddingHorizontal: 4 },
  stacked: { flexDirection: 'column', gap: 0 },
  disabled: { opacity: 0.5 },
});
