import type { ViewStyle } from 'react-native';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { pageColumn } from './baseStyles';

/** What the style sets of lists, forms and reports have in common. Screens in a ScreenFrame have all of it already. */
export const frameStyles = {
  container: { flex: 1, backgroundColor: colors.navigationColor },
  aboveSafeArea: { flex: 0, backgroundColor: colors.navigationColor },
  safeArea: { flex: 1, backgroundColor: ApplicationTheme.primary },
  curvedPanel: {
    flex: 1,
    overflow: 'hidden',
    backgroundColor: ApplicationTheme.primary,
    borderTopLeftRadius: dimension.border.large,
    borderTopRightRadius: dimension.border.large,
  },
  chip: {
    minHeight: 32,
    justifyContent: 'center',
    paddingHorizontal: dimension.verticalDefault,
    backgroundColor: colors.chipColor,
    borderRadius: dimension.border.large,
  },
  chipRow: {
    ...pageColumn,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: dimension.horizontalSmall,
    paddingHorizontal: dimension.horizontalDefault,
    paddingVertical: dimension.verticalSmall,
  },
} satisfies Record<string, ViewStyle>;
