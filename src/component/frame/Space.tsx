/*
 * Draws an empty block that keeps its neighbours apart.
 */
import { type DimensionValue, View } from 'react-native';
import { colors, dimension } from '@/core/theme/ThemeConstants';

interface SpaceProps {
  height?: number;
  width?: DimensionValue;
  bgColor?: string;
}

/** A gap between the pieces of a screen. */
export function Space({ height, width, bgColor = colors.transparent }: SpaceProps) {
  // A height or width of 0 also falls back to the default, because `||` takes it for missing.
  return <View style={{ height: height || dimension.verticalDefault, width: width || '100%', backgroundColor: bgColor }} />;
}
