import { View } from 'react-native';
import { pageColumn } from '@/component/styles/baseStyles';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';

interface AppDividerProps {
  height?: number;
  color?: string;
  /** From edge to edge, for a bar; else it is as wide as a page's content. */
  wide?: boolean;
}

export function AppDivider({ height, color = ApplicationTheme.navigationColor, wide }: AppDividerProps) {
  return <View style={{ height: height || dimension.dividerHeight, backgroundColor: color, ...(wide ? { alignSelf: 'stretch' } : pageColumn) }} />;
}
