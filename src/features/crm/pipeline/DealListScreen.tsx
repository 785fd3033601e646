/*
 * Lists the deals of one pipeline stage and opens a deal when its row is pressed. The deals handed
 * over by the opener are shown at once; afterwards the presenter reports the whole pipeline, from
 * which this screen picks its own stage. A change reported by the details screen starts a new
 * load, and going back tells the opener to refresh as well.
 */
import { memo, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { InScreenLoader } from '@/component/feedback/InScreenLoader';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { renderIconView } from '@/component/picture/renderIconView';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { convertCurrencyWithSymbol, currencyCodeToSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { useSingleTap } from '@/core/screen/useSingleTap';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { DealStatus, getDealStatusEnum } from '../data/common';
import type { Deal } from '../data/records';
import { useLeave } from '../details/useLeave';
import { PipelinePresenter } from './PipelinePresenter';

/** The deals of one stage, as the board holds them; they are read again after a change. */
export function DealListScreen({ navigation, route }: ScreenProps<'DealListScreen'>) {
  const { stageId, pipelineId, onDealUpdate } = route.params;
  // The opener is told `true` whether or not a deal was changed here, so the board reads its sums
  // and counts again.
  const leave = useLeave(() => onDealUpdate(true));
  // The route's deals are only the starting value. Later lists arrive through `showPipeline`, and
  // the route parameters keep the old ones.
  const [deals, setDeals] = useState(route.params.deals);
  const [presenter, work] = usePresenter(
    PipelinePresenter,
    {
      showPipeline({ stages }) {
        // If the answer lacks this stage, the shown deals stay as they are. If the stage is there
        // but has no deals, the list is emptied.
        const stage = stages?.find(({ id }) => id === stageId);
        if (stage) setDeals(stage.deals ?? []);
      },
    },
    (opened) => stageId !== undefined && opened.keepPipeline(pipelineId),
  );

  const loadNewData = () => {
    // Without a stage id no stage could be picked from the answer, so nothing is loaded and the
    // deals from the route remain.
    if (stageId !== undefined) presenter.loadPipelineData(pipelineId);
  };
  // The details screen gets a callback that reloads only for a truthy `changed`; looking at a deal
  // and going back costs no request.
  const onDealListClick = useSingleTap(
    (pipeLineDeal: Deal) => navigation.navigate('DealDetailsScreen', { pipeLineDeal, onDealUpdate: (changed) => changed && loadNewData() }),
    200,
  );

  // Stands in for the list when there are no deals. While a refresh runs it is a loader, so that
  // the message about an empty list doesn't show before the answer is in.
  const nothing = work.refreshing ? <InScreenLoader /> : <EmptyView icon="briefcase" message={strings('deal_list_is_empty')} />;
  return (
    <ScreenFrame title={strings('Deals')} onBack={leave}>
      {deals.length ? (
        <FlatList
          data={deals}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <DealRow deal={item} onPress={onDealListClick} />}
          refreshing={work.refreshing}
          onRefresh={loadNewData}
          initialNumToRender={12}
          windowSize={7}
          contentContainerStyle={pageColumn}
        />
      ) : (
        nothing
      )}
    </ScreenFrame>
  );
}

/**
 * `NONE` is listed with undefined so that each status has an entry and an open deal simply gets no
 * chip. `as const` keeps the texts as literal keys for `strings`.
 */
const chips = {
  [DealStatus.NONE]: undefined,
  [DealStatus.WON]: { text: 'deal_chip_won', colour: 'green' },
  [DealStatus.LOST]: { text: 'deal_chip_lost', colour: 'red' },
} as const;

/**
 * `memo` compares `deal` and `onPress` by identity. The list's `renderItem` is a new function on
 * each render, and without `memo` each of its calls would draw the row again. A deal must
 * therefore be replaced, not changed in place, to show new values.
 */
const DealRow = memo(({ deal, onPress }: { deal: Deal; onPress(deal: Deal): void }) => {
  const chip = chips[getDealStatusEnum(deal.status)];
  // The contact and its label may both be missing, and then no icon is drawn. A label without a
  // colour is shown in the theme's grey.
  const label = deal.contact?.label;
  return (
    <ListRow onPress={() => onPress(deal)} style={styles.row} testID={`deals_${deal.id}`}>
      <View style={styles.texts}>
        <AppText kind="record">{deal.name}</AppText>
        <AppText color="green">{convertCurrencyWithSymbol(deal.amount, currencyCodeToSymbol(deal.currency_code))}</AppText>
        <AppText kind="detail" tone="secondary">
          {strings('activity_count', { count: deal.total_activities ?? 0 })}
        </AppText>
      </View>
      <View style={styles.marks}>
        {chip && (
          <AppText kind="caption" weight="bold" tone="inverse" style={[styles.chip, { backgroundColor: chip.colour }]}>
            {strings(chip.text)}
          </AppText>
        )}
        {label && renderIconView(label.label ?? label.name ?? '', label.color ?? ApplicationTheme.grey, 20)}
      </View>
    </ListRow>
  );
});

const styles = StyleSheet.create({
  row: { paddingVertical: 12 },
  texts: { flex: 1, gap: 2 },
  marks: { alignItems: 'flex-end', gap: 8 },
  chip: { overflow: 'hidden', paddingVertical: 2, paddingHorizontal: 8, borderRadius: 8 },
});
