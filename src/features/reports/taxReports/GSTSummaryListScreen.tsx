/*
 * Offers the GST returns as a short menu, in which a tap on a row navigates to the screen of that
 * return. The rows are drawn from one constant table and nothing is loaded here.
 */
import { StyleSheet, View } from 'react-native';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';

/**
 * The order here is the order on the screen, and the route doubles as the React key, so a route
 * can appear only once. "as const" keeps the routes as literal types instead of plain strings,
 * which lets the compiler check them against the known screens.
 */
const returns = [
  { route: 'GSTReportFormThreeScreen', title: 'gstr38_title', subTitle: 'gstr38_subtitle' },
  { route: 'GSTReportFormOneScreen', title: 'gstr1_title', subTitle: 'gstr1_subtitle' },
] as const;

export function GSTSummaryListScreen({ navigation }: ScreenProps<'GSTSummaryListScreen'>) {
  return (
    <ScreenFrame title={strings('gst_summary')}>
      {returns.map(({ route, title, subTitle }) => (
        <ListRow key={route} onPress={() => navigation.navigate(route)} style={styles.row}>
          <Icon name="description" color={ApplicationTheme.secondary} />
          <View style={styles.words}>
            <AppText kind="choice" weight="semiBold">
              {strings(title)}
            </AppText>
            <AppText kind="detail" tone="secondary">
              {strings(subTitle)}
            </AppText>
          </View>
          <Icon name="keyboard-arrow-right" size={30} />
        </ListRow>
      ))}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 72 },
  words: { flex: 1, gap: 2 },
});
