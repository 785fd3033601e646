/*
 * Shows one note with its contact, date, lines, total and memo, and offers editing and deleting to
 * users with the right. It starts from the row in the route, so there is something to show at
 * once, and the presenter then replaces it with the newest reading and fills in account names. A
 * saved edit, a delete and a note found gone all end in `onChanged`, which leaves the screen and
 * tells the list.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { getDocumentTotalView } from '@/component/accountLines/formViews';
import { getAccountListView } from '@/component/accountLines/getAccountListView';
import { changeCurrencyView } from '@/component/document/changeCurrencyView';
import { FormBlock } from '@/component/form/FormBlock';
import { AppDivider } from '@/component/frame/AppDivider';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { IconFact } from '@/component/text/IconFact';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { getDisplayDate } from '@/core/format/dates';
import { currencyCodeToSymbol } from '@/core/format/money';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { useRight } from '@/core/permissions/useRight';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { startValues, totalOf, withAccountNames } from '../data/noteForm';
import { noteDesigns } from '../data/notes';
import { type NoteView, ViewCreditDebitNotePresenter } from './ViewCreditDebitNotePresenter';

const { EDIT, DELETE } = PERMISSIONS_BY_MODULE.CREDIT_DEBIT_NOTES;

/** A note as the list has handed it over. */
export function ViewCreditDebitNoteScreen({ navigation, route }: ScreenProps<'ViewCreditDebitNoteScreen'>) {
  const { type, callBackEditDelete } = route.params;
  // Kept in state because the title, the edit form and the delete must work on the newest reading,
  // not on the row first handed over.
  const [document, showDocument] = useState(route.params.document);
  const design = noteDesigns[type];
  const close = useCloseScreen();
  // The form values are derived in an initialiser, so later renders do not overwrite what `show`
  // has put there.
  const [{ contact, date, currencyCode, accountItems, memo }, show] = useState(() => startValues(document));
  const [presenter, work] = usePresenter(
    { create: (view: NoteView) => new ViewCreditDebitNotePresenter(view, design) },
    {
      showNote(newest) {
        showDocument(newest);
        show(startValues(newest));
      },
      // Builds on the values current at that moment, so names arriving after a newer note are put
      // on that note's lines.
      showAccounts: (accounts) => show((note) => ({ ...note, accountItems: withAccountNames(note.accountItems, accounts) })),
      // The arrow function is needed: `onChanged` is a `const` declared further down, and reading
      // it directly here would throw during render.
      noteGone: () => onChanged(),
    },
    (opened) => opened.open(document),
  );
  const currencySymbol = currencyCodeToSymbol(currencyCode);
  // Both hooks run on each render, whatever the first one returns, which keeps the hook order
  // stable.
  const [mayEdit, mayDelete] = [useRight(EDIT), useRight(DELETE)];

  const onChanged = () => {
    close();
    callBackEditDelete();
  };
  // `onChanged` is handed over as the success callback, so a refused delete leaves the note open.
  const askToDelete = () =>
    askToConfirm({ title: strings('alert'), message: strings(design.texts.deleteQuestion), onYes: () => presenter.deleteDocument(document, onChanged) });

  return (
    <ScreenFrame
      title={document.code}
      work={work}
      rightButtonIconName={mayEdit ? 'edit' : undefined}
      onRightButtonClick={() => navigation.push('AddCreditDebitNoteScreen', { type, document, callBackCreateNew: onChanged })}
      rightButton2IconName={mayDelete ? 'delete' : undefined}
      onRightButton2Click={askToDelete}
    >
      <ScrollView contentContainerStyle={styles.page}>
        <FormBlock spaced last>
          <IconFact icon="account-circle" text={contact?.name} />
          <IconFact icon="event" text={getDisplayDate(date)} />
        </FormBlock>
        {changeCurrencyView({ currencyCode })}
        {getAccountListView({ items: accountItems, accountLabel: strings('account'), currencySymbol, blockID: 'noteLine_' })}
        <FormBlock last>
          {getDocumentTotalView({ totalAmount: totalOf(accountItems), currencySymbol })}
          {!!memo && (
            <View>
              <AppDivider />
              <AppText tone="secondary" style={styles.memo} testID="noteMemo">
                {memo}
              </AppText>
            </View>
          )}
        </FormBlock>
      </ScrollView>
    </ScreenFrame>
  );
}

const styles = StyleSheet.create({
  page: { ...pageColumn, paddingBottom: dimension.verticalLarge },
  memo: { paddingTop: dimension.verticalDefault },
});
