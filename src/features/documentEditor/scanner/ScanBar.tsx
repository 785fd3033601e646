/*
 * Draws a bar with a text and one button, floating just above the folded list. What the button
 * does is the caller's affair: the screen uses it to change an added line's quantity or to split a
 * raised line.
 */
import { StyleSheet, View } from 'react-native';
import { DialogButton } from '@/component/button/DialogButton';
import { AppText } from '@/component/text/AppText';
import { useAnnouncement } from '@/component/text/useAnnouncement';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';
import { collapsedHeight } from './ScannedList';

/** Tells what the last scan did, above the list, and offers to put it otherwise. */
export function ScanBar({ text, action, onPress }: { text: string; action: string; onPress(): void }) {
  // The text is announced from here besides being marked as a live region below, since the user
  // may be looking at the product and not at the screen.
  useAnnouncement(text);
  return (
    <View style={styles.place}>
      <View style={styles.bar}>
        <AppText kind="detail" numberOfLines={3} aria-live="polite" style={styles.text} testID="scanBarText">
          {text}
        </AppText>
        <DialogButton text={action} onPress={onPress} testID="scanBarAction" />
      </View>
    </View>
  );
}

/**
 * `bottom` is the height of the folded sheet, so a change there moves the bar along.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, bottom: collapsedHeight, alignItems: 'center', padding: dimension.horizontalSmall },
  bar: {
    width: '100%',
    maxWidth: 640,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: dimension.horizontalDefault,
    paddingVertical: dimension.verticalExtraSmall,
    borderRadius: dimension.border.normal,
    backgroundColor: ApplicationTheme.primary,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
  },
  text: { flex: 1 },
});
