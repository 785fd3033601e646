import { useState } from 'react';
import { View } from 'react-native';
import { DocumentListActionsView } from '@/component/documentList/DocumentListActionsView';
import { getEmptyDocumentListView } from '@/component/documentList/getEmptyDocumentListView';
import { TitleCloseChip } from '@/component/documentList/TitleCloseChip';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { OverlayDateRangePicker } from '@/component/picker/OverlayDateRangePicker';
import { useMarkedRange } from '@/component/picker/useMarkedRange';
import { listStyles } from '@/component/styles/listStyles';
import { formatDateRange } from '@/core/format/dates';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { codeOf, listDesigns, type StockRow } from './listDesigns';
import { StockItem } from './StockItem';
import { StockManagementListPresenter } from './StockManagementListPresenter';

/** The stored adjustments, transfers or audits. */
export function StockManagementList({ navigation, route: { params } }: ScreenProps<'StockManagementList'>) {
  const { title, form } = listDesigns[params.moduleName];
  const close = useCloseScreen();
  const list = usePagedList(StockManagementListPresenter, { moduleName: params.moduleName });
  const { ask, refresh } = list;
  const { range } = list.question;
  const [open, show] = useState<'dates'>();
  const mark = useMarkedRange(ask, show);
  // A list holds the records of its own form only.
  const openForm = (stock?: StockRow) => navigation.navigate(form, { saveStockCallback: refresh, stock: stock as never });

  return (
    <ScreenFrame title={strings(title)} onBack={close} work={list.work} rightButtonIconName="add" onRightButtonClick={() => openForm()}>
      <DocumentListActionsView rightActionTitle={strings('date_range')} rightAction={() => show('dates')} />
      {range && (
        <View style={listStyles.sortTypeView}>
          <TitleCloseChip title={formatDateRange(...range)} onClose={() => ask({ range: undefined })} />
        </View>
      )}
      <RecordList list={list} keyOf={codeOf} row={(row) => <StockItem row={row} onPress={() => openForm(row)} />} empty={getEmptyDocumentListView()} />
      <OverlayDateRangePicker isVisible={open === 'dates'} onSelect={mark} didTapOnClose={() => show(undefined)} />
    </ScreenFrame>
  );
}
