import { Platform, Switch, type SwitchProps } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';

const { secondary } = ApplicationTheme;
const trackWhenOn = Platform.OS === 'ios' ? secondary : `${secondary}40`;
/** The browser's switch has other properties for the same colours. */
const browserColours = { activeThumbColor: secondary, activeTrackColor: trackWhenOn };

/** The toolkit's switch in the colours of the theme. */
export function AppSwitch({ value, disabled, style, 'aria-label': label, ...toggle }: SwitchProps) {
  return (
    <Switch
      {...toggle}
      {...(Platform.OS === 'web'
        ? { ...browserColours, 'aria-label': label }
        : // A phone's switch knows its name only by the older property.
          { thumbColor: value ? secondary : undefined, trackColor: { true: trackWhenOn }, accessibilityLabel: label })}
      value={value}
      disabled={disabled}
      style={[Platform.OS === 'ios' && { transform: [{ scale: 0.8 }] }, disabled && { opacity: 0.5 }, style]}
    />
  );
}
