import { StyleSheet, TextInput, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { textKinds, textTones } from '@/component/text/AppText';
import { withPoint } from '@/core/format/decimals';
import { roundQuantity, toAmount } from '@/core/format/quantity';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { useTypedNumber } from './useDecimalText';

/** What a button makes of the number in the box. Nothing leaves it as it is. */
export type StepRule = (quantity: number) => number | undefined;

interface QuantityStepperProps {
  /** A text keeps what is half typed, such as "2.". */
  value: number | string;
  /** What the box holds after a text was typed. Nothing refuses the change. */
  clean(typed: string): string | undefined;
  /** The most decimals that `clean` lets through; the organisation's own number of them without it. */
  places?: number;
  /** The plus button goes no further. */
  most?: number;
  onChange(text: string): void;
  /** In place of one less, down to 0. */
  decrease?: StepRule;
  /** In place of one more, up to `most`. */
  increase?: StepRule;
  /** What is counted, for those who hear the screen. */
  label?: string;
  placeholder?: string;
  testIDs?: typeof usualIDs;
}

const usualIDs = { decrease: 'decrease', quantity: 'quantity', increase: 'increase' };

/** A number between minus and plus. */
export function QuantityStepper({ value, clean, places, most, onChange, decrease, increase, label, placeholder, testIDs = usualIDs }: QuantityStepperProps) {
  const quantity = toAmount(value);
  const within = (next: number) => (next >= 0 && (most === undefined || next < quantity || roundQuantity(next) <= most) ? next : undefined);
  const step = (next?: number) => next !== undefined && onChange(String(roundQuantity(next)));
  const readTyped = useTypedNumber();
  const type = (typed: string) => {
    const text = readTyped(typed, String(value), (meant) => clean(withPoint(meant, String(value))), places);
    if (text !== undefined) onChange(text);
  };
  return (
    <View style={styles.stepper}>
      <IconButton
        {...icon}
        name="remove"
        label={strings('one_less')}
        testID={testIDs.decrease}
        onPress={() => step(decrease ? decrease(quantity) : within(quantity - 1))}
      />
      <TextInput
        testID={testIDs.quantity}
        placeholder={placeholder && withOwnPoint(placeholder)}
        placeholderTextColor={ApplicationTheme.hint}
        aria-label={label ?? strings('quantity')}
        value={withOwnPoint(value)}
        onChangeText={type}
        keyboardType="decimal-pad"
        selectTextOnFocus
        style={[value === '' ? textKinds.body : textKinds.heading, textTones.primary, styles.box]}
      />
      <IconButton
        {...icon}
        name="add"
        label={strings('one_more')}
        testID={testIDs.increase}
        onPress={() => step(increase ? increase(quantity) : within(quantity + 1))}
      />
    </View>
  );
}

const icon = { size: 20, color: ApplicationTheme.secondary };
const styles = StyleSheet.create({
  stepper: {
    flexDirection: 'row',
    width: 148,
    borderWidth: 1,
    borderColor: colors.grey4,
    borderRadius: dimension.border.normal,
    backgroundColor: colors.white,
  },
  box: { flex: 1, minWidth: 0, padding: 0, textAlign: 'center' },
});
