import { type ReactNode, useEffect, useState } from 'react';
import { AccessibilityInfo, Animated, Easing, Platform, type StyleProp, type ViewStyle } from 'react-native';
import { colors } from '@/core/theme/ThemeConstants';

/** All drawings fill a field of this size, and are scaled as a whole. */
export const field = { width: 320, height: 400 };

/** Runs from 0 to 1 in each round of a drawing, whose first and last moment look the same. */
export type Clock = Animated.Value;

const round = 9000;
/** Each drawing starts at this moment, and stays there for those who have asked the phone for less motion. */
const still = 0.6;

export function useClock(playing: boolean): Clock {
  const [clock] = useState(() => new Animated.Value(still));
  useEffect(() => {
    if (!playing) return;
    let left = false;
    const run = (from: number) => {
      const rest = { toValue: 1, duration: (1 - from) * round, easing: Easing.linear, useNativeDriver: Platform.OS !== 'web' };
      Animated.timing(clock, rest).start(({ finished }) => {
        if (!finished) return;
        clock.setValue(0);
        run(0);
      });
    };
    void AccessibilityInfo.isReduceMotionEnabled().then((reduced) => {
      // A drawing that comes into view goes on from where it stood, and so doesn't jump.
      if (!reduced && !left) clock.stopAnimation(run);
    });
    return () => {
      left = true;
      clock.stopAnimation();
    };
  }, [clock, playing]);
  return clock;
}

const moments = Array.from({ length: 25 }, (_, moment) => moment / 24);

/** Goes from one value to the other and back, softly; `later` is the part of a swing by which it follows the clock. */
export function swing(clock: Clock, [from, to]: [number, number], { times = 1, later = 0 } = {}) {
  const outputRange = moments.map((moment) => from + ((to - from) * (1 - Math.cos(2 * Math.PI * (times * moment - later)))) / 2);
  return clock.interpolate({ inputRange: moments, outputRange });
}

/** Is there from one moment to the other, and comes and goes within a short while. */
export function shown(clock: Clock, from: number, to: number) {
  return clock.interpolate({ inputRange: [from, from + 0.05, to - 0.05, to], outputRange: [0, 1, 1, 0], extrapolate: 'clamp' });
}

/** The disc behind each drawing. */
export const Backdrop = () => <Shape at={[0, 40, 320, 320]} color={colors.itemColor} corner={160} />;

/** What lies above the rest. */
export const raised = { shadowColor: colors.purple, shadowOpacity: 0.16, shadowRadius: 14, shadowOffset: { width: 0, height: 6 }, elevation: 5 };

interface ShapeProps {
  /** Left, top, width, height. */
  at: [number, number, number, number];
  color?: string;
  corner?: number;
  style?: Animated.WithAnimatedValue<StyleProp<ViewStyle>>;
  children?: ReactNode;
}

export function Shape({ at: [left, top, width, height], color, corner = 0, style, children }: ShapeProps) {
  return (
    <Animated.View style={[{ position: 'absolute', left, top, width, height, borderRadius: corner, backgroundColor: color }, style as ViewStyle]}>
      {children}
    </Animated.View>
  );
}
