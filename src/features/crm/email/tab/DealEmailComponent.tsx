import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { TextButton } from '@/component/button/TextButton';
import { WideButton } from '@/component/button/WideButton';
import { InScreenLoader } from '@/component/feedback/InScreenLoader';
import { TryAgain } from '@/component/feedback/TryAgain';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import type { Deal } from '@/features/crm/data/records';
import { type DealMail, type EmailSetup, EmailType } from '../data/records';
import { DealEmailPresenter, type DealEmailView } from './DealEmailPresenter';
import { EmailListComponent } from './EmailListComponent';

/** A deal's threads and logged mails. */
export function DealEmailComponent({ navigation, deal }: { navigation: ScreenProps<'DealDetailsScreen'>['navigation']; deal: Deal }) {
  const [emailSetup, setSetup] = useState<EmailSetup>();
  const [mails, setMails] = useState<DealMail[]>();
  const [connecting, setConnecting] = useState(false);
  const [presenter, work] = usePresenter(
    { create: (view: DealEmailView) => new DealEmailPresenter(view, deal.id) },
    {
      showSetup: (setup: EmailSetup | null) => setSetup(setup?.id ? setup : undefined),
      showMails: (loaded: DealMail[]) => setMails(loaded),
    },
    (opened) => opened.reload(),
  );
  if (!mails) return work.retry ? <TryAgain message={strings('not_loaded')} onPress={presenter.reload} /> : <InScreenLoader />;

  const compose = (type: EmailType) => navigation.navigate('NewEmailComponent', { type, deal, emailSetup, onRefresh: () => presenter.loadDealEmails() });
  const actions = { createEmail: () => (emailSetup ? compose(EmailType.COMPOSE) : setConnecting(true)), logEmail: () => compose(EmailType.LOG) };
  const emailClicked = (message: DealMail) => navigation.navigate('EmailDetailsComponent', { deal, emailSetup, message, onRefresh: () => presenter.reload() });
  const connectGmail = () => {
    setConnecting(false);
    void presenter.linkGmail();
  };
  const connectImap = () => {
    setConnecting(false);
    navigation.navigate('SetupEmailComponent', { onRefresh: () => presenter.loadSetupInfo() });
  };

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
      <Sheet visibility={connecting} onClose={() => setConnecting(false)} place="centre" label={strings('sales_connect_mail')} style={styles.dialog}>
        <View style={styles.choices}>
          <AppText kind="title" role="heading" style={styles.centred}>
            {strings('sales_connect_mail')}
          </AppText>
          <AppText kind="detail" tone="secondary" style={styles.centred}>
            {strings('sales_connect_mail_msg')}
          </AppText>
          <WideButton outlined icon="mail" text={strings('sales_connect_gmail')} onPress={connectGmail} testID="connectGmail" />
          <WideButton outlined icon="dns" text={strings('sales_connect_imap')} onPress={connectImap} testID="connectImap" />
        </View>
      </Sheet>
    </>
  );
}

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
  dialog: { width: '85%', maxWidth: 400 },
  choices: { gap: 12, padding: 20 },
  centred: { textAlign: 'center' },
  empty: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: dimension.horizontalDefault },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 12, marginTop: 8 },
});
