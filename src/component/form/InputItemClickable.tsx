import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon, type IconName } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { dimension } from '@/core/theme/ThemeConstants';
import { FieldError } from './FieldError';

interface InputItemClickableProps {
  hint?: string;
  value?: string | null;
  /** A second line, such as the number that tells records of one name apart. */
  detail?: string | null;
  materialIcon?: IconName;
  iconColor?: string;
  iconAtLeft?: boolean;
  click?(): void;
  disabled?: boolean;
  /** A value that the scanner didn't find is asked for in the colour of errors. */
  isFromDocumentScanner?: boolean;
  error?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** Looks like a field and opens a picker. It fills its row, and draws no line of its own. */
export function InputItemClickable(props: InputItemClickableProps) {
  const { hint = '', value, detail, materialIcon, iconColor, iconAtLeft, click, disabled, isFromDocumentScanner, error, style, testID = '' } = props;
  const hintTone = isFromDocumentScanner ? 'error' : 'hint';
  const valueTone = disabled ? 'secondary' : 'primary';
  return (
    <Touchable onPress={() => click?.()} disabled={disabled} style={[styles.area, style]} testID={`inputItemClickableAction${testID}`}>
      <View style={[styles.line, iconAtLeft && styles.iconFirst]}>
        <View style={styles.text}>
          <AppText kind="detail" tone={value ? valueTone : hintTone} numberOfLines={1} testID={`inputItemTextInput${testID}`}>
            {value || (isFromDocumentScanner ? hint : `${hint}*`)}
          </AppText>
          {!!detail && (
            <AppText kind="caption" tone="secondary" numberOfLines={1}>
              {detail}
            </AppText>
          )}
        </View>
        {!!materialIcon && <Icon name={materialIcon} color={iconColor} size={dimension.actionIconSmall - 4} />}
      </View>
      <FieldError error={error} testID={`errorText${testID}`} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, flexShrink: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 44 },
  iconFirst: { flexDirection: 'row-reverse' },
  text: { flex: 1 },
});
