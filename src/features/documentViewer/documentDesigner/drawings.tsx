/*
 * Draws the decoration of a form from plain views instead of image files: the banner across its
 * head, the sample signature and the sign for a picture still to be chosen. Shapes are placed in
 * percentages of their parent, so one set of numbers serves any size. Pictures of the user's own
 * are the exception, and are loaded from an address.
 */
import { Image, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/component/picture/Icon';
import { colors } from '@/core/theme/ThemeConstants';
import { lastingPictures } from '@/platform/lastingPictures';
import { builtInPictures, isBuiltIn, type PictureReference } from './template';

/**
 * `right` is the distance from the banner's right edge in percent of its width. Stripes are 7%
 * wide and set 7 or 9 apart, so that they touch or leave a narrow gap before the slant.
 */
const stripe = (right: number, backgroundColor: string): ViewStyle => ({
  right: `${right}%`,
  width: '7%',
  height: '100%',
  backgroundColor,
  transform: [{ skewX: '-25deg' }],
});
/**
 * `right` counts in the banner's width, `top` in its height. Negative values push a part of the
 * disc outside: -4 and -45 leave a piece of it in the top right corner.
 */
const disc = (right: number, top: number, backgroundColor: string): ViewStyle => ({
  right: `${right}%`,
  top: `${top}%`,
  width: '24%',
  aspectRatio: 1,
  borderRadius: 999,
  backgroundColor,
});
/**
 * Starts at the right edge and is 16% of the height: `band(16, 34, …)` covers the height from 16%
 * to 32%, over the right 34% of the width.
 */
const band = (top: number, width: number, backgroundColor: string): ViewStyle => ({
  right: 0,
  top: `${top}%`,
  width: `${width}%`,
  height: '16%',
  backgroundColor,
});

/** Pale at the left, where the organisation's name lies on them. */
export const banners: { ground: string; shapes: ViewStyle[] }[] = [
  { ground: '#f0e8ff', shapes: [stripe(6, '#2c1f47'), stripe(15, '#7a5cc2'), stripe(24, '#cbb8f5')] },
  { ground: '#e7f1fe', shapes: [disc(10, 25, '#a9c9fb'), disc(-4, -45, '#2e79f7')] },
  { ground: '#e6f7ed', shapes: [band(16, 34, '#1f8f55'), band(42, 24, '#4fc486'), band(68, 14, '#a3e2bf')] },
  { ground: '#fff1e3', shapes: [disc(14, -70, '#ffd0a8'), disc(-3, 20, '#ff8040')] },
  { ground: '#feeaeb', shapes: [stripe(4, '#e03b24'), stripe(11, '#f08a7c'), stripe(18, '#f8c4bd')] },
  { ground: '#f6f6f6', shapes: [band(0, 100, '#393e42'), band(16, 30, '#bdc6cf')] },
];

/**
 * The shapes reach beyond the edges, so the view has to clip them.
 */
export function Banner({ index, style }: { index: number; style: ViewStyle }) {
  // A number without a banner, such as 6, gives a bare white ground instead of an error.
  const { ground, shapes } = banners[index] ?? { ground: colors.white, shapes: [] };
  return (
    <View style={[style, styles.clipped, { backgroundColor: ground }]}>
      {[...shapes.entries()].map(([place, shape]) => (
        <View key={place} style={[styles.shape, shape]} />
      ))}
    </View>
  );
}

/** Left, top, width and height of each loop, in hundredths. */
const loops = [
  [14, 16, 18, 56],
  [30, 46, 14, 24],
  [43, 28, 12, 42],
  [54, 50, 16, 18],
  [66, 52, 14, 14],
] as const;

/** Fills its parent, stretched. */
export function FormPicture({ picture }: { picture: PictureReference }) {
  // Anything but a short number is a reference that `lastingPictures` turns into an address for
  // the image.
  if (!isBuiltIn(picture)) return <Image source={{ uri: lastingPictures.addressOf(String(picture)) }} resizeMode="stretch" style={styles.fill} />;
  // Every built-in number other than the signature's ends up here, unknown ones included.
  if (Number(picture) !== builtInPictures.signature) {
    return (
      <View style={[styles.fill, styles.placeholder]}>
        <Icon name="add-photo-alternate" size={32} color={colors.grey2} />
      </View>
    );
  }
  // Neighbouring loops overlap a little, the first ending at 14 + 18 = 32 and the second starting
  // at 30, so they read as one line of writing. Their lowest edge is at 16 + 56 = 72, just above
  // the stroke at 74. The left values differ, and so can serve as keys.
  return (
    <View style={styles.fill}>
      {loops.map(([left, top, width, height]) => (
        <View key={left} style={[styles.shape, styles.loop, { left: `${left}%`, top: `${top}%`, width: `${width}%`, height: `${height}%` }]} />
      ))}
      <View style={[styles.shape, styles.stroke]} />
    </View>
  );
}

const styles = StyleSheet.create({
  clipped: { overflow: 'hidden' },
  shape: { position: 'absolute' },
  fill: { width: '100%', height: '100%' },
  placeholder: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: colors.grey4 },
  loop: { borderWidth: 1.5, borderColor: colors.darkBlue, borderRadius: 20, transform: [{ skewX: '-24deg' }] },
  stroke: { left: '8%', top: '74%', width: '84%', height: 1.5, backgroundColor: colors.darkBlue, transform: [{ rotate: '-7deg' }] },
});
