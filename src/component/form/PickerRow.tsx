import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { Touchable } from '@/component/button/Touchable';
import { AppDivider } from '@/component/frame/AppDivider';
import { Icon, type IconName } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { Caption } from './Caption';
import { FieldError } from './FieldError';

interface PickerRowProps {
  label: string;
  /** What has been chosen, in words. */
  value?: string | null;
  /** Stands in the empty row. Without it the label does, and moves up once something is chosen. */
  placeholder?: string;
  required?: boolean;
  /** A chevron to the right leads to a screen, one downwards opens a sheet. */
  icon?: IconName;
  iconFirst?: boolean;
  /** A longer value is cut. */
  lines?: number;
  error?: string;
  disabled?: boolean;
  onPress(): void;
  /** Takes the value back: a cross for it stands in place of the icon. */
  onClear?(): void;
  testID: string;
}

/** A field whose value is picked. It looks like a captioned text field, so that the two can stand one below the other. */
export function PickerRow(props: PickerRowProps) {
  const { label, value, placeholder, required, icon = 'chevron-right', iconFirst, lines, error, disabled, onPress, onClear, testID } = props;
  return (
    <>
      <View>
        <Touchable aria-label={value ? `${label}: ${value}` : label} disabled={disabled} onPress={onPress} testID={testID}>
          <Caption text={label} shown={!!value || placeholder !== undefined} required={required} />
          <View style={[styles.line, iconFirst && styles.reversed]}>
            <AppText tone={value ? 'primary' : 'hint'} numberOfLines={lines} style={styles.value} testID={`${testID}Value`}>
              {value || (placeholder ?? (required ? `${label}*` : label))}
            </AppText>
            {onClear ? <View style={styles.clearSpace} /> : <Icon name={icon} size={iconFirst ? 20 : 24} />}
          </View>
        </Touchable>
        {onClear && <IconButton name="close" label={`${label}: ${strings('clear')}`} onPress={onClear} style={styles.clear} testID={`${testID}Clear`} />}
      </View>
      <AppDivider />
      <FieldError error={error} testID={`${testID}Error`} />
    </>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: dimension.horizontalSmall, minHeight: 32, paddingBottom: dimension.verticalExtraSmall },
  reversed: { flexDirection: 'row-reverse' },
  value: { flex: 1 },
  clearSpace: { width: 24 },
  clear: { position: 'absolute', right: -10, bottom: -4 },
});
