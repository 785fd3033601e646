/*
 * Fills the place of an empty list with a text, and with a drawing and a button where the caller
 * asks for them.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PillButton } from '@/component/button/PillButton';
import { EmptyListDrawing } from '@/component/feedback/EmptyListDrawing';
import { AppText } from '@/component/text/AppText';
import { dimension } from '@/core/theme/ThemeConstants';

interface NoItemsViewProps {
  text: string;
  withPicture: boolean;
  /**
   * Without an action there is no button.
   */
  action?: { text: string; onPress(): void };
}

export function NoItemsView({ text, withPicture, action }: NoItemsViewProps) {
  // Below 480 points the drawing is dropped and text and button remain: a window 400 high shows
  // none. Turning the device evaluates this again.
  const hasRoom = useWindowDimensions().height >= 480;
  return (
    <View style={styles.column}>
      {withPicture && hasRoom && <EmptyListDrawing />}
      <AppText tone="secondary" style={styles.text} testID="noDataViewText">
        {text}
      </AppText>
      {action && <PillButton {...action} testID="noDataViewActionButton" />}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: dimension.verticalDefault, padding: dimension.horizontalMedium },
  text: { textAlign: 'center' },
});
