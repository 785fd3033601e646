/*
 * Lists the employee's pay stubs by the end date of their work period, with the net pay, and opens
 * one when its row is tapped. The presenter starts loading when it opens and delivers rows through
 * `showUserPaystubSummary`. A tap goes back to the presenter with the stub's id, and while that
 * work is being sent a text loader is drawn over the page.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { TextLoader } from '@/component/feedback/TextLoader';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { formatShownDate } from '@/core/format/dates';
import { convertPeopleCurrency } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { usePresenter } from '@/core/screen/usePresenter';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import type { Paystub } from '../data/peopleRecords';
import { PeopleDashboardPresenter } from './PeopleDashboardPresenter';

export default function PeopleDashboardScreen() {
  const [stubs, showStubs] = useState<Paystub[]>([]);
  const [presenter, work] = usePresenter(
    PeopleDashboardPresenter,
    {
      showUserPaystubSummary({ paystubs }) {
        // Stubs without an end date are dropped, since that date is the row's text: three stubs of
        // which one lacks it give two rows. An empty or missing list leaves the rows already shown
        // as they are.
        if (paystubs?.length) showStubs(paystubs.filter(({ workPeriod }) => workPeriod?.to));
      },
    },
    (opened) => opened.getCurrentEmployee(),
  );

  // `sending` is set to false for the frame, because the download has its own loader at the bottom
  // of this view. The rest of `work` passes through unchanged. A missing net pay is shown as the
  // amount 0.
  return (
    <View style={styles.fill}>
      <ScreenFrame title={strings('paystub')} work={{ ...work, sending: false }} inScreenLoader>
        <AppText kind="label" tone="secondary" role="heading" style={styles.title}>
          {strings('my_payslips')}
        </AppText>
        <AppDivider />
        <FlatList
          data={stubs}
          keyExtractor={({ _id }) => _id}
          initialNumToRender={16}
          contentContainerStyle={styles.rows}
          ListEmptyComponent={<EmptyView icon="file-text" message={strings('label_no_data_to_show')} />}
          renderItem={({ item: { _id, workPeriod, netPay } }) => (
            <ListRow testID={`paystubs_${_id}`} onPress={() => presenter.openPayslip(_id)}>
              <AppText kind="record" style={styles.fill}>
                {formatShownDate(workPeriod?.to, 'MMM DD YYYY')}
              </AppText>
              <AppText kind="heading">{convertPeopleCurrency(netPay ?? 0)}</AppText>
              <Icon name="picture-as-pdf" color={colors.red} />
            </ListRow>
          )}
        />
      </ScreenFrame>
      {work.sending && <TextLoader text={strings('msg_download_file')} />}
    </View>
  );
}

/**
 * `flexGrow` lets the list's content fill the height when there are few rows or just the empty
 * message, while longer lists still scroll.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  title: { ...pageColumn, padding: dimension.horizontalDefault },
  rows: { ...pageColumn, flexGrow: 1 },
});
