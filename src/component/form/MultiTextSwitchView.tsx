/*
 * Draws two texts with a switch between them, off standing for the left text and on for the right.
 * Both texts and the switch work from the one object that `useSwitchRow` returns, so a tap on a
 * word and a flip of the switch reach the same `onValueChange`.
 */
import { StyleSheet, type TextStyle, View } from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText } from '@/component/text/AppText';
import { dimension } from '@/core/theme/ThemeConstants';
import { AppSwitch } from './AppSwitch';
import { type SwitchRowProps, useSwitchRow } from './useSwitchRow';

interface MultiTextSwitchViewProps extends SwitchRowProps {
  leftText: string;
  rightText: string;
  /** The right-hand choice is taken. */
  isSwitched?: boolean;
  /** Of the switch, in place of the one that `testIdPrefix` gives. */
  testID?: string;
}

/** A switch between two choices. */
export function MultiTextSwitchView(props: MultiTextSwitchViewProps) {
  const { leftText, rightText, style, textStyle, hideDivider, testIdPrefix } = props;
  const toggle = useSwitchRow(props);
  // A prefix of "tax" gives "taxMultiTextSwitch", and its left text "taxMultiTextSwitchLeftText";
  // an empty prefix falls back to the plain name.
  const testID = props.testID ?? (testIdPrefix ? `${testIdPrefix}MultiTextSwitch` : 'multiTextSwitch');

  /** Its words choose it too. */
  const side = (text: string, isRight: boolean, name: string, place?: TextStyle) => {
    // Strict, so a value of false takes the left side, and undefined would take neither.
    const taken = toggle.value === isRight;
    // The taken side has no press handler, so tapping it again reports no change.
    return (
      <AppText
        onPress={taken || toggle.disabled ? undefined : () => toggle.onValueChange(isRight)}
        suppressHighlighting
        kind="detail"
        weight={taken ? 'bold' : 'normal'}
        tone={taken ? 'primary' : 'secondary'}
        style={[styles.text, place, textStyle]}
        testID={testID + name}
      >
        {text}
      </AppText>
    );
  };

  return (
    <>
      <View style={[styles.row, style]}>
        {side(leftText, false, 'LeftText')}
        <AppSwitch aria-label={`${leftText} / ${rightText}`} testID={testID} {...toggle} />
        {side(rightText, true, 'RightText', styles.right)}
      </View>
      {!hideDivider && <AppDivider />}
    </>
  );
}

/**
 * Equal flex on both texts keeps the switch centred, however long either one is.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 44, paddingVertical: dimension.verticalDefault },
  text: { flex: 1 },
  right: { textAlign: 'right' },
});
