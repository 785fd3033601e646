import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { AppFonts, ThemeConstants } from '@/core/theme/ThemeConstants';
import { AppSwitch } from './AppSwitch';

const { colors, dimension, fontSizes } = ThemeConstants;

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
          <Text testID={testID('SingleTextSwitchText', 'singleTextSwitchText')} style={[styles.text, textStyle]}>
            {text}
          </Text>
          {!!description && (
            <Text testID={testID('SwitchTextDescription', 'switchTextDescription')} style={styles.description}>
              {description}
            </Text>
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
  text: { lineHeight: 20, fontSize: fontSizes.small, fontWeight: AppFonts.InterMedium, color: colors.secondaryColor },
  description: { fontSize: fontSizes.mediumSmall, color: colors.grey3 },
});
