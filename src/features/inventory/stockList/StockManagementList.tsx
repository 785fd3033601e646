/*
 * Shows one of three stock lists and leads from there to the matching form. The route's moduleName
 * picks an entry of listDesigns, which gives the title and the form, while the presenter uses the
 * same moduleName to pick the request. Rows come through usePagedList, and the list object is
 * shared by the frame, the range choices and the records. Saving in the form calls back into this
 * screen, so that the list can renew itself.
 */
import { getEmptyDocumentListView } from '@/component/documentList/getEmptyDocumentListView';
import { SortAndRangeChoices } from '@/component/documentList/SortAndRangeChoices';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { RecordList } from '@/component/list/RecordList';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { mayChange } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { codeOf, listDesigns, type StockRow } from './listDesigns';
import { StockItem } from './StockItem';
import { StockManagementListPresenter } from './StockManagementListPresenter';

/** The stored adjustments, transfers or audits. */
export function StockManagementList({ navigation, route: { params } }: ScreenProps<'StockManagementList'>) {
  const { title, form } = listDesigns[params.moduleName];
  const list = usePagedList(StockManagementListPresenter, { moduleName: params.moduleName });
  const { ask, renew } = list;
  const mayAdd = useRight(() => mayChange('stock'));
  const openForm = (stock?: StockRow) => {
    // The predicate picks out the row that was opened, by its code. For a new record there is no
    // stock, so it is false for each row.
    const saveStockCallback = () => renew((row) => !!stock && codeOf(row) === codeOf(stock));
    // A list holds the records of its own form only.
    navigation.navigate(form, { saveStockCallback, stock: stock as never });
  };

  return (
    <ScreenFrame title={strings(title)} work={list.work} rightButtonIconName={mayAdd ? 'add' : undefined} onRightButtonClick={() => openForm()}>
      <SortAndRangeChoices chosen={list.question} ask={ask} rangeOnly>
        <RecordList list={list} keyOf={codeOf} row={(row) => <StockItem row={row} onPress={() => openForm(row)} />} empty={getEmptyDocumentListView()} />
      </SortAndRangeChoices>
    </ScreenFrame>
  );
}
