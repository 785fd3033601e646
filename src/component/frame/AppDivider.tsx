import { View } from 'react-native';
import { pageColumn } from '@/component/styles/baseStyles';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';

interface AppDividerProps {
  height?: number;
  color?: string;
}

export function AppDivider({ height, color = ApplicationTheme.navigationColor }: AppDividerProps) {
  return <View style={{ height: height || dimension.dividerHeight, backgroundColor: color, ...pageColumn }} />;
}
