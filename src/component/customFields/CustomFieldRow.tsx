/*
 * Draws one custom field of a form as an editable row. A table keyed by layout and field type
 * picks the component, and the typed rows, the option rows and the date row share one way of
 * working out the label, the required mark and whether a value can be cleared. Values come in by
 * props and changes go out through callbacks that carry the field's code, so the rows hold no
 * value themselves. Option rows don't change a value when pressed: they ask the owner to open the
 * options, and draw the choice once it comes back as `value`.
 */
import { type ComponentType, memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { RequiredMark } from '@/component/form/RequiredMark';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { TextInputView } from '@/component/form/TextInputView';
import { beforeArrows } from '@/component/form/typedRow';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { CustomFieldDateComponent } from './CustomFieldDateComponent';
import { getShownLabel } from './data/inputs';
import type { CustomFieldDimensionFieldType, CustomFieldInput, CustomFieldIntegrationLayoutType } from './data/records';
import { toStoredDate } from './data/storedDates';

/**
 * What a row gets from `CustomFieldRow`. The callbacks are already bound to the field's code, so a
 * row reports the bare value.
 */
interface RowProps {
  input: CustomFieldInput;
  disabled?: boolean;
  onChange(value: string): void;
  onOpenOptions(): void;
}

/**
 * `TEXT` has to be there, since the lookup falls back on it. The other types may be absent from a
 * layout.
 */
type Rows = Partial<Record<CustomFieldDimensionFieldType, ComponentType<RowProps>>> & { TEXT: ComponentType<RowProps> };

/** A type without a row of its own is typed like a text. */
const rows: Record<CustomFieldIntegrationLayoutType, Rows> = {
  SAME_LINE: { TEXT: InputBesideLabel, DATE: DateRow, DROPDOWN: OptionBesideLabel },
  NEXT_LINE: { TEXT: InputBelowLabel, DATE: DateRow, DROPDOWN: OptionBelowLabel, USER: OptionBelowLabel },
};

/**
 * The callbacks take the code, so that an owner can pass the same two functions to all its rows. A
 * function made anew on each drawing would defeat `memo`.
 */
interface CustomFieldRowProps extends Pick<CustomFieldInput, 'code' | 'label' | 'value' | 'fieldType' | 'maxLength' | 'mandatory'> {
  layoutType?: CustomFieldIntegrationLayoutType;
  disabled?: boolean;
  onChange(code: string, value: string): void;
  onOpenOptions(code: string): void;
}

/** The input of one custom field, with a line below it. It takes plain values, so that a key draws only the row that it was typed in. */
export const CustomFieldRow = memo(function CustomFieldRow({ layoutType = 'SAME_LINE', disabled, onChange, onOpenOptions, ...input }: CustomFieldRowProps) {
  // A `USER` field has no entry under `SAME_LINE`, so it is typed as text there, while under
  // `NEXT_LINE` it opens options. The components are module constants: the same type and layout
  // give the same component on each drawing, and the input isn't mounted anew while someone types.
  const Row = rows[layoutType][input.fieldType ?? 'TEXT'] ?? rows[layoutType].TEXT;
  return <Row input={input} disabled={disabled} onChange={(value) => onChange(input.code, value)} onOpenOptions={() => onOpenOptions(input.code)} />;
});

function getInputProps({ input, disabled, onChange }: RowProps) {
  const isNumber = input.fieldType === 'NUMBER';
  // '20' gives a limit of 20. An absent value becomes NaN, and null or an empty text 0; neither is
  // above 0, so the input then has no limit.
  const maxLength = Number(input.maxLength);
  return {
    label: getShownLabel(input),
    value: String(input.value ?? ''),
    onChange,
    placeholder: isNumber ? '0.00' : strings('type_a_text'),
    keyboardType: isNumber ? 'decimal-pad' : 'default',
    maxLength: maxLength > 0 ? maxLength : undefined,
    isSingleLine: isNumber,
    editable: !disabled,
    testID: input.code,
  } as const;
}

/**
 * The mark goes away with `disabled`, as nobody can fill in the field then.
 */
const isRequired = ({ input, disabled }: RowProps) => !!input.mandatory && !disabled;

/** What was picked in an optional field can be taken back. */
const clearOf = ({ input, disabled, onChange }: RowProps) => (input.value && !input.mandatory && !disabled ? () => onChange('') : undefined);

/**
 * `SelectTextInputView` spells its prop `placeHolder`, so the placeholder is taken out of the
 * shared props and passed by that name.
 */
function InputBesideLabel(row: RowProps) {
  const { placeholder, ...field } = getInputProps(row);
  // Where nothing can be changed, there are no arrows.
  return <SelectTextInputView {...field} {...(!row.disabled && beforeArrows)} placeHolder={placeholder} required={isRequired(row)} />;
}

function InputBelowLabel(row: RowProps) {
  return (
    <>
      <LabelLine {...row} />
      <TextInputView {...getInputProps(row)} autoCorrect={false} />
    </>
  );
}

function OptionBesideLabel(row: RowProps) {
  const { input, disabled, onOpenOptions } = row;
  return (
    <SelectTextView
      label={getShownLabel(input)}
      required={isRequired(row)}
      value={input.value}
      onClick={onOpenOptions}
      disabled={disabled}
      disableIcon={disabled}
      onClear={clearOf(row)}
      testIdPrefix={input.code}
    />
  );
}

/**
 * The clear button stands beside the touchable, not in it, so that pressing it doesn't open the
 * options as well. It also takes the arrow's place: an optional field holding 'Wales' shows the
 * cross, an empty or mandatory one the arrow, and a disabled one neither.
 */
function OptionBelowLabel(row: RowProps) {
  const { input, disabled, onOpenOptions } = row;
  const clear = clearOf(row);
  return (
    <>
      <View style={styles.optionRow}>
        <Touchable onPress={onOpenOptions} disabled={disabled} style={styles.option} testID={`${input.code}SelectTextAction`}>
          <LabelLine {...row} />
          <View style={styles.optionLine}>
            <AppText style={styles.option} testID={`${input.code}SelectTextValueText`}>
              {input.value}
            </AppText>
            {!disabled && !clear && <Icon name="chevron-right" />}
          </View>
        </Touchable>
        {clear && (
          <IconButton
            name="close"
            color={ApplicationTheme.grey}
            label={`${getShownLabel(input)}: ${strings('clear')}`}
            onPress={clear}
            style={styles.clear}
            testID={`${input.code}SelectTextClear`}
          />
        )}
      </View>
      <AppDivider />
    </>
  );
}

/**
 * Serves both layouts. A picked date is turned into its stored text before it is reported, whereas
 * clearing reports an empty text without that conversion.
 */
function DateRow(row: RowProps) {
  const { input, disabled, onChange } = row;
  return (
    <>
      <CustomFieldDateComponent
        date={input.value}
        label={getShownLabel(input)}
        required={isRequired(row)}
        disabled={disabled}
        onSelectDate={(picked) => onChange(toStoredDate(picked))}
        onClear={clearOf(row)}
        testIdPrefix={input.code}
      />
      <AppDivider />
    </>
  );
}

/**
 * Takes the whole row, not just the label, because the mark depends on `disabled` too.
 */
function LabelLine(row: RowProps) {
  return (
    <AppText kind="detail" tone="secondary" style={styles.labelLine}>
      {getShownLabel(row.input)}
      {isRequired(row) && <RequiredMark />}
    </AppText>
  );
}

/**
 * `option` is used twice: it lets the touchable fill the row up to the cross, and the value fill
 * its line, which pushes the arrow to the end. The minimum height of `optionLine` keeps an empty
 * value from flattening the row.
 */
const styles = StyleSheet.create({
  /** As in the rows that open a choice, among which these stand. */
  labelLine: { marginTop: dimension.verticalDefault, marginBottom: -dimension.verticalExtraSmall },
  optionRow: { flexDirection: 'row', alignItems: 'flex-end' },
  clear: { marginRight: -10 },
  optionLine: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  option: { flex: 1 },
});
