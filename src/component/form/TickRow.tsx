/*
 * Draws a check box that keeps no state of its own: a tap only reports the opposite of `ticked`,
 * and the mark changes once the owner renders the row with the new value.
 */
import { StyleSheet } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { ChoiceMark } from './ChoiceMark';

interface TickRowProps {
  text: string;
  ticked: boolean;
  /**
   * Gets the state that is wanted, not the one shown: a tap on a row with `ticked` true calls it
   * with false.
   */
  onChange(ticked: boolean): void;
  /** A circle in place of the box. */
  round?: boolean;
  disabled?: boolean;
  testID?: string;
}

/** A check box with its text; the whole row can be tapped. */
export function TickRow({ text, ticked, onChange, round, disabled, testID }: TickRowProps) {
  return (
    <Touchable role="checkbox" aria-checked={ticked} disabled={disabled} onPress={() => onChange(!ticked)} style={styles.row} testID={testID}>
      <ChoiceMark shape={round ? 'circle' : 'box'} chosen={ticked} />
      <AppText kind="detail" style={styles.text}>
        {text}
      </AppText>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingVertical: dimension.verticalSmall },
  text: { flex: 1, marginLeft: dimension.horizontalSmall },
});
