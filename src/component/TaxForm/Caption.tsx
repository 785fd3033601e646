import { StyleSheet } from 'react-native';
import { ThemeConstants } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';

/** The label above a field that holds something. Its room is kept while it is empty, so that nothing moves when typing begins. */
export function Caption({ text, shown }: { text: string; shown: boolean }) {
  return (
    <AppText kind="detail" weight="light" tone="muted" aria-hidden style={styles.caption}>
      {shown ? text : ' '}
    </AppText>
  );
}

const { dimension } = ThemeConstants;

const styles = StyleSheet.create({
  caption: { marginTop: dimension.padding },
});
