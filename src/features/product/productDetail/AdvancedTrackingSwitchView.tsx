/*
 * Draws the switch for stock tracking, the choice between its two kinds and the way on to the
 * tracked entries. It holds no state: each tap passes a kind to `onDataChanged`, and the display
 * changes when the owner hands back a new `advancedTracking`. Once the kind is fixed, the controls
 * are locked and the label of the switch becomes a button to the entries instead.
 */
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { AppSwitch } from '@/component/form/AppSwitch';
import { SelectTextView } from '@/component/form/SelectTextView';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { type AdvancedTrackingType, isValidTrackingType } from '../data/tracking';

/**
 * The owner holds the value, so a change that it doesn't pass back leaves the switch and the radio
 * buttons as they were.
 */
interface AdvancedTrackingSwitchViewProps {
  advancedTracking: AdvancedTrackingType;
  /**
   * Decides what stands below the kinds while tracking is on: a note that entries can be added
   * later for a new product, or the link to them for a stored one.
   */
  isNewProduct: boolean;
  isViewMode: boolean;
  /** The kind is stored with the product, and stays. */
  isAdvancedTrackingDisable: boolean;
  /**
   * Receives NONE when tracking is switched off, and BATCH when it is switched on, as one kind has
   * to be chosen from the start. The radio buttons then send their own kind.
   */
  onDataChanged(kind: AdvancedTrackingType): void;
  /**
   * Reached from the link while tracking is on and the product is stored, and from the label of
   * the switch when the kind is fixed. View mode blocks neither.
   */
  goToTrackingCallback(): void;
}

/**
 * The order here is the order on the screen. `as const` keeps the exact strings, so that a kind
 * fits `onDataChanged` and a label stays a known text key.
 */
const kinds = [
  { kind: 'BATCH', label: 'batch_number' },
  { kind: 'SERIAL', label: 'serial_number' },
] as const;

/** Whether the stock is tracked by batches or by serial numbers, and the way to these. */
export function AdvancedTrackingSwitchView(props: AdvancedTrackingSwitchViewProps) {
  const { advancedTracking, isNewProduct, isViewMode, isAdvancedTrackingDisable: fixed, onDataChanged, goToTrackingCallback } = props;
  // One value drives both the switch and the rows below it, so the radio buttons can't stand under
  // a switch that is off.
  const isOn = isValidTrackingType(advancedTracking);
  // Only a fixed kind greys the texts; view mode locks the controls but leaves their colours.
  const tone = fixed ? 'secondary' : 'primary';
  const label = strings('enable_advanced_tracking');
  return (
    <>
      <View style={styles.line}>
        <Touchable role={fixed ? 'button' : 'none'} disabled={!fixed} onPress={goToTrackingCallback} style={styles.part}>
          <AppText kind="detail" tone={tone}>
            {label}
          </AppText>
        </Touchable>
        <AppSwitch
          aria-label={label}
          value={isOn}
          disabled={isViewMode || fixed}
          onValueChange={(on) => onDataChanged(on ? 'BATCH' : 'NONE')}
          testID="productTrackingSwitch"
        />
      </View>
      {isOn && (
        <View role="radiogroup" style={styles.line}>
          {kinds.map(({ kind, label: name }) => (
            <Touchable
              key={kind}
              role="radio"
              aria-checked={kind === advancedTracking}
              disabled={isViewMode || fixed}
              onPress={() => onDataChanged(kind)}
              style={styles.part}
              testID={`productTracking${kind}`}
            >
              <Icon
                name={kind === advancedTracking ? 'check-circle' : 'radio-button-unchecked'}
                color={fixed ? ApplicationTheme.textSecondary : colors.buttonColor}
              />
              <AppText kind="detail" tone={tone} numberOfLines={2} style={styles.name}>
                {strings(name)}
              </AppText>
            </Touchable>
          ))}
        </View>
      )}
      {isOn && isNewProduct && (
        <AppText kind="caption" tone="secondary" style={styles.note}>
          {strings('label_add_batch_or_serial_later')}
        </AppText>
      )}
      {isOn && !isNewProduct && (
        <SelectTextView
          label={strings('go_to_tracking')}
          onClick={goToTrackingCallback}
          iconColor={ApplicationTheme.secondary}
          hideDivider
          testIdPrefix="goToTracking"
        />
      )}
      <AppDivider />
    </>
  );
}

/**
 * `part` takes an equal share of the line, so the two kinds stand side by side at the same width,
 * and `name` lets a long label wrap within its share.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  part: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 48 },
  name: { flex: 1 },
  note: { paddingBottom: dimension.verticalDefault },
});
