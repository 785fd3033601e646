/*
 * Shows the parts of a number format as a form, with a preview that is worked out again from the
 * form's values at each render. The route's `editItem` decides the mode: without one the user
 * composes a new format, with one the parts are locked and saving sends only which format is
 * meant. Saving runs from the form through the presenter to `onSaved`, which refreshes the
 * opener's list and closes the screen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FormScroll } from '@/component/form/FormScroll';
import { SelectTextView } from '@/component/form/SelectTextView';
import { TextInputView, type TextInputViewProps } from '@/component/form/TextInputView';
import { TickRow } from '@/component/form/TickRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { sequenceKind } from '../data/sequenceFormats';
import { CustomSequenceFormatPresenter } from './CustomSequenceFormatPresenter';
import { bodyOf, digitsAfter, formOf, previewOf, separators } from './formatForm';

/**
 * The two form fields that are filled from one shared sheet.
 */
type Separator = 'prefixSeparator' | 'suffixSeparator';

/** Makes a number format, or shows a stored one and makes it the default. */
export function CustomNumberFormatScreen({ route }: ScreenProps<'CustomNumberFormatScreen'>) {
  const { module, editItem, updateNumberFormat } = route.params;
  const close = useCloseScreen();
  // Holds which separator is being chosen; undefined means that the sheet is hidden.
  const [choosing, choose] = useState<Separator>();
  const [presenter, work] = usePresenter(CustomSequenceFormatPresenter, {
    onSaved() {
      // The opener passed this callback in the route, so its list of formats is loaded again as
      // this screen goes away.
      updateNumberFormat();
      close();
    },
  });
  const form = useForm({
    start: () => formOf(editItem),
    // A new format sends all its values through `bodyOf`. A stored one sends just its kind and id,
    // so no value of the form reaches the server on that path.
    send: (values) =>
      editItem ? presenter.updateSequenceFormat({ ...sequenceKind(module), sequenceId: editItem.id }) : presenter.saveSequenceFormat(bodyOf(module, values)),
  });
  const { values } = form;
  const editable = !editItem;

  // The field's own props are spread last so that they win over the defaults, as the digits do
  // with their placeholder '000'.
  const input = (label: string, field: TextInputViewProps) => (
    <View style={styles.input}>
      <AppText kind="detail" tone="secondary">
        {label}
      </AppText>
      <TextInputView label={label} placeholder={label} isSingleLine autoCorrect={false} editable={editable} {...field} />
    </View>
  );
  const separator = (name: Separator) => (
    <SelectTextView label={strings('number_format_separator')} value={values[name]} onClick={() => choose(name)} disabled={!editable} testIdPrefix={name} />
  );

  return (
    <ScreenFrame title={strings('number_format_title')} work={work} rightButtonTextName={strings('save')} onRightButtonClick={form.submit}>
      <FormScroll form={form} style={styles.page}>
        <AppText kind="detail" tone="secondary">
          {strings('number_format_preview')}
        </AppText>
        <AppText kind="display" style={styles.preview} testID="numberFormatPreview">
          {previewOf(values)}
        </AppText>
        {input(strings('prefix'), { ...form.field('prefix'), testID: 'Prefix' })}
        {separator('prefixSeparator')}
        {input(strings('number_format_digits'), {
          value: values.digits,
          // The typed text doesn't go into the form as it is: `digitsAfter` makes the new digits
          // from it and from those the form held before.
          onChange: (typed) => form.change(({ digits }) => ({ digits: digitsAfter(typed, digits) })),
          placeholder: '000',
          keyboardType: 'numeric',
          testID: 'Digits',
        })}
        {separator('suffixSeparator')}
        {input(strings('suffix'), { ...form.field('suffix'), testID: 'Suffix' })}
        <View style={styles.input}>
          <TickRow round text={strings('number_format_default')} ticked={values.isDefault} onChange={(isDefault) => form.change({ isDefault })} />
        </View>
      </FormScroll>
      <BottomActionView
        visibility={!!choosing}
        title={strings('actions')}
        dataSource={separators.map((name) => ({ name, isSelected: !!choosing && values[choosing] === name }))}
        onItemClicked={({ name }) => {
          // The computed key sends the choice to the right field: while `choosing` is
          // 'suffixSeparator', a tapped row changes that one and leaves the prefix's separator
          // alone. The check is needed because `choosing` can be undefined.
          if (choosing) form.change({ [choosing]: name });
          choose(undefined);
        }}
        onPickerClosed={() => choose(undefined)}
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  page: { padding: dimension.horizontalDefault },
  preview: {
    marginTop: dimension.verticalSmall,
    padding: dimension.verticalMedium,
    borderRadius: dimension.border.normal,
    overflow: 'hidden',
    backgroundColor: colors.background,
    textAlign: 'center',
  },
  input: { marginTop: dimension.verticalLarge },
});
