/*
 * Lets the user edit the options of a drop-down field in a sheet. The inner editor holds the
 * working list in its own state, and typing, marking, adding and removing each replace that list
 * with a new one. Nothing reaches the caller until the save button hands over the whole list, so
 * closing the sheet reports only that it was closed. Options are addressed by their place in the
 * list, because a new one has no id yet.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import type { CustomFieldAttribute } from '@/component/customFields/data/records';
import { CheckCircle, CheckCircleRow } from '@/component/form/CheckCircle';
import { TextInputView } from '@/component/form/TextInputView';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { Sheet } from '@/component/sheet/Sheet';
import { formStyles } from '@/component/styles/formStyles';
import { AppText, textKinds } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { alert } from '@/platform/alert';
import { settingsStyles } from '../settingsStyles';

interface CustomFieldAttributeProps {
  visibility: boolean;
  /**
   * Undefined, null and an empty list are treated alike: the editor then starts with one blank
   * option.
   */
  documentItemList?: CustomFieldAttribute[] | null;
  onPickerClosed(): void;
  onAddClicked(list: CustomFieldAttribute[]): void;
}

/**
 * The same object stands for each blank row. That works because edits spread an option into a new
 * object; writing into it would change all blank rows at once.
 */
const newOption: CustomFieldAttribute = { value: '', status: 'ACTIVE', defaultOption: false };

/** Edits a copy of a drop-down's options, taken when it opens. */
export function CustomFieldAttributeComponent({ visibility, onPickerClosed, ...editor }: CustomFieldAttributeProps) {
  // The sheet takes 56% of the window's height but never less than the fixed minimum: a window of
  // 1000 gives 560, unless the minimum is larger.
  const { height } = useWindowDimensions();
  return (
    <Sheet
      visibility={visibility}
      onClose={onPickerClosed}
      label={strings('label_drop_down_value')}
      style={{ height: Math.max(height * 0.56, dimension.optionModalHeight) }}
      testID="fieldOptionsOverlay"
    >
      <OptionEditor {...editor} />
    </Sheet>
  );
}

function OptionEditor({ documentItemList, onAddClicked }: Pick<CustomFieldAttributeProps, 'documentItemList' | 'onAddClicked'>) {
  // The given list is read only when the editor mounts. A later change of the prop doesn't reach
  // this state, so it can't overwrite what is being typed.
  const [options, setOptions] = useState(documentItemList?.length ? documentItemList : [newOption]);
  // True after an option was added and false again after a removal. It makes an input that mounts
  // take the focus and lets the list scroll to its end when its content grows.
  const [hasAdded, setHasAdded] = useState(false);
  const page = useRef<ScrollView>(null);

  const type = (place: number, value: string) => setOptions(options.map((option, other) => (other === place ? { ...option, value } : option)));
  // Keeps at most one default, as every other option is cleared in the same pass. With the first
  // marked, a tap on the third leaves only the third marked; a second tap on the third leaves
  // none, which is allowed.
  const toggleDefault = (place: number) => setOptions(options.map((option, other) => ({ ...option, defaultOption: other === place && !option.defaultOption })));
  const add = () => {
    setOptions([...options, newOption]);
    setHasAdded(true);
  };
  // Offered only for an option without an id and while more than one is left, so the list can't
  // become empty here.
  const remove = (place: number) => {
    setOptions(options.filter((_, other) => other !== place));
    // Without this, the change of height that the removal causes would scroll the list to its end,
    // away from the place of the tap.
    setHasAdded(false);
  };
  // A single empty value holds back the whole list: the alert is shown, nothing is handed over and
  // the edits stay as they are.
  const save = () => (options.some(({ value }) => !value) ? alert(strings('cannot_empty', { field: strings('label_value') })) : onAddClicked(options));

  return (
    <>
      <View style={styles.head}>
        <AppText kind="heading" role="heading">
          {strings('label_drop_down_value')}
        </AppText>
        <AppText kind="caption" tone="secondary">
          {strings('mark_default_option')}
        </AppText>
      </View>
      <AppDivider />
      <ScrollView ref={page} onContentSizeChange={() => hasAdded && page.current?.scrollToEnd()} keyboardShouldPersistTaps="handled" style={styles.rows}>
        {options.map(({ id, value, defaultOption }, place) => {
          // Counts from one and also serves as the row's key, so a key belongs to a place and not
          // to an option. After the second of three is removed, the row of place two shows the
          // former third option and the row of place three goes.
          const label = `${strings('label_value')} ${place + 1}`;
          return (
            <View key={label}>
              <View style={styles.line}>
                <CheckCircleRow onPress={() => toggleDefault(place)} testID={`fieldOption_${place + 1}`}>
                  <CheckCircle label={label} checked={!!defaultOption} onPress={() => toggleDefault(place)} />
                  <AppText kind="detail">{label}</AppText>
                </CheckCircleRow>
                <TextInputView
                  value={value}
                  onChange={(text) => type(place, text)}
                  placeholder={label}
                  autoCapitalize="sentences"
                  autoFocus={hasAdded}
                  isSingleLine
                  hideDivider
                  style={styles.input}
                  inputFieldStyle={[textKinds.label, settingsStyles.atRight]}
                  testID={`FieldOption${place + 1}`}
                />
                {/* Records may hold an option that the server knows. */}
                {!id && options.length > 1 && (
                  <IconButton
                    name="close"
                    size={20}
                    label={`${strings('delete')}: ${label}`}
                    onPress={() => remove(place)}
                    style={styles.remove}
                    testID={`removeFieldOption_${place + 1}`}
                  />
                )}
              </View>
              <AppDivider />
            </View>
          );
        })}
        <Touchable onPress={add} style={styles.line} testID="addFieldOption">
          <Icon name="add" color={ApplicationTheme.secondary} />
          <AppText kind="label" tone="brand">
            {strings('label_add_new_option')}
          </AppText>
        </Touchable>
      </ScrollView>
      <View style={formStyles.buttonContainer}>
        <Touchable onPress={save} style={formStyles.saveButtonStyle} testID="saveFieldOptions">
          <AppText style={formStyles.buttonTextStyle}>{strings('save')}</AppText>
        </Touchable>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 2, padding: dimension.verticalDefault },
  rows: { paddingHorizontal: dimension.horizontalDefault },
  line: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalDefault, minHeight: 48 },
  input: { flex: 1, minWidth: 0 },
  /** The cross ends where the texts above it do. */
  remove: { marginRight: -12 },
});
