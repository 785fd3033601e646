/*
 * Shows which products sell best by value and by volume, in two charts for the chosen year or
 * month, and shares both charts as one picture. Opening the screen asks for the year, and choosing
 * a segment asks for that period. The presenter's two answers fill separate parts of the state, so
 * one chart can be drawn while the other still waits.
 */
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Segments } from '@/component/button/Segments';
import { WideButton } from '@/component/button/WideButton';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { getCurrencySymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { usePresenter } from '@/core/screen/usePresenter';
import { useScreenState } from '@/core/screen/useScreenState';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { ZelkSalesReportTenure } from '../data/ProductReportRepository';
import { ProductReportChart, type ReportData } from './ProductReportChart';
import { ProductReportPresenter } from './ProductReportPresenter';
import { sharePicture } from './sharePicture';

interface State {
  /**
   * The place in the labels given to `Segments`: 0 is the year, 1 the month. `getTenure` and
   * `period` rely on the same order.
   */
  selectedIndex: number;
  /** None until the period's answer has come. */
  salesReport?: ReportData[];
  volumeReport?: ReportData[];
}

const getTenure = (index: number) => (index === 0 ? ZelkSalesReportTenure.YEAR : ZelkSalesReportTenure.MONTH);

/** The products that sell best in this year or this month. */
export function ProductReportScreen() {
  // The view that gets photographed. It is marked as not collapsable, or Android could flatten it
  // away and leave nothing to capture.
  const cards = useRef<View>(null);
  const [{ selectedIndex, salesReport, volumeReport }, update] = useScreenState<State>(() => ({ selectedIndex: 0 }));
  const [presenter, work] = usePresenter(
    ProductReportPresenter,
    {
      // A product without a figure counts as 0, so it keeps its place among the bars.
      displayZelkProductSalesReport: (rows) => update({ salesReport: rows.map(({ name, sale }) => ({ name, data: sale ?? 0 })) }),
      displayZelkProductVolumeReport: (rows) => update({ volumeReport: rows.map(({ name, volume }) => ({ name, data: volume ?? 0 })) }),
    },
    (opened) => opened.getProductReport(getTenure(0)),
  );
  const shareTapped = useSingleTap(() => cards.current && sharePicture(cards.current));

  // When the chosen period is picked again, its figures stay in view while they are asked for
  // anew.
  const changeTenure = (index: number) => {
    // The year's figures must not stand under the month's title.
    if (index !== selectedIndex) update({ selectedIndex: index, salesReport: undefined, volumeReport: undefined });
    presenter.getProductReport(getTenure(index));
  };

  // The first half of the keys for both titles, as in `yearly_sales` and `monthly_volume`.
  const period = selectedIndex === 0 ? 'yearly' : 'monthly';
  // An empty answer is not a missing one: `[]` stops the spinner at once. If a load ends without
  // an answer, the report stays undefined but no work is running, so the card says that there is
  // no data instead of spinning on.
  const shown = (report?: ReportData[]) => ({ reportData: report ?? [], isLoading: !report && (work.loading || work.refreshing) });

  return (
    <ScreenFrame title={strings('product_report')}>
      <View style={styles.periods}>
        <Segments labels={[strings('current_year'), strings('current_month')]} selectedIndex={selectedIndex} onSelect={changeTenure} />
      </View>
      <ScrollView contentContainerStyle={pageColumn}>
        <View ref={cards} collapsable={false} style={styles.cards}>
          <ProductReportChart
            title={strings(`${period}_sales`, { currency: getCurrencySymbol() })}
            reportBgColor={ApplicationTheme.secondary}
            {...shown(salesReport)}
          />
          <ProductReportChart title={strings(`${period}_volume`)} reportBgColor={colors.orange} countChart {...shown(volumeReport)} />
        </View>
        <WideButton text={strings('share')} icon="share" onPress={shareTapped} style={styles.share} testID="productReportShareAction" />
      </ScrollView>
    </ScreenFrame>
  );
}

const space = dimension.verticalLarge;

const styles = StyleSheet.create({
  periods: { ...pageColumn, paddingHorizontal: space, paddingTop: space },
  // A JPEG would paint black where there is no colour.
  cards: { gap: space, padding: space, backgroundColor: ApplicationTheme.primary },
  share: { marginHorizontal: space, marginBottom: space },
});
