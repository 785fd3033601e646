import { backButtonIconName } from '@/component/baseStyles';
import { Icon } from '@/component/Icon';
import { ThemeConstants } from '@/core/theme/ThemeConstants';

/** The arrow in front of a sign-in page's title. */
export function getBackIcon() {
  return <Icon name={backButtonIconName} size={32} color={ThemeConstants.colors.white} />;
}
