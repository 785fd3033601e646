/*
 * Collects the servers and the login of an IMAP mailbox and sends them through
 * `SaveEmailPresenter`. One `useForm` holds all values: the rows read and change them, the checks
 * run over them, and the "done" button submits them. The `sameIncoming` tick reaches through all
 * of this, as it hides the outgoing block, silences its checks and makes the incoming server and
 * port go out in both places.
 */
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { TickRow } from '@/component/form/TickRow';
import { required, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { isValidEmail } from '@/core/format/validation';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { SaveEmailPresenter } from '../SaveEmailPresenter';

/**
 * The text fields alone, apart from the two ticks, so that their keys can serve as the names that
 * `row` accepts.
 */
const texts = { email: '', username: '', password: '', incomingServer: '', incomingPort: '', outgoingServer: '', outgoingPort: '' };

/**
 * Refuses an empty text, which `Number` would turn into 0, and one such as "99a", which would
 * become NaN. " 993 " passes, since `Number` ignores the outer spaces too.
 */
const isPort = (text: string) => /^[+-]?(\d+\.?\d*|\.\d+)$/.test(text.trim());

export function SetupEmailComponent({ route }: ScreenProps<'SetupEmailComponent'>) {
  const close = useCloseScreen();
  // `close` is the presenter's view here, its one way to act on the screen.
  const [presenter, work] = usePresenter(SaveEmailPresenter, { close });
  const form = useForm({
    start: { ...texts, sameIncoming: false, allowNonSecure: false },
    faults: 'alert',
    alertTitle: strings('missing_field'),
    checks: {
      // A check gives `false` for a good value and the message for a bad one.
      email: (email) => !isValidEmail(email) && strings('enter_email_msg'),
      username: required(strings('sales_enter_username')),
      password: required(strings('sales_enter_password')),
      incomingServer: required(strings('sales_incoming_server')),
      incomingPort: (port) => !isPort(port) && strings('sales_incoming_port'),
      // With the tick set, the outgoing rows are not on the screen. If their checks still ran, the
      // user would be told of a fault in a field that can't be seen.
      outgoingServer: (server, { sameIncoming }) => !sameIncoming && !server.trim() && strings('sales_outgoing_server'),
      outgoingPort: (port, { sameIncoming }) => !sameIncoming && !isPort(port) && strings('sales_outgoing_port'),
    },
    // What was typed as outgoing before the tick was set stays in the form but isn't sent: with
    // the tick and an incoming port of "993", both `imap_port` and `smtp_port` are the number 993.
    send: ({ email, username, password, sameIncoming, ...values }) =>
      presenter.save(
        (repository) =>
          repository.setupImap({
            type: 'SMTP',
            email,
            username,
            password,
            imap_server: values.incomingServer,
            imap_port: Number(values.incomingPort),
            is_secure_connection: values.allowNonSecure,
            smtp_Server: sameIncoming ? values.incomingServer : values.outgoingServer,
            smtp_port: Number(sameIncoming ? values.incomingPort : values.outgoingPort),
          }),
        route.params?.onRefresh,
      ),
  });
  const { sameIncoming, allowNonSecure } = form.values;
  // Joins a field's form binding with what the text rows have in common. `as const` keeps 'none' a
  // literal type instead of a plain string.
  const row = (name: keyof typeof texts, label: string) =>
    ({
      ...form.field(name),
      label,
      placeHolder: label,
      wide: true,
      isSingleLine: true,
      autoCapitalize: 'none',
      autoCorrect: false,
      wholeTestID: name,
    }) as const;

  return (
    <ScreenFrame title={strings('sales_connect_mail')} work={work} rightButtonTextName={strings('done')} onRightButtonClick={form.submit}>
      <FormScroll form={form}>
        <FormBlock>
          <SelectTextInputView {...row('email', strings('sales_imap_email_address'))} keyboardType="email-address" />
          <SelectTextInputView {...row('username', strings('sales_imap_username'))} />
          <SelectTextInputView {...row('password', strings('Password'))} secureTextEntry />
        </FormBlock>
        <FormBlock title={strings('sales_incoming_mail_imap')}>
          <SelectTextInputView {...row('incomingServer', strings('sales_server'))} />
          <SelectTextInputView {...row('incomingPort', strings('sales_port'))} keyboardType="numeric" />
          <TickRow text={strings('sales_incoming_outgoing_same')} ticked={sameIncoming} onChange={(ticked) => form.change({ sameIncoming: ticked })} />
        </FormBlock>
        {!sameIncoming && (
          <FormBlock title={strings('sales_outgoing_mail_imap')}>
            <SelectTextInputView {...row('outgoingServer', strings('sales_server'))} />
            <SelectTextInputView {...row('outgoingPort', strings('sales_port'))} keyboardType="numeric" />
          </FormBlock>
        )}
        <FormBlock last>
          <TickRow text={strings('sales_allow_non_secure')} ticked={allowNonSecure} onChange={(ticked) => form.change({ allowNonSecure: ticked })} />
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}
