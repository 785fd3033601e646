/*
 * Draws one form whose fields, checks and request depend on the kind of writing the route asks
 * for. modeOf turns the route's params into that kind, a title, first values and a function that
 * builds the request. The draft in the form is the shared state: the chip field, the text fields,
 * the editor and the pickers write into it, and the checks read it. The done button submits the
 * form, and the presenter then gets the request made from the draft together with the route's
 * onRefresh.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { TextInputView } from '@/component/form/TextInputView';
import { type Form, useForm } from '@/component/form/useForm';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { DatePicker } from '@/component/picker/DatePicker';
import { RichTextEditor } from '@/component/richText/RichTextEditor';
import { AppText } from '@/component/text/AppText';
import { combineDateTime, getDefaultMinDate, getDisplayDate, getDisplayTime, getTodayDate, stringToDate } from '@/core/format/dates';
import { getHtmlTagRemoved } from '@/core/format/text';
import { isValidEmail } from '@/core/format/validation';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { SaveEmailPresenter } from '../SaveEmailPresenter';
import { addressesIn } from './addresses';
import { EmailChipInput } from './EmailChipInput';
import { type Draft, modeOf, recipientsOf } from './modes';

/** Writes a mail, a reply or a forward, logs a mail, or comments on a logged one. */
export function NewEmailComponent({ route }: ScreenProps<'NewEmailComponent'>) {
  const { kind, title, start, request } = modeOf(route.params);
  const close = useCloseScreen();
  const [presenter, work] = usePresenter(SaveEmailPresenter, { close });
  const form = useForm<Draft>({
    // The mode's own values come last and win over the empty ones, so a reply starts with its
    // recipients and subject. No mode sets `at`, which therefore starts as the present moment.
    start: () => ({ contacted: '', recipients: [], typed: '', subject: '', body: '', at: new Date(), ...start }),
    faults: 'alert',
    alertTitle: strings('missing_field'),
    checks: {
      // A check gives false when its field is in order and a message when it isn't. Asking for the
      // kind first keeps a field that isn't shown from holding the form back.
      contacted: (address) => kind === 'log' && !isValidEmail(address) && strings('enter_email_msg'),
      recipients: (_, draft) => kind === 'mail' && !recipientsOf(draft).length && strings('sales_enter_to_email'),
      // Catches leftover text that recipientsOf would drop in silence: with one chip and `bob, `
      // typed, the check above passes, yet bob would get nothing. The message quotes the text as
      // `bob`, without the comma and space at its end.
      typed: (text) => kind === 'mail' && !!text.trim() && !addressesIn(text).length && strings('sales_no_address', { text: text.replace(/[,\s]+$/, '') }),
      subject: (subject) => kind === 'mail' && !subject && strings('sales_enter_email_subject'),
      // For a mail or a log the tags are removed first, so that markup around mere spaces, such as
      // `<p> </p>`, counts as empty.
      body: (body) => (kind === 'comment' ? !body && strings('sales_enter_comment') : !getHtmlTagRemoved(body).trim() && strings('sales_enter_email_content')),
    },
    send: (draft) => presenter.save(request(draft), route.params.onRefresh),
  });
  const save = () => {
    // Takes the focus from the field, which makes the chip field end its entry. The submit doesn't
    // depend on that, because the typed text is in the draft already.
    Keyboard.dismiss();
    void form.submit();
  };

  return (
    <ScreenFrame title={title} work={work} rightButtonTextName={strings('done')} onRightButtonClick={save}>
      <FormScroll form={form}>
        <FormBlock last>
          {kind === 'mail' && (
            <>
              <EmailChipInput
                entries={form.values.recipients}
                delimiters={[',']}
                placeholder={strings('sales_to_emails')}
                onSubmit={(recipients) => form.change({ recipients })}
                onTyped={(typed) => form.change({ typed })}
              />
              <AppDivider />
              <TextInputView {...form.field('subject')} placeholder={strings('sales_email_subject')} isSingleLine wholeTestID="emailSubject" />
            </>
          )}
          {kind === 'log' && <LogFields form={form} />}
          <View style={styles.body}>
            <RichTextEditor
              content={form.values.body}
              placeholder={strings(kind === 'comment' ? 'sales_enter_comment' : 'sales_mail_body_placeholder')}
              onChange={(body) => form.change({ body })}
            />
          </View>
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}

/**
 * Keeps only which picker is open, if any. Day and time share the draft's one `at`, so changing
 * either must leave the other as it was.
 */
function LogFields({ form }: { form: Form<Draft> }) {
  const [picking, pick] = useState<'date' | 'time'>();
  const { at } = form.values;
  return (
    <>
      <TextInputView
        {...form.field('contacted')}
        placeholder={strings('sales_contacted')}
        keyboardType="email-address"
        autoCapitalize="none"
        isSingleLine
        wholeTestID="emailContacted"
      />
      <View style={styles.when}>
        <Touchable onPress={() => pick('date')} style={styles.half} testID="emailDate">
          <AppText>{`${strings('Date')}: ${getDisplayDate(at)}`}</AppText>
        </Touchable>
        <Touchable onPress={() => pick('time')} style={styles.half} testID="emailTime">
          <AppText>{`${strings('sales_email_time')}: ${getDisplayTime(at)}`}</AppText>
        </Touchable>
      </View>
      <AppDivider />
      {picking && (
        <DatePicker
          mode={picking}
          date={at}
          {...(picking === 'date' && { minDate: getDefaultMinDate(), maxDate: getTodayDate() })}
          onConfirm={(picked) => {
            pick(undefined);
            // A picked day is joined with the time `at` held before: 30-12-2025 picked at 20:00
            // gives 30-12-2025, 20:00. The time picker started from `at`, so its answer is taken
            // whole.
            form.change({ at: picking === 'date' ? stringToDate(combineDateTime(picked, new Date(at))) : picked });
          }}
          onCancel={() => pick(undefined)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  body: { marginTop: 16 },
  /** On the narrowest phones one stands below the other. */
  when: { flexDirection: 'row', flexWrap: 'wrap', columnGap: dimension.horizontalDefault },
  half: { flexGrow: 1, minHeight: 48, justifyContent: 'center' },
});
