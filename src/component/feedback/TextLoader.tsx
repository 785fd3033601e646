/*
 * Lays a half-transparent veil over the parent's whole area and centres a white box in it, with
 * the animation and one line of text side by side. It keeps no state or timer, so it stays for as
 * long as the parent renders it.
 */
import { StyleSheet, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { LoaderAnimation } from './LoaderAnimation';

/** Dims the screen, takes its touches, and says what is being waited for. */
export function TextLoader({ text, testIdPrefix = '' }: { text?: string; testIdPrefix?: string }) {
  // An empty `text` falls back to the loading string just as a missing one does, because of `||`.
  return (
    <View style={[StyleSheet.absoluteFill, styles.veil]} aria-modal>
      <View testID={`${testIdPrefix}loaderView`} style={styles.box}>
        <LoaderAnimation size={60} />
        <AppText numberOfLines={1} style={styles.text}>
          {text || strings('loading')}
        </AppText>
      </View>
    </View>
  );
}

/**
 * `maxWidth` on the box and `flexShrink` on the text make a long text give way instead of widening
 * the box beyond the veil's padding.
 */
const styles = StyleSheet.create({
  veil: { zIndex: 10, alignItems: 'center', justifyContent: 'center', padding: dimension.horizontalMedium, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: dimension.horizontalDefault,
    maxWidth: '100%',
    padding: dimension.horizontalDefault,
    borderRadius: dimension.border.medium,
    backgroundColor: colors.white,
  },
  text: { flexShrink: 1 },
});
