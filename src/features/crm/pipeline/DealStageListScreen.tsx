/*
 * Shows one pipeline at a time as a board of stages and leads on to a stage's deals or to the form
 * for a new deal. All pipelines are held in state, and the shown one is looked up by the chosen
 * id, so choosing another needs no request. The presenter either replaces the whole set or renews
 * a single pipeline. Screens opened from here report changes through `onDealUpdate`, which loads
 * everything again.
 */
import { useState } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { IconButton } from '@/component/button/IconButton';
import { EmptyView } from '@/component/feedback/EmptyView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { FilterSelectionMode, FilterSelectionView } from '@/component/picker/FilterSelectionView';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { convertCurrency } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import type { Pipeline, Stage } from '../data/records';
import { useLeave } from '../details/useLeave';
import { ListPageShimmer } from './ListPageShimmer';
import { PipelinePresenter } from './PipelinePresenter';

/** The board: one pipeline's stages, each with the sum and the number of its deals. */
export function DealStageListScreen({ navigation, route }: ScreenProps<'DealStageListScreen'>) {
  const leave = useLeave(() => route.params.onDealUpdate(true));
  const [pipelines, setPipelines] = useState<Pipeline[]>([]);
  // Only the id is kept, not the pipeline. A copy would go stale as soon as `showPipeline` or
  // `showPipelines` brings new data.
  const [chosenId, choose] = useState<number>();
  const [picking, setPicking] = useState(false);
  const [presenter, work] = usePresenter(
    PipelinePresenter,
    {
      // With 5 chosen, an answer in the order 8, 5, 3 leaves 5 on the board. If 5 is gone, or
      // nothing was chosen yet, the first one, 8, is taken; an empty answer leaves no choice at
      // all.
      showPipelines(all) {
        setPipelines(all);
        // The server's order changes with the deals, and the board stays with its pipeline.
        choose((id) => (all.some((pipeline) => pipeline.id === id) ? id : all[0]?.id));
      },
      // Swaps in the fresh pipeline at its old place and leaves the others untouched. One whose id
      // isn't in the list is ignored rather than added.
      showPipeline: (fresh) => setPipelines((all) => all.map((pipeline) => (pipeline.id === fresh.id ? fresh : pipeline))),
    },
    (opened) => opened.loadNewData({ opening: true }),
  );

  // Undefined as long as there are no pipelines. The bar then shows the default name, and the
  // empty view takes the place of the stages.
  const pipeline = pipelines.find(({ id }) => id === chosenId);
  // A change to a deal can touch more than the shown pipeline, so all of them are read again,
  // whereas pulling down renews only the one on the board.
  const onDealUpdate = (changed: boolean) => {
    if (changed) presenter.loadNewData();
  };
  // Gives a pipeline or a stage the shape in which `CreateNewDeal` takes its presets. A missing
  // name becomes an empty title.
  const entry = ({ id, name }: Pipeline | Stage) => ({ id, title: name ?? '', isSelected: false });

  // The frame is told that nothing is loading, because the shimmer already shows it in place of
  // the content. The rest of `work` is passed on unchanged.
  return (
    <ScreenFrame
      title={strings('Deals')}
      onBack={leave}
      work={{ ...work, loading: false }}
      rightButtonIconName="add"
      onRightButtonClick={() => navigation.navigate('CreateNewDeal', { onDealUpdate })}
    >
      {work.loading ? (
        <ListPageShimmer />
      ) : (
        <>
          <ListRow onPress={() => setPicking(true)} style={styles.bar} testID="pipelineBar">
            <AppText tone="secondary" numberOfLines={1} style={styles.pipeline}>
              {pipeline?.name ?? strings('default_pipeline')}
            </AppText>
            <Icon name="expand-more" />
          </ListRow>
          {pipeline?.stages?.length ? (
            <ScrollView
              contentContainerStyle={pageColumn}
              refreshControl={<RefreshControl refreshing={work.refreshing} onRefresh={() => presenter.loadPipelineData(pipeline.id)} />}
            >
              {pipeline.stages.map((stage) => (
                <StageRow
                  key={stage.id}
                  stage={stage}
                  onOpen={() => navigation.navigate('DealListScreen', { deals: stage.deals ?? [], stageId: stage.id, pipelineId: pipeline.id, onDealUpdate })}
                  onAdd={() =>
                    navigation.navigate('CreateNewDeal', { pipelineToConsider: entry(pipeline), pipelineStageToConsider: entry(stage), onDealUpdate })
                  }
                />
              ))}
            </ScrollView>
          ) : (
            <EmptyView icon="briefcase" message={strings('deal_list_is_empty')} />
          )}
        </>
      )}
      <FilterSelectionView
        visibility={picking}
        titleText={strings('select_named', { what: strings('Pipeline') })}
        selectionMode={FilterSelectionMode.Single}
        listData={pipelines.map(({ id, name }) => ({ id, value: name ?? '' }))}
        delegate={{
          // Selection is single, so only the first row counts. Done without a row closes the
          // picker and leaves the board on its pipeline.
          onDoneClicked([row]) {
            setPicking(false);
            if (row) choose(row.id);
          },
          // Closing without Done drops the pick: `chosenId` is set in `onDoneClicked` alone.
          onFilterPickerClosed: () => setPicking(false),
        }}
      />
    </ScreenFrame>
  );
}

/**
 * The add button lies beside the pressable row, not inside it, so a press on it starts a new deal
 * in this stage without opening the list of deals.
 */
function StageRow({ stage, onOpen, onAdd }: { stage: Stage; onOpen(): void; onAdd(): void }) {
  const deals = stage.deals ?? [];
  // Starting from 0 gives a stage without deals a sum of 0. Deals of 1200 and 300 make 1500, with
  // a count of 2 below it.
  const total = deals.reduce((sum, { amount }) => sum + toAmount(amount), 0);
  return (
    <View style={styles.stage} testID={`stages_${stage.id}`}>
      <ListRow onPress={onOpen} style={styles.row}>
        <View style={styles.texts}>
          <AppText kind="record">{stage.name}</AppText>
          <AppText>{convertCurrency(total)}</AppText>
          <AppText kind="detail" tone="secondary">
            {strings('deal_count', { count: deals.length })}
          </AppText>
        </View>
      </ListRow>
      <IconButton
        name="add-circle-outline"
        size={28}
        color={ApplicationTheme.secondary}
        label={`${strings('add_deal')}: ${stage.name}`}
        onPress={onAdd}
        testID="add"
        style={styles.add}
      />
    </View>
  );
}

/**
 * The add icon is 28 wide and 8 from the edge, which takes up 36; the row's right padding of 60
 * keeps the texts 24 away from it. `add` sets no top or bottom, so `justifyContent` on `stage` is
 * what centres it vertically.
 */
const styles = StyleSheet.create({
  bar: { minHeight: 48, gap: 4 },
  pipeline: { flexShrink: 1 },
  stage: { justifyContent: 'center' },
  row: { paddingVertical: 12, paddingRight: 60 },
  texts: { flex: 1, gap: 2 },
  add: { position: 'absolute', right: 8 },
});
