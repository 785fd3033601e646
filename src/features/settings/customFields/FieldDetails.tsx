/*
 * Shows the inputs for a field's name, type, mandatory mark and the settings of its type. It keeps
 * no copy of the field: each input sends a function up, and the new field comes back down as a
 * prop. The type decides which further inputs appear, and it can be chosen only while the field
 * has no id. Leaving a text input is reported separately, so that the owner can fit the default
 * value once typing is over.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomFieldDateComponent } from '@/component/customFields/CustomFieldDateComponent';
import { DropdownSelectComponent } from '@/component/customFields/DropdownSelectComponent';
import type { CustomFieldDimension } from '@/component/customFields/data/records';
import { toStoredDate } from '@/component/customFields/data/storedDates';
import type { CustomFieldDimensionErrors } from '@/component/customFields/data/validation';
import { CheckCircle, CheckCircleRow } from '@/component/form/CheckCircle';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { typedRow } from '@/component/form/typedRow';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText } from '@/component/text/AppText';
import { strings, type TextKey } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { nameOfCode } from '../data/codeNames';
import { settingsStyles } from '../settingsStyles';
import { CustomFieldDropDownComponent } from './CustomFieldDropDownComponent';
import { creatableTypes, withFittedDefault, withType } from './fieldDraft';

/**
 * A function and not a finished field, so that the owner can apply it to the newest state. A
 * ready-made field would undo changes made since the last render.
 */
export type FieldChange = (latest: CustomFieldDimension) => CustomFieldDimension;

interface FieldDetailsProps {
  field: CustomFieldDimension;
  errors: CustomFieldDimensionErrors;
  onChange(change: FieldChange): void;
  /**
   * Called when one of the typed inputs loses the focus.
   */
  onInputLeft(): void;
}

/** The first step of the wizard: name, type, and what that type needs to know. */
export function FieldDetails({ field, errors, onChange, onInputLeft }: FieldDetailsProps) {
  const [choosingType, setChoosingType] = useState(false);
  const { fieldType, mandatory } = field;
  // Replaces the named properties only and leaves the rest of the latest field as it is.
  const set = (patch: Partial<CustomFieldDimension>) => onChange((latest) => ({ ...latest, ...patch }));
  const toggleMandatory = () => set({ mandatory: !mandatory });

  // Builds the props that the typed inputs share. They are spread first, so what an input sets
  // after them wins. A missing or null value is shown as empty text, and a number such as 50 as
  // "50".
  const input = (name: 'label' | 'maxLength' | 'decimalPrecision' | 'defaultValue', label: TextKey) => ({
    label: strings(label),
    placeHolder: strings(label),
    value: String(field[name] ?? ''),
    // Stores the text just as typed, for the two numeric settings as well: a length of 20 is kept
    // as "20" and turned into a number only where the default value's input needs its limit.
    onChange: (text: string) => set({ [name]: text }),
    onBlur: onInputLeft,
    ...typedRow,
  });
  // Must be spread after the shared props, or the label would take the place of the "0" as
  // placeholder.
  const digits = { placeHolder: '0', keyboardType: 'number-pad' } as const;
  // Shared by text and number fields, whose inputs add their own limit or keyboard to it.
  const defaultInput = { ...input('defaultValue', 'label_default_value'), testID: 'DefaultValue' };

  // For a text field, a maximum length of "20" stops the default value at 20 characters. An empty
  // length becomes 0 and then undefined, which means no limit, as does a length with an error. New
  // drop-down options and the default fitted to them go up as one change. A date can be cleared
  // only while the field isn't mandatory.
  return (
    <>
      <SelectTextInputView {...input('label', 'label_field_name')} autoCapitalize="sentences" error={errors.FIELD_NAME} testID="FieldName" />
      <SelectTextView
        label={strings('field_type')}
        value={nameOfCode(fieldType)}
        iconName="expand-more"
        disableIcon={!!field.id}
        rightTextStyle={!!field.id && typedRow.inputFieldStyle}
        onClick={field.id ? undefined : () => setChoosingType(true)}
        testIdPrefix="fieldType"
      />
      <CheckCircleRow onPress={toggleMandatory} style={styles.mandatory}>
        <View style={settingsStyles.texts}>
          <AppText kind="detail">{strings('mark_mandatory')}</AppText>
          <AppText kind="caption" tone="secondary">
            {strings('label_info_set_mandatory')}
          </AppText>
        </View>
        <CheckCircle label={strings('mark_mandatory')} checked={!!mandatory} onPress={toggleMandatory} />
      </CheckCircleRow>
      <AppDivider />

      {fieldType === 'TEXT' && (
        <>
          <SelectTextInputView {...input('maxLength', 'label_max_length')} {...digits} error={errors.MAXLENGTH} testID="MaxLength" />
          <SelectTextInputView {...defaultInput} maxLength={errors.MAXLENGTH ? undefined : Number(field.maxLength) || undefined} />
        </>
      )}
      {fieldType === 'NUMBER' && (
        <>
          <SelectTextInputView
            {...input('decimalPrecision', 'label_decimal_precision')}
            {...digits}
            error={errors.DECIMAL_PRECISION}
            testID="DecimalPrecision"
          />
          <SelectTextInputView {...defaultInput} keyboardType="decimal-pad" />
        </>
      )}
      {fieldType === 'DROPDOWN' && (
        <CustomFieldDropDownComponent
          dropdownItemList={field.attributes}
          onClosed={(attributes) => onChange((latest) => withFittedDefault({ ...latest, attributes }))}
        />
      )}
      {fieldType === 'DATE' && (
        <>
          <CustomFieldDateComponent
            date={field.defaultValue}
            onSelectDate={(picked) => set({ defaultValue: toStoredDate(picked) })}
            onClear={mandatory ? undefined : () => set({ defaultValue: '' })}
            testIdPrefix="defaultDate"
          />
          <AppDivider />
        </>
      )}

      <DropdownSelectComponent
        visibility={choosingType}
        title={strings('label_field_type_options')}
        itemList={creatableTypes.map(nameOfCode)}
        selectedItem={nameOfCode(fieldType)}
        onAddClicked={(name) => {
          setChoosingType(false);
          // The picker hands back the displayed name, so the code is found by naming each type
          // again. The names must therefore differ, or the first match would win.
          const picked = creatableTypes.find((type) => nameOfCode(type) === name);
          // Picking the present type again changes nothing, so the settings made for it are kept.
          // A name that matches no type is ignored too.
          if (picked && picked !== fieldType) onChange((latest) => withType(latest, picked));
        }}
        onCancelClicked={() => setChoosingType(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  mandatory: { paddingVertical: dimension.verticalDefault },
});
