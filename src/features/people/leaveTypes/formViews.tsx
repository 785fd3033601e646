/*
 * Builds the rows from which the leave type's form and the range popup are put together: typed,
 * picked and switched rows, a description box and a choice of label colour. They hold no values of
 * their own; the caller passes the current one in and hears of a change through onChange, onClick
 * or onSelect. Shared row and label styles keep the different kinds in line with each other.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { SelectTextInputView } from '@/component/form/SelectTextInputView';
import { SelectTextView } from '@/component/form/SelectTextView';
import { SingleTextSwitchView } from '@/component/form/SingleTextSwitchView';
import { TextInputView } from '@/component/form/TextInputView';
import { beforeArrows } from '@/component/form/typedRow';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { AppText, textKinds, textTones } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { AppFonts, colors, dimension } from '@/core/theme/ThemeConstants';
import { ELeavesConstants, resolveLeaveTypeLabelColor, type SelectType } from './ELeavesConstants';

// The rows of the leave type's form. `id` is the key of the request that a row fills, and makes its test ids.

interface InputField {
  id: string;
  label: string;
  placeholder: string;
  value: string;
  onChange(text: string): void;
  keyboardType?: 'default' | 'decimal-pad' | 'number-pad';
  readOnly?: boolean;
  /** There, no arrows of picked rows stand above and below. */
  inPopup?: boolean;
}

/**
 * Turns yosRange into YosRange for the test id and leaves the other letters as they are; an empty
 * id stays empty.
 */
const capitalised = (id: string) => id.charAt(0).toUpperCase() + id.slice(1);

/**
 * `wide` also decides the capitals: a wide field starts words with a capital, a narrow one leaves
 * the text as typed. Outside a popup the field takes beforeArrows to line up with the picked rows;
 * in a popup that expression is false and adds no style.
 */
export const leaveTypeInputField = ({ id, placeholder, readOnly, inPopup, ...field }: InputField, wide = false) => (
  <SelectTextInputView
    {...field}
    placeHolder={placeholder}
    editable={!readOnly}
    wide={wide}
    autoCapitalize={wide ? 'words' : 'none'}
    isSingleLine
    style={styles.row}
    inputLabelStyle={labelStyle}
    inputFieldStyle={!inPopup && beforeArrows.inputFieldStyle}
    testID={capitalised(id)}
  />
);

export const yOSInputField = (field: InputField) => <View style={styles.inPopup}>{leaveTypeInputField({ ...field, inPopup: true })}</View>;

interface SelectField {
  id: string;
  label: string;
  value: string;
  kind: SelectType;
  onClick(kind: SelectType): void;
  disabled?: boolean;
}

/**
 * One handler can serve several rows, because onClick hands back the row's kind. A disabled row
 * gets disableIcon together with beforeArrows, the style that typed rows use among the picked
 * ones.
 */
export const leaveTypeSelectField = ({ id, kind, onClick, ...row }: SelectField) => (
  <SelectTextView
    {...row}
    onClick={() => onClick(kind)}
    iconName="expand-more"
    disableIcon={row.disabled}
    style={styles.row}
    leftTextStyle={labelStyle}
    rightTextStyle={row.disabled && beforeArrows.inputFieldStyle}
    testIdPrefix={id}
  />
);

interface SwitchField {
  id: string;
  text: string;
  value?: boolean | null;
  onChange(on: boolean): void;
  hideDivider?: boolean;
  disabled?: boolean;
}

/**
 * A value that has never been set, null or undefined, shows as off.
 */
export const leaveTypeSwitchView = ({ id, value, onChange, ...row }: SwitchField) => (
  <SingleTextSwitchView {...row} isSwitched={!!value} onValueChange={onChange} style={styles.row} textStyle={labelStyle} testIdPrefix={id} />
);

export const leaveTypeMultiLineInput = (placeholder: string, value: string | null | undefined, onChange: (text: string) => void) => (
  <TextInputView
    placeholder={placeholder}
    value={value}
    onChange={onChange}
    numberOfLines={4}
    autoCapitalize="sentences"
    hideDivider
    inputFieldStyle={textKinds.detail}
    testID="LeaveDescription"
  />
);

/**
 * Returns a component instead of the row itself, because LabelColors uses a hook: called as a
 * plain function like the others, it would run that hook inside the caller.
 */
export const ltLabelColorSelectionView = (chosen: string | null | undefined, onSelect: (colorName: string) => void) => (
  <LabelColors chosen={chosen} onSelect={onSelect} />
);

function LabelColors({ chosen, onSelect }: { chosen?: string | null; onSelect(colorName: string): void }) {
  // Swatches shrink with the window but don't grow beyond the avatar size. At a width of 390 a
  // thirteenth is 30, and if that is below the limit, the tick inside measures 24.
  const side = Math.min(useWindowDimensions().width / 13, dimension.avatar);
  return (
    <>
      <View style={[styles.row, styles.colours]} role="radiogroup" aria-label={strings('el_label_color')}>
        <AppText kind="detail" style={styles.colourLabel}>
          {strings('el_label_color')}
        </AppText>
        {ELeavesConstants.LabelColor.map((name) => (
          <Touchable
            key={name}
            role="radio"
            aria-checked={name === chosen}
            aria-label={strings(`el_color_${name}`)}
            onPress={() => onSelect(name)}
            style={styles.swatchArea}
            testID={`labelColor_${name}`}
          >
            <View style={[styles.swatch, { width: side, height: side, backgroundColor: resolveLeaveTypeLabelColor(name) }]}>
              {name === chosen && <Icon name="check-circle-outline" size={side * 0.8} color={name === 'yellow' ? colors.black : colors.white} />}
            </View>
          </Touchable>
        ))}
      </View>
      <AppDivider />
    </>
  );
}

/**
 * labelStyle below reads styles while the module loads, so it must stay after this call. The row
 * functions above read both only when they are called, which is why they may stand before them.
 */
const styles = StyleSheet.create({
  row: { minHeight: 52 },
  label: { fontWeight: AppFonts.InterMedium },
  inPopup: { paddingHorizontal: dimension.horizontalDefault },
  colours: { flexDirection: 'row', alignItems: 'center' },
  colourLabel: { flex: 1 },
  swatchArea: { paddingVertical: dimension.verticalDefault, paddingLeft: dimension.horizontalSmall },
  swatch: { alignItems: 'center', justifyContent: 'center', borderRadius: dimension.border.small },
});

/** Typed, picked and switched rows stand among each other here, so their labels look alike. */
const labelStyle = [textKinds.detail, textTones.primary, styles.label];
