import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppText } from '@/component/text/AppText';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { AppSwitch } from './AppSwitch';

interface MultiTextSwitchViewProps {
  leftText: string;
  rightText: string;
  /** The right-hand choice is taken. */
  isSwitched?: boolean;
  onValueChange?(isSwitched: boolean): void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  hideDivider?: boolean;
  testIdPrefix?: string;
}

/** A switch between two choices. It moves at once and goes back at the next drawing if its owner doesn't take the change over. */
export function MultiTextSwitchView(props: MultiTextSwitchViewProps) {
  const { leftText, rightText, onValueChange, disabled, style, textStyle, hideDivider, testIdPrefix } = props;
  const [held, hold] = useState({ props, isSwitched: !!props.isSwitched });
  if (held.props !== props) hold({ props, isSwitched: !!props.isSwitched });
  const testID = testIdPrefix ? `${testIdPrefix}MultiTextSwitch` : 'multiTextSwitch';

  const side = (text: string, taken: boolean, name: string, place?: TextStyle) => (
    <AppText
      kind="detail"
      weight={taken ? 'bold' : 'normal'}
      tone={taken ? 'primary' : 'secondary'}
      style={[styles.text, place, textStyle]}
      testID={testID + name}
    >
      {text}
    </AppText>
  );

  return (
    <>
      <View style={[styles.row, style]}>
        {side(leftText, !held.isSwitched, 'LeftText')}
        <AppSwitch
          aria-label={`${leftText} / ${rightText}`}
          testID={testID}
          value={held.isSwitched}
          disabled={disabled}
          onValueChange={(isSwitched) => {
            hold({ props, isSwitched });
            onValueChange?.(isSwitched);
          }}
        />
        {side(rightText, held.isSwitched, 'RightText', styles.right)}
      </View>
      {!hideDivider && <AppDivider />}
    </>
  );
}

const { dimension } = ThemeConstants;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 44, paddingVertical: dimension.verticalDefault },
  text: { flex: 1 },
  right: { textAlign: 'right' },
});
