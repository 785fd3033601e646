/*
 * Shows a deal's mails, or an invitation to write the first one, and leads to the screens that
 * compose, log or open a mail. `DealEmailPresenter` loads the mails and hands them over through
 * `showMails`, and it holds the mailbox in a store. Composing goes through `withMailbox`, which
 * may open the `ConnectMailbox` sheet instead, while logging and opening go ahead without a
 * mailbox. The screens opened from here are given an `onRefresh` that loads again.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TextButton } from '@/component/button/TextButton';
import { WideButton } from '@/component/button/WideButton';
import { Awaited } from '@/component/feedback/Awaited';
import { getLoader } from '@/component/feedback/getLoader';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { Deal } from '@/features/crm/data/records';
import { type DealMail, EmailType } from '../data/records';
import { ConnectMailbox } from '../mailbox/ConnectMailbox';
import { DealEmailPresenter, type DealEmailView } from './DealEmailPresenter';
import { EmailListComponent } from './EmailListComponent';

/** A deal's threads and logged mails. */
export function DealEmailComponent({ navigation, deal }: { navigation: ScreenProps<'DealDetailsScreen'>['navigation']; deal: Deal }) {
  // Undefined until the first answer. An empty list is an answer too, and brings up the
  // invitation.
  const [mails, setMails] = useState<DealMail[]>();
  // Built through `create` because the presenter needs the deal's id besides the view. The last
  // function starts the first load of mails and mailbox.
  const [presenter, work] = usePresenter(
    { create: (view: DealEmailView) => new DealEmailPresenter(view, deal.id) },
    { showMails: (loaded: DealMail[]) => setMails(loaded) },
    (opened) => opened.reload(),
  );
  // `reload` can be passed on bare because it is an arrow function that keeps its `this`.
  if (!mails) return <Awaited retry={work.retry && presenter.reload} />;

  // The store tells "none" (null) from "not answered yet" (undefined). The screens opened from
  // here get undefined for both.
  const knownSetup = () => presenter.mailbox.get().setup ?? undefined;
  // Wrapped because `loadDealEmails` is an ordinary method and would lose its `this` if passed
  // bare. It leaves the mailbox as it is.
  const onRefresh = () => presenter.loadDealEmails();
  const actions = {
    // A known mailbox opens the composer at once, an unknown one is asked for first, and a missing
    // one opens the sheet below. That sheet gets no `onConnected` here, so after connecting the
    // user presses the button again.
    createEmail: () =>
      void presenter.withMailbox((emailSetup) => navigation.navigate('NewEmailComponent', { type: EmailType.COMPOSE, deal, emailSetup, onRefresh })),
    logEmail: () => navigation.navigate('NewEmailComponent', { type: EmailType.LOG, deal, emailSetup: knownSetup(), onRefresh }),
  };
  // Loads the mailbox again along with the mails, unlike `onRefresh`.
  const emailClicked = (message: DealMail) =>
    navigation.navigate('EmailDetailsComponent', { deal, emailSetup: knownSetup(), message, onRefresh: () => presenter.reload() });

  // The sheet stands outside the choice between list and invitation, so the offer can open from
  // both.
  return (
    <>
      {mails.length ? (
        <>
          <View style={styles.actions}>
            <AddAction text={strings('sales_create_email')} onPress={actions.createEmail} testID="createEmail" />
            <AddAction text={strings('sales_log_email')} onPress={actions.logEmail} testID="logEmail" />
          </View>
          <AppDivider />
          <EmailListComponent data={mails} onClick={emailClicked} />
        </>
      ) : (
        <EmailSetupView {...actions} />
      )}
      <ConnectMailbox presenter={presenter} />
      {work.sending && getLoader()}
    </>
  );
}

/**
 * Depends on there being no mails, not on the mailbox. Its buttons share their test IDs with the
 * actions above the list, which works because only one of the two is on the screen at a time.
 */
function EmailSetupView({ createEmail, logEmail }: { createEmail(): void; logEmail(): void }) {
  return (
    <ScrollView contentContainerStyle={styles.empty}>
      <Icon name="mail-outline" size={48} color={ApplicationTheme.secondary} />
      <AppText kind="title" style={styles.centred}>
        {strings('sales_keep_track_emails')}
      </AppText>
      <AppText kind="detail" tone="secondary" style={styles.centred}>
        {`${strings('sales_email_empty_desc_1')}\n${strings('sales_email_empty_desc_2')}`}
      </AppText>
      <View style={styles.buttons}>
        <WideButton text={strings('sales_create_email')} onPress={createEmail} testID="createEmail" />
        <WideButton outlined text={strings('sales_log_email')} onPress={logEmail} testID="logEmail" />
      </View>
    </ScrollView>
  );
}

function AddAction({ text, ...touchable }: { text: string; onPress(): void; testID: string }) {
  return <TextButton {...touchable} icon="add" text={text} style={styles.action} />;
}

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  action: { justifyContent: 'center', minHeight: 48, paddingHorizontal: dimension.horizontalDefault },
  centred: { textAlign: 'center' },
  empty: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: dimension.horizontalDefault },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 12, marginTop: 8 },
});
