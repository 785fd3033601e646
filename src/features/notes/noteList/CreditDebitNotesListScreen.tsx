/*
 * Shows the credit or debit notes of one type, with their count, sort and range choices, and ways
 * to add or open a note. The route's `type` picks a design that supplies the texts and sets up the
 * presenter. The paged list holds the question, rows and count, and the screens opened from here
 * get callbacks into it, so that a change made there shows up here.
 */
import { StyleSheet } from 'react-native';
import { DocumentListItem } from '@/component/documentList/DocumentListItem';
import { type SortAndRange, SortAndRangeChoices } from '@/component/documentList/SortAndRangeChoices';
import { NoDataView } from '@/component/feedback/NoDataView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { addButtonIconName, pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { AppModules } from '@/core/constants/AppModules';
import { showSingleActionAlertDialog } from '@/core/errors/showErrors';
import { usePagedList } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { dimension } from '@/core/theme/ThemeConstants';
import { type NoteListRow, noteDesigns } from '../data/notes';
import { CreditDebitNotesListPresenter } from './CreditDebitNotesListPresenter';

export function CreditDebitNotesListScreen({ navigation, route }: ScreenProps<'CreditDebitNotesListScreen'>) {
  const { type } = route.params;
  const design = noteDesigns[type];
  // The question starts as an empty object: no sort and no range until the user chooses one.
  const list = usePagedList({ create: (view: object) => new CreditDebitNotesListPresenter(view, design) }, {} as SortAndRange);
  const mayCreate = useRight(PERMISSIONS_BY_MODULE.CREDIT_DEBIT_NOTES.CREATE);
  const count = list.answer?.totalElements;
  // A count still undefined is not empty, so the invitation waits for an answer. A range that
  // matches nothing is not empty either: the choices must stay on screen for the user to widen it.
  const isEmpty = count === 0 && !list.question.range;

  const add = () => {
    // The right is checked here too, because the invitation's button calls `add` whether or not
    // the user may create; the header icon is hidden without it.
    if (mayCreate) navigation.push('AddCreditDebitNoteScreen', { type, callBackCreateNew: list.reload });
    else showSingleActionAlertDialog(strings('Error'), strings('client_access_error_msg'), strings('ok'));
  };
  const onDocumentItemClick = (document: NoteListRow) => {
    // Picks out the opened note by id as the one that the edit or delete concerned.
    const callBackEditDelete = () => list.renew(({ id }) => id === document.id);
    // The second of two quick taps comes when the note is already open.
    if (navigation.isFocused()) navigation.push('ViewCreditDebitNoteScreen', { type, document, callBackEditDelete });
  };

  const invitation = (
    <NoDataView
      mainMessage={strings(design.list.first)}
      paraMessage={strings(design.list.invitation)}
      buttonMessage={strings(design.list.create)}
      callbackNoDataAction={add}
    />
  );

  const rows = (
    <DocumentListItem
      list={list}
      documents={list.rows}
      clickListener={{ onDocumentItemClick }}
      cashType
      type={AppModules.Expense}
      empty={isEmpty ? invitation : undefined}
    />
  );

  return (
    <ScreenFrame title={strings(design.list.title)} rightButtonIconName={mayCreate ? addButtonIconName : undefined} onRightButtonClick={add} work={list.work}>
      {isEmpty ? (
        rows
      ) : (
        <SortAndRangeChoices chosen={list.question} ask={list.ask} sortChipFirst>
          {count != null && (
            <AppText kind="detail" tone="secondary" style={styles.count} testID="noteCount">
              {`${strings('All')} (${count})`}
            </AppText>
          )}
          {rows}
        </SortAndRangeChoices>
      )}
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  count: { ...pageColumn, paddingHorizontal: dimension.horizontalDefault, paddingTop: dimension.verticalDefault },
});
