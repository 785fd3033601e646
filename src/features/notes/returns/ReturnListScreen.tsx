/*
 * Shows a document's returns, opens one for viewing or deletion, and leads to the form for
 * another. One loaded ReturnDetails feeds everything: the rows, the lines still open for return
 * and the warehouses are derived from it or taken from it on each render. If a load finds no
 * returns, the form takes the place of the list, as long as more can be added. After a creation
 * the returns are loaded again and the user is offered ways to settle, as far as their rights
 * allow.
 */
import { useState } from 'react';
import { FlatList, View } from 'react-native';
import { getEmptyDocumentListView } from '@/component/documentList/getEmptyDocumentListView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ListRow } from '@/component/list/ListRow';
import { BottomActionView } from '@/component/sheet/BottomActionView';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { usePresenter } from '@/core/screen/usePresenter';
import { mayCreateReturns, returnSideOf } from '../data/returns/ReturnSide';
import { creationLines, type ReturnDetails, type ReturnRow, returnCompleted, returnRows } from '../data/returns/returns';
import { rowStyles } from '../rowStyles';
import { CreateReturnView } from './CreateReturnView';
import { ReturnListPresenter, type ReturnListView } from './ReturnPresenter';
import { ViewReturnDetails } from './ViewReturnDetails';

/**
 * Stands in until the first load ends, so the rows and lines can be derived from empty lists
 * without a null check.
 */
const noDetails: ReturnDetails = { returns: [], warehouses: [] };

/** The returns of a document; while it has none, the form of the first. */
export function ReturnListScreen({ route: { params }, navigation }: ScreenProps<'ReturnListScreen'>) {
  const close = useCloseScreen();
  const [details, showDetails] = useState(noDetails);
  /** The first return is being written: a colleague's doesn't take the form away. */
  const [writesFirst, writeFirst] = useState(false);
  // Keeps the row itself, so the sheet can go on showing it while the list behind it changes.
  const [selected, select] = useState<ReturnRow>();
  const [offersSettling, offerSettling] = useState(false);
  // An empty result turns the first form on, but a filled one doesn't turn it off. That is left to
  // onCreated.
  const showReturns = (loaded: ReturnDetails) => {
    showDetails(loaded);
    if (!loaded.returns.length) writeFirst(true);
  };
  // The last function starts the first load. After a deletion, onDeleted clears the selection,
  // which removes the sheet.
  const [presenter, loading] = usePresenter(
    { create: (view: ReturnListView) => new ReturnListPresenter(view, params) },
    { showReturns, onDeleted: () => select(undefined) },
    (opened) => opened.getReturns(),
  );

  // After a change, what was read before it would offer the same goods again.
  const work = loading.failedKeys.includes('returns') ? { ...loading, retry: presenter.retryLoads } : loading;

  const { documentType, documentCode, document } = params;
  const side = returnSideOf(documentType);
  const rows = returnRows(details, side);
  const lines = creationLines(details, side);
  // While a load runs or has failed, the lines may be too old to offer, so neither the form nor
  // the add button appears. The same holds once everything has been returned.
  const canAddMore = !work.loading && !work.retry && side.mayAdd() && !returnCompleted(lines);
  // The right to create decides about the button alone: without it the first form can still
  // appear, but it gets no icon for saving.
  const hasButton = canAddMore && mayCreateReturns();

  const mayWriteNote = useRight(PERMISSIONS_BY_MODULE.CREDIT_DEBIT_NOTES.CREATE);
  const mayPay = useRight(side.paymentRight);
  // Holds none, one or two entries, depending on the user's rights.
  const waysToSettle = [
    ...(mayWriteNote ? [{ name: strings(side.texts.note), open: () => navigation.push('AddCreditDebitNoteScreen', { type: side.noteType }) }] : []),
    ...(mayPay ? [{ name: strings(side.texts.payment), open: () => navigation.push('AddExpenseDepositScreen', side.payment) }] : []),
  ];

  // Serves both the first form and CreateReturnScreen. The form is switched off before the reload,
  // so the list can take its place when the new return arrives. With no way to settle, the sheet
  // stays shut.
  const onCreated = () => {
    writeFirst(false);
    presenter.getReturns();
    offerSettling(waysToSettle.length > 0);
  };
  // Hands over the lines as derived at this moment. CreateReturnScreen doesn't load them itself;
  // its presenter checks them against the returns when saving.
  const add = () =>
    navigation.navigate('CreateReturnScreen', { documentType, documentCode, document, createData: lines, warehouse: details.warehouses, callback: onCreated });

  return (
    <>
      {canAddMore && writesFirst ? (
        <CreateReturnView
          lines={lines}
          warehouses={details.warehouses}
          documentType={documentType}
          onSave={(form, renewLines) => presenter.createNew(form, onCreated, renewLines)}
          rightButtonIconName={hasButton ? 'done' : undefined}
          onBack={close}
          work={work}
        />
      ) : (
        <ScreenFrame title={strings(side.texts.title)} work={work} rightButtonIconName={hasButton ? 'add' : undefined} onRightButtonClick={add}>
          {rows.length ? (
            <FlatList
              contentContainerStyle={pageColumn}
              data={rows}
              keyExtractor={({ id }) => String(id)}
              renderItem={({ item }) => <ReturnListRow row={item} onPress={() => select(item)} />}
            />
          ) : (
            !work.loading && getEmptyDocumentListView()
          )}
        </ScreenFrame>
      )}
      {selected && (
        <ViewReturnDetails
          row={selected}
          deleteMessage={strings(side.texts.deleteQuestion)}
          isDeleting={work.sending}
          onDelete={() => presenter.deleteReturn(selected.code)}
          onClose={() => select(undefined)}
        />
      )}
      <BottomActionView
        visibility={offersSettling}
        title={strings(side.texts.created)}
        dataSource={[...waysToSettle, { name: strings('r_do_it_later'), open: undefined }]}
        onItemClicked={({ open }) => {
          // The sheet is closed before the next screen opens, so it isn't there on coming back.
          // The entry for later has no open function and just closes.
          offerSettling(false);
          open?.();
        }}
        onPickerClosed={() => offerSettling(false)}
      />
    </>
  );
}

/**
 * The plural starts above one: 2 takes 'r_items', while 1 and 0 take 'r_item'.
 */
function ReturnListRow({ row, onPress }: { row: ReturnRow; onPress(): void }) {
  return (
    <ListRow onPress={onPress} testID={`return_${row.number}`}>
      <View style={rowStyles.main}>
        <AppText kind="record">{row.number}</AppText>
        <AppText kind="detail" tone="secondary">
          {row.displayDate}
        </AppText>
        <AppText kind="detail" tone="secondary">
          {row.warehouse}
        </AppText>
      </View>
      <View style={rowStyles.end}>
        <AppText weight="semiBold">{row.itemCount}</AppText>
        <AppText kind="detail" tone="secondary">
          {strings(row.itemCount > 1 ? 'r_items' : 'r_item')}
        </AppText>
      </View>
    </ListRow>
  );
}
