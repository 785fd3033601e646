import { colors, dimension } from '@/core/theme/ThemeConstants';
import { Icon } from './Icon';

/** Stands in front of the text of a row that adds another. */
export const getPlusIcon = () => <Icon name="add-circle" color={colors.blue} size={dimension.actionIconSmall - 4} />;
