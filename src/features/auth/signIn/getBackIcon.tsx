import { Icon } from '@/component/picture/Icon';
import { backButtonIconName } from '@/component/styles/baseStyles';
import { ThemeConstants } from '@/core/theme/ThemeConstants';

/** The arrow in front of a sign-in page's title. */
export function getBackIcon() {
  return <Icon name={backButtonIconName} size={32} color={ThemeConstants.colors.white} />;
}
