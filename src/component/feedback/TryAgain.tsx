import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { baseStyles } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { ThemeConstants } from '@/core/theme/ThemeConstants';

/** Stands in place of something that could not be loaded. */
export function TryAgain({ message, onPress }: { message: string; onPress(): void }) {
  return (
    <View style={styles.column}>
      <Text style={styles.message}>{message}</Text>
      <Touchable style={baseStyles.continueButton} onPress={onPress} testID="tryAgain">
        <Text style={styles.label}>{strings('try_again')}</Text>
      </Touchable>
    </View>
  );
}

const { dimension, fontSizes } = ThemeConstants;

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: dimension.verticalMedium, padding: dimension.horizontalMedium },
  message: { maxWidth: 420, textAlign: 'center', fontSize: fontSizes.medium, lineHeight: 24, color: ApplicationTheme.textSecondary },
  label: { fontSize: fontSizes.regular, color: ApplicationTheme.primary },
});
