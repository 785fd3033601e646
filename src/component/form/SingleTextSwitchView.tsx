import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { AppSwitch } from './AppSwitch';

const { dimension } = ThemeConstants;

interface SingleTextSwitchViewProps {
  text: string;
  description?: string;
  isSwitched?: boolean;
  onValueChange?(isSwitched: boolean): void;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  hideDivider?: boolean;
  testIdPrefix?: string;
}

/** A text with a switch. It moves at once and goes back at the next drawing if its owner doesn't take the change over. */
export function SingleTextSwitchView(props: SingleTextSwitchViewProps) {
  const { text, description, onValueChange, disabled, style, textStyle, hideDivider, testIdPrefix } = props;
  const [held, hold] = useState({ props, isSwitched: !!props.isSwitched });
  if (held.props !== props) hold({ props, isSwitched: !!props.isSwitched });
  const testID = (prefixed: string, plain: string) => (testIdPrefix ? testIdPrefix + prefixed : plain);

  return (
    <>
      <View style={[styles.row, style]}>
        <View style={styles.texts}>
          <AppText kind="detail" tone="brand" testID={testID('SingleTextSwitchText', 'singleTextSwitchText')} style={[styles.text, textStyle]}>
            {text}
          </AppText>
          {!!description && (
            <AppText kind="caption" tone="muted" testID={testID('SwitchTextDescription', 'switchTextDescription')}>
              {description}
            </AppText>
          )}
        </View>
        <AppSwitch
          aria-label={text}
          testID={testID('SingleTextSwitch', 'singleTextSwitch')}
          value={held.isSwitched}
          disabled={disabled}
          onValueChange={(isSwitched) => {
            hold({ props, isSwitched });
            onValueChange?.(isSwitched);
          }}
        />
      </View>
      {!hideDivider && <AppDivider />}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44, paddingVertical: dimension.verticalExtraSmall },
  texts: { width: '85%', paddingRight: dimension.horizontalSmall },
  text: { lineHeight: 20 },
});
