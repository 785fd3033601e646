/*
 * Lets the user correct the name, email, phone and address that arrive with the route and saves
 * them as a contact. The presenter starts loading the contact table when the screen opens, because
 * saving needs its column ids. Submitting checks the values and passes them to `saveContact`;
 * success runs `onSaved`, which informs the opener and closes the screen.
 */
import { StyleSheet, View } from 'react-native';
import { Caption } from '@/component/form/Caption';
import { FormScroll } from '@/component/form/FormScroll';
import { TextInputView, type TextInputViewProps } from '@/component/form/TextInputView';
import { required, useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { isNotEmptyWithTrim } from '@/core/format/text';
import { isValidEmail } from '@/core/format/validation';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { AddContactPresenter, type CardValues } from './AddContactPresenter';

/** What was read from a business card, to be checked and saved. */
export function AddContactScreen({ route }: ScreenProps<'AddContactScreen'>) {
  // `data` only fills the form at the start; later edits live in the form.
  const { data, contactCallback } = route.params;
  const close = useCloseScreen();
  // The opener's callback is optional and runs before the screen closes. A failed save doesn't
  // come here, so the screen stays open with what was typed.
  const onSaved = () => {
    contactCallback?.();
    close();
  };
  const [presenter, work] = usePresenter(AddContactPresenter, { onSaved }, (opened) => opened.getContactTableInfo());
  const form = useForm<CardValues>({
    start: { name: data.name, email: data.email, phone: data.phone, address: data.address },
    checks: {
      name: required(strings('contact_name_error')),
      // The email may be left blank, as only a text that isn't blank is tested for its form. A
      // false result means no fault, a text is the message to show.
      email: (email) => isNotEmptyWithTrim(email) && !isValidEmail(email) && strings('msg_valid_email'),
    },
    faults: 'first',
    // The values go on untrimmed; the presenter trims them when it builds the cells.
    send: (values) => presenter.saveContact(values),
  });

  return (
    <ScreenFrame title={strings('create_contact')} work={work} loading={work.refreshing} rightButtonTextName={strings('save')} onRightButtonClick={form.submit}>
      <FormScroll form={form} style={styles.page}>
        <Field {...form.field('name')} label={strings('contact_name')} isSingleLine autoCapitalize="words" testID="Name" />
        <Field {...form.field('email')} label={strings('email')} isSingleLine keyboardType="email-address" autoCorrect={false} testID="Email" />
        <Field {...form.field('phone')} label={strings('phone')} isSingleLine keyboardType="phone-pad" testID="Phone" />
        <Field
          {...form.field('address')}
          label={strings('address')}
          placeholder={strings('type_here')}
          numberOfLines={6}
          autoCapitalize="sentences"
          testID="Address"
        />
      </FormScroll>
    </ScreenFrame>
  );
}

/**
 * Puts a caption above an input and passes all its props on. It is declared outside the screen so
 * that it stays the same component between renders; created inside, it would be mounted anew on
 * each render and the input would lose its focus while typing.
 */
function Field(field: TextInputViewProps & { label: string }) {
  return (
    <View style={styles.field}>
      <Caption text={field.label} shown />
      <TextInputView {...field} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { padding: dimension.horizontalDefault },
  field: { marginBottom: dimension.verticalDefault },
});
