/*
 * Draws a text, an optional description beneath it and a switch beside them, with a divider below
 * unless that is hidden. `useSwitchRow` gets the props whole and supplies what the switch needs;
 * the component itself takes just what it draws.
 */
import { StyleSheet, View } from 'react-native';
import { AppDivider } from '@/component/frame/AppDivider';
import { dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';
import { AppSwitch } from './AppSwitch';
import { type SwitchRowProps, useSwitchRow } from './useSwitchRow';

interface SingleTextSwitchViewProps extends SwitchRowProps {
  text: string;
  description?: string;
}

/** A text with a switch. */
export function SingleTextSwitchView(props: SingleTextSwitchViewProps) {
  const { text, description, style, textStyle, hideDivider, testIdPrefix } = props;
  // Spread last onto the switch, so what it holds wins over the `aria-label` and `testID` given
  // there.
  const toggle = useSwitchRow(props);
  // Both spellings are passed because the capital depends on the prefix: `tax` gives
  // `taxSingleTextSwitch`, no prefix or an empty one gives `singleTextSwitch`.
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
        <AppSwitch aria-label={text} testID={testID('SingleTextSwitch', 'singleTextSwitch')} {...toggle} />
      </View>
      {!hideDivider && <AppDivider />}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44, paddingVertical: dimension.verticalExtraSmall },
  texts: { flex: 1, paddingRight: dimension.horizontalSmall },
  text: { lineHeight: 20 },
});
