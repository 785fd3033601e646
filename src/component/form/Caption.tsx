import { StyleSheet } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { dimension } from '@/core/theme/ThemeConstants';
import { RequiredMark } from './RequiredMark';

interface CaptionProps {
  text: string;
  /** Off while the empty field says the same. The room is kept, so that nothing moves when typing begins. */
  shown?: boolean;
  required?: boolean;
}

/** The small label above a field. */
export function Caption({ text, shown = true, required }: CaptionProps) {
  return (
    <AppText kind="detail" tone="muted" aria-hidden style={styles.caption}>
      {shown ? text : ' '}
      {shown && required && <RequiredMark />}
    </AppText>
  );
}

const styles = StyleSheet.create({
  caption: { marginTop: dimension.padding },
});
