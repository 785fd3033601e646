import { StyleSheet } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { Icon } from '@/component/picture/Icon';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';

interface TickRowProps {
  text: string;
  ticked: boolean;
  onChange(ticked: boolean): void;
  /** A circle in place of the box. */
  round?: boolean;
  testID?: string;
}

/** A check box with its text; the whole row can be tapped. */
export function TickRow({ text, ticked, onChange, round, testID }: TickRowProps) {
  const [on, off] = round ? (['check-circle', 'radio-button-unchecked'] as const) : (['check-box', 'check-box-outline-blank'] as const);
  return (
    <Touchable role="checkbox" aria-checked={ticked} onPress={() => onChange(!ticked)} style={styles.row} testID={testID}>
      <Icon name={ticked ? on : off} color={ticked ? ApplicationTheme.secondary : ApplicationTheme.grey} />
      <AppText kind="detail" style={styles.text}>
        {text}
      </AppText>
    </Touchable>
  );
}

const { dimension } = ThemeConstants;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  text: { flex: 1, marginLeft: dimension.horizontalSmall },
});
