import { View } from 'react-native';
import { Icon } from '@/component/picture/Icon';
import { listStyles } from '@/component/styles/listStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { dimension } from '@/core/theme/ThemeConstants';

/** Stands in place of the rows where there are none. A list of anything but documents names what it lacks. */
export const getEmptyDocumentListView = (message = strings('no_document_found')) => (
  <View style={[listStyles.noResultStyle, { gap: dimension.verticalDefault }]}>
    <Icon name="description" size={40} color={ApplicationTheme.secondary} />
    <AppText tone="secondary">{message}</AppText>
  </View>
);
