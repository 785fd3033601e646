import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { openedLayers } from '@/component/sheet/Layer';
import { Sheet } from '@/component/sheet/Sheet';
import { baseStyles } from '@/component/styles/baseStyles';
import { registerNoInternet, showNoInternet } from '@/core/errors/noInternet';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { AppText } from '../text/AppText';

interface Retries {
  retry?: () => void;
  owed: { retry(): void; onGivenUp?(): void }[];
  /** Changes when something has opened since: the next failure is then told above it. */
  above: number;
}

function withRetry(before: Retries | undefined, retry?: () => void, isOwed?: boolean, onGivenUp?: () => void): Retries {
  const owed = before?.owed ?? [];
  const above = openedLayers();
  return isOwed && retry ? { ...before, owed: [...owed, { retry, onGivenUp }], above } : { retry, owed, above };
}

/** Tells of a missing connection, above every screen, and offers to repeat what failed. The root mounts it once. */
export function NoInternetAlert() {
  const [shown, show] = useState<Retries>();
  const { width, height } = useWindowDimensions();
  useEffect(() => registerNoInternet((...call) => show((before) => withRetry(before, ...call))), []);
  if (!shown) return null;

  const giveUp = () => {
    show(undefined);
    for (const { onGivenUp } of shown.owed) onGivenUp?.();
  };
  const repeat = () => {
    show(undefined);
    for (const { retry } of shown.owed) retry();
    shown.retry?.();
  };
  return (
    <Sheet key={shown.above} topmost visibility onClose={giveUp} place="centre" label={strings('no_internet')} testID="noInternetAlert">
      <View style={[styles.content, { width: width * 0.8, height: height * 0.65 }]}>
        <NoSignal />
        <AppText kind="title" style={styles.title}>
          {strings('no_internet')}
        </AppText>
        {/* The root draws this: a WideButton would bring the icons into the first script. */}
        <Touchable onPress={repeat} style={[baseStyles.continueButton, styles.button]}>
          <AppText kind="action" tone="inverse">
            {strings('no_internet_repeat')}
          </AppText>
        </Touchable>
      </View>
    </Sheet>
  );
}

/** Raises the overlay from anywhere. */
NoInternetAlert.alert = showNoInternet;

/** Drawn with plain views: a browser without a connection can fetch neither a picture nor an icon's font. */
function NoSignal() {
  return (
    <View style={styles.picture} aria-hidden>
      {[24, 44, 64, 84].map((height) => (
        <View key={height} style={[styles.bar, { height }]} />
      ))}
      <View style={styles.slash} />
    </View>
  );
}

const { border, verticalLarge, verticalMedium } = dimension;

const styles = StyleSheet.create({
  content: { alignItems: 'center', justifyContent: 'center', padding: verticalLarge },
  picture: { width: 100, height: 100, flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between', paddingHorizontal: 5, paddingBottom: 8 },
  bar: { width: 17, borderRadius: border.small, backgroundColor: colors.grey4 },
  slash: {
    position: 'absolute',
    top: 47,
    left: -8,
    width: 116,
    height: 10,
    borderWidth: 2,
    borderColor: ApplicationTheme.primary,
    borderRadius: 5,
    backgroundColor: ApplicationTheme.error,
    transform: [{ rotate: '45deg' }],
  },
  title: { marginVertical: verticalMedium, textAlign: 'center' },
  button: { minHeight: 44, height: 44 },
});
