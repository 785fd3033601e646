/*
 * Shows a sheet with two ways to get a mailbox, open for as long as the presenter's store says
 * `connecting`. Gmail is linked in place by the presenter, while IMAP closes the offer and goes to
 * a form screen that is given `onRefresh` to report back. Either way can end in `onConnected`.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { WideButton } from '@/component/button/WideButton';
import { Sheet } from '@/component/sheet/Sheet';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useStore } from '@/core/screen/Store';
import type { MailboxPresenter } from './MailboxPresenter';

interface ConnectMailboxProps {
  /**
   * Narrowed to what the sheet uses, so a presenter of any kind of view can be passed.
   */
  presenter: Pick<MailboxPresenter, 'mailbox' | 'closeOffer' | 'linkGmail' | 'loadSetupInfo'>;
  /** For the screen below, which knows the mailbox too. */
  onConnected?(): void;
}

/** The offer to connect a mailbox, where somebody writes a mail without having one. */
export function ConnectMailbox({ presenter, onConnected }: ConnectMailboxProps) {
  const navigation = useNavigation();
  const { connecting } = useStore(presenter.mailbox);
  const connectImap = () => {
    // Nothing else on this path clears `connecting`, so without this the sheet would still be open
    // on the way back from the form.
    presenter.closeOffer();
    const onRefresh = () => {
      // If this fails, the next mail asks again.
      presenter.loadSetupInfo('silent');
      // Runs without waiting for the load above, so the store may not hold the new setup yet.
      onConnected?.();
    };
    navigation.navigate('SetupEmailComponent', { onRefresh });
  };
  return (
    <Sheet visibility={connecting} onClose={presenter.closeOffer} place="centre" label={strings('sales_connect_mail')} style={styles.dialog}>
      <View style={styles.choices}>
        <AppText kind="title" role="heading" style={styles.centred}>
          {strings('sales_connect_mail')}
        </AppText>
        <AppText kind="detail" tone="secondary" style={styles.centred}>
          {strings('sales_connect_mail_msg')}
        </AppText>
        <WideButton outlined icon="mail" text={strings('sales_connect_gmail')} onPress={() => void presenter.linkGmail(onConnected)} testID="connectGmail" />
        <WideButton outlined icon="dns" text={strings('sales_connect_imap')} onPress={connectImap} testID="connectImap" />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  dialog: { width: '85%', maxWidth: 400 },
  choices: { gap: 12, padding: 20 },
  centred: { textAlign: 'center' },
});
