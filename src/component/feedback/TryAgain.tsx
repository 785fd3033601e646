import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { baseStyles } from '@/component/styles/baseStyles';
import { strings } from '@/core/localisation/strings';
import { dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';

/** Stands in place of something that could not be loaded. */
export function TryAgain({ message, onPress }: { message: string; onPress(): void }) {
  return (
    <View style={styles.column}>
      <AppText tone="secondary" style={styles.message}>
        {message}
      </AppText>
      {/* The splash draws this: a WideButton would bring the icons into the first script. */}
      <Touchable style={baseStyles.continueButton} onPress={onPress} testID="tryAgain">
        <AppText kind="action" tone="inverse">
          {strings('try_again')}
        </AppText>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: dimension.verticalMedium, padding: dimension.horizontalMedium },
  message: { maxWidth: 420, textAlign: 'center', lineHeight: 24 },
});
