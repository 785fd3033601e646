/*
 * Lists the closings of the organisation and leads to the screens that show a closing, make one or
 * change the settings. The presenter supplies the rows and the hasNone flag, and it answers "add"
 * by calling openNewClosing. Each screen opened from here receives refreshData, so that it can
 * have this list reloaded after a change.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Awaited } from '@/component/feedback/Awaited';
import { NoDataView } from '@/component/feedback/NoDataView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { RecordList } from '@/component/list/RecordList';
import { AppText } from '@/component/text/AppText';
import { getCurrencyCode } from '@/core/format/money';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { FinancialYearLogPresenter } from './FinancialYearLogPresenter';

export function FinancialYearLogScreen({ navigation }: ScreenProps<'FinancialYearLogScreen'>) {
  const [hasNone, showHasNone] = useState(false);
  // Once rows have been seen this stays true, so the search field doesn't vanish when a search
  // finds nothing.
  const [hadRows, setHadRows] = useState(false);
  // The period type may be changed only while the server is known to hold no closing, hence
  // hasNone goes along. createNewClosing tells whether the user is on the way to a new closing or
  // just came for the settings.
  const openSettings = (createNewClosing: boolean, refreshData: () => void) =>
    navigation.navigate('FinancialYearLogSettingScreen', { canClosingPeriod: hasNone, createNewClosing, refreshData });
  const list = usePagedList(
    FinancialYearLogPresenter,
    { search: '' },
    {
      showHasNone,
      openNewClosing(hasSettings, refreshData) {
        // The user may have opened something else meanwhile.
        if (!navigation.isFocused()) return;
        // Without stored settings there is no period type to close by, so the settings come first,
        // and their screen leads on to the new closing.
        if (hasSettings) navigation.navigate('ClosePeriodScreen', { refreshData });
        else openSettings(true, refreshData);
      },
    },
  );
  const { refreshData, add } = list.presenter;
  // React allows a component to set its own state while rendering and then renders again at once.
  // The test of hadRows is what keeps this from looping.
  if (list.rows.length && !hadRows) setHadRows(true);

  // An empty list alone doesn't prove that there are no closings, as it may still be loading, have
  // failed or be narrowed by a search. The invitation to make the first one therefore waits for
  // hasNone, and a retry is offered only when the list isn't waiting.
  const empty = () => {
    if (!hasNone) return <Awaited retry={list.waiting ? undefined : list.refresh} />;
    return (
      <NoDataView
        mainMessage={strings('first_close_period')}
        paraMessage={strings('closePeriodParaMessage')}
        buttonMessage={strings('addNewClosePeriod')}
        callbackNoDataAction={add}
      />
    );
  };

  return (
    <ScreenFrame
      title={strings('financial_year_log')}
      work={list.work}
      rightButtonIconName="add"
      onRightButtonClick={add}
      rightButton2IconName="settings"
      onRightButton2Click={() => openSettings(false, refreshData)}
    >
      <RecordList
        list={list}
        keyOf={({ id }) => id}
        row={(log) => (
          <ListRow onPress={() => navigation.navigate('ClosePeriodScreen', { closingPeriodInfo: log, refreshData })} testID={`closing_${log.name}`}>
            <View style={styles.texts}>
              <AppText kind="record" numberOfLines={2}>
                {log.name}
              </AppText>
              <AppText kind="caption" tone="secondary">{`${log.fromDate} - ${log.toDate}`}</AppText>
            </View>
            <AppText kind="label">{`${log.closingAmount} ${getCurrencyCode()}`}</AppText>
          </ListRow>
        )}
        searchable={hadRows && { placeholder: strings('type_here') }}
        empty={empty()}
        onEndReachedThreshold={0.1}
        refreshable
      />
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, gap: 2 },
});
