/*
 * Shows one page of the introduction: a title, a moving drawing and two texts. The drawing is made
 * at the fixed size of `field` and then scaled as a whole to the room that the layout leaves it,
 * so the drawings can work with plain numbers. Each page has a clock of its own, which gets
 * `playing` and drives the drawing chosen by `viewType`.
 */
import { type ComponentType, useState } from 'react';
import { Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppText } from '@/component/text/AppText';
import { dimension } from '@/core/theme/ThemeConstants';
import { device } from '@/platform/device';
import { AnywhereDrawing } from './AnywhereDrawing';
import { BusinessDrawing } from './BusinessDrawing';
import { type Clock, field, useClock } from './drawing';
import { MessagesDrawing } from './MessagesDrawing';

export type IntroductionViewType = 'VIEW_TYPE_1' | 'VIEW_TYPE_2' | 'VIEW_TYPE_3';

/**
 * The `Record` makes the compiler ask for a drawing when a view type is added.
 */
const drawings: Record<IntroductionViewType, ComponentType<{ clock: Clock }>> = {
  VIEW_TYPE_1: BusinessDrawing,
  VIEW_TYPE_2: AnywhereDrawing,
  VIEW_TYPE_3: MessagesDrawing,
};

interface IntroductionItemViewProps {
  title: string;
  description: string;
  subDescription: string;
  viewType: IntroductionViewType;
  /** Only the page on view moves. */
  playing: boolean;
}

export function IntroductionItemView({ title, description, subDescription, viewType, playing }: IntroductionItemViewProps) {
  // Stays 0, so that nothing shows, until the place has been measured. The smaller ratio then
  // wins: room for half the width and three quarters of the height gives 0.5, and nothing is cut
  // off or distorted.
  const [scale, setScale] = useState(0);
  const { width } = useWindowDimensions();
  const clock = useClock(playing);
  const Drawing = drawings[viewType];
  return (
    <View style={styles.page}>
      <AppText kind="display" weight="bold" tone="brand" role="heading" style={styles.title}>
        {title}
      </AppText>
      <View
        aria-hidden
        testID={viewType}
        onLayout={({ nativeEvent: { layout } }) => setScale(Math.min(layout.width / field.width, layout.height / field.height))}
        style={[styles.place, Platform.OS === 'ios' ? placeOnIos(width) : styles.placeOnAndroid]}
      >
        <View style={[styles.drawing, { transform: [{ scale }] }]}>
          <Drawing clock={clock} />
        </View>
      </View>
      <AppText kind="headline" tone="brand" style={styles.description}>
        {description}
      </AppText>
      <AppText tone="secondary" style={styles.subDescription}>
        {subDescription}
      </AppText>
    </View>
  );
}

/** A square with some air above and below, which small phones take back. */
function placeOnIos(windowWidth: number) {
  // Shares of the window's width; the air counts once above and once below.
  const [side, air] = device.tablet ? [0.35, 0.05] : [0.75, 0.2];
  // A phone 400 wide gets 300 by (0.75 + 0.4) * 400 = 460, a tablet 800 wide gets 280 by 360.
  return { width: side * windowWidth, height: (side + 2 * air) * windowWidth };
}

/**
 * `as const` keeps "center" a literal, which the style's type asks for.
 */
const text = { paddingHorizontal: dimension.horizontalMedium, textAlign: 'center' } as const;

/**
 * The place may shrink to leave room for the texts. The drawing may not: it is made smaller by its
 * scale alone, and would otherwise shrink twice.
 */
const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: dimension.verticalMedium },
  title: { ...text },
  place: { flexShrink: 1, alignItems: 'center', justifyContent: 'center' },
  placeOnAndroid: { width: '75%', height: '75%' },
  drawing: { ...field, flexShrink: 0 },
  description: { ...text },
  subDescription: { ...text, marginTop: dimension.verticalSmall },
});
