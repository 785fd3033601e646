/*
 * Lets the user pick a range of days, shows what the design's action would do in it and carries
 * that out on the tick. `asked` is the range last chosen, while `shown` is the last preview that
 * arrived, with the days it belongs to. A new range goes to the presenter, which answers through
 * `showPreview`; the tick hands `shown` back to it. What differs between posting and rolling back
 * comes in with `design`.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Touchable } from '@/component/button/Touchable';
import { EmptyView } from '@/component/feedback/EmptyView';
import { InScreenLoader } from '@/component/feedback/InScreenLoader';
import { TryAgain } from '@/component/feedback/TryAgain';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { useRangeCalendar } from '@/component/picker/useRangeCalendar';
import { Icon } from '@/component/picture/Icon';
import { pageColumn } from '@/component/styles/baseStyles';
import { frameStyles } from '@/component/styles/frameStyles';
import { AppText } from '@/component/text/AppText';
import { asDay, formatDateRange, getCurrentMonthFirstDate, getCurrentMonthLastDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import type { DepreciationParams } from '../routes';
import { type Days, type Preview, type PreviewDesign, PreviewPresenter, type PreviewView } from './PreviewPresenter';

/** What a posting or a roll-back of a range would do, and the tick that does it. */
export function PreviewScreen<Answer, Group>({ design, assetIds, callbackRefresh }: DepreciationParams & { design: PreviewDesign<Answer, Group> }) {
  const close = useCloseScreen();
  // Starts with the whole current month. As a function, the initial value is worked out on the
  // first render only.
  const [asked, setAsked] = useState<Days>(() => [asDay(getCurrentMonthFirstDate()), asDay(getCurrentMonthLastDate())]);
  // Empty groups stand for no preview yet, and `confirm` sends nothing for them.
  const [shown, showPreview] = useState<Preview<Group>>({ days: asked, groups: [] });
  // Runs once the request has succeeded. The caller's refresh comes first, so the list is told to
  // reload before this screen goes away.
  const onSent = () => {
    callbackRefresh();
    close();
  };
  // The first preview is asked for here, for the current month; later ones come from the calendar.
  const [presenter, work] = usePresenter(
    { create: (view: PreviewView<Group>) => new PreviewPresenter(view, design, assetIds) },
    { showPreview, onSent },
    (opened) => opened.preview(asked),
  );
  // `asked` is set along with the request, so the chip names the new days while their preview is
  // still loading.
  const { calendar, open } = useRangeCalendar((...days) => {
    setAsked(days);
    presenter.preview(days);
  });

  // The order of the checks matters. `shown.groups` is empty during the first load, so testing it
  // first would announce that there is no data before an answer has come.
  const content = () => {
    if (work.loading) return <InScreenLoader />;
    if (work.retry) return <TryAgain message={strings('not_loaded')} onPress={work.retry} />;
    if (!shown.groups.length) return <EmptyView message={strings('label_no_data_to_show')} />;
    return (
      <FlatList
        data={shown.groups}
        ListHeaderComponent={design.Heading}
        renderItem={({ item }) => <design.Group group={item} />}
        contentContainerStyle={pageColumn}
      />
    );
  };

  // Loading and retry are taken out of `work` because `content` shows both below the range bar,
  // where the days can still be changed. When neither applies the chip goes back to `shown.days`,
  // so it names the days of the rows beneath it even if an answer without groups left the earlier
  // preview standing.
  return (
    <ScreenFrame
      title={strings(design.title)}
      work={{ ...work, loading: false, retry: undefined }}
      rightButtonIconName="done"
      onRightButtonClick={() => presenter.confirm(shown)}
    >
      <View style={styles.bar}>
        <Touchable style={styles.chip} onPress={open} testID="rangeChip">
          <AppText kind="caption">{formatDateRange(...(work.loading || work.retry ? asked : shown.days))}</AppText>
        </Touchable>
        <Touchable style={styles.action} onPress={open} testID="dateRange">
          <Icon name="date-range" size={20} color="#A0A0A0" />
          <AppText kind="detail">{strings('date_range')}</AppText>
        </Touchable>
      </View>
      {content()}
      {calendar}
    </ScreenFrame>
  );
}

/**
 * The automatic left margin keeps the date button at the right edge, also when the bar wraps and
 * it stands on a line of its own.
 */
const styles = StyleSheet.create({
  bar: {
    ...pageColumn,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: dimension.horizontalSmall,
    paddingVertical: dimension.verticalSmall,
    paddingHorizontal: dimension.horizontalDefault,
  },
  chip: { ...frameStyles.chip, flexShrink: 1, minHeight: 36 },
  action: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto', gap: dimension.horizontalExtraSmall, minHeight: 44 },
});
