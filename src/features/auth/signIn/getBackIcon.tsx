import { Icon } from '@/component/picture/Icon';
import { backButtonIconName } from '@/component/styles/baseStyles';
import { colors } from '@/core/theme/ThemeConstants';

/** The arrow in front of a sign-in page's title. */
export function getBackIcon() {
  return <Icon name={backButtonIconName} size={32} color={colors.white} />;
}
