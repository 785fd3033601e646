/*
 * Shows one expense or deposit and offers editing, deleting and attaching. The presenter delivers
 * the stored record, the account names and the taxes separately, and each render joins what has
 * arrived into `record`. Changes made here or on the pages opened from here end in `reload`, which
 * hides the record behind a retry until a fresh one comes. Leaving always goes through `leave`, so
 * the list behind is told first.
 */
import { useEffect, useState } from 'react';
import { getEmptyDocumentListView } from '@/component/documentList/getEmptyDocumentListView';
import { TryAgain } from '@/component/feedback/TryAgain';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ImagePickerModuleAlert, type ImagePickerModules } from '@/component/sheet/ImagePickerModuleAlert';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { attachPicture } from '@/core/files/attachPicture';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useOwnBack } from '@/core/navigation/useOwnBack';
import { useRight } from '@/core/permissions/useRight';
import { useLatest } from '@/core/screen/useLatest';
import { usePresenter } from '@/core/screen/usePresenter';
import type { AccountName } from '@/features/accounting/data/AccountApiClient';
import type { PaymentRecord } from '@/features/documents/data/PaymentRecord';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { appliedOf, may } from '../data/expenseDeposits';
import { type DetailsRoute, detailsDesigns } from './detailsDesigns';
import { type DetailsView, ExpenseDepositDetailsPresenter } from './ExpenseDepositDetailsPresenter';
import { booksOnAccount, withNames } from './namedRecord';
import { RecordPage } from './RecordPage';

/** One expense or one deposit, as the route's name says. */
export function ExpenseDepositDetailsScreen({ navigation, route: { name, params } }: ScreenProps<DetailsRoute>) {
  // The route's name picks the design, and the design the side of money, so the code below does
  // not ask whether it shows an expense or a deposit.
  const design = detailsDesigns[name];
  const { side } = design;
  const close = useCloseScreen();
  // Kept in one state so that a new record and the end of `outdated` arrive together.
  const [{ stored, outdated }, hold] = useState<{ stored?: PaymentRecord; outdated?: boolean }>({});
  const [accounts, showAccounts] = useState<AccountName[]>();
  const [taxes, showTaxes] = useState<Tax[]>();
  const [asksSource, askSource] = useState(false);
  const [added, showAdded] = useState(0);
  const [wantsEdit, setWantsEdit] = useState(false);

  // Used by the header, the device's own back and a finished deletion.
  const leave = () => {
    params.listCallBack?.();
    close();
  };
  useOwnBack(true, leave);
  const [presenter, work] = usePresenter(
    { create: (view: DetailsView) => new ExpenseDepositDetailsPresenter(view, design, params.documentCode) },
    {
      // The stored record is kept; only its mark changes.
      showOutdated: () => hold((held) => ({ ...held, outdated: true })),
      // Replaces the whole state, which also lifts `outdated`. Without a record, `stored` is
      // undefined and the empty page shows.
      showRecord: (loaded) => hold({ stored: loaded }),
      showAccounts,
      showTaxes,
    },
    (opened) => opened.open(),
  );
  const { reload } = presenter;
  // Derived on each render and not stored, so it does not matter in which order the record,
  // accounts and taxes arrive.
  const record = stored && withNames(design, stored, accounts, taxes);
  const lines = record?.[side.linesKey] ?? [];
  const [mayEdit, mayDelete, mayAttach] = [useRight(() => may(side, 'edit')), useRight(() => may(side, 'delete')), useRight(() => may(side, 'attachfile'))];
  // One line that does not book on an account is enough to rule out editing, deleting and
  // attaching. A record without lines passes, as `every` is true for an empty list. The user's
  // rights are checked separately for each button.
  const editAllowed = !!record && !outdated && lines.every((line) => booksOnAccount(side, line));

  // The editor needs the names and the rates, so a tap on "edit" waits until their look-ups have ended.
  const openEditor = useLatest(() => {
    // Reset first, so that the effect below does not open the editor a second time for the same
    // tap.
    setWantsEdit(false);
    // The last line decides the type. Without lines, or without a type on the last one, the record
    // counts as a direct expense or deposit.
    const documentType = lines.at(-1)?.documentType || side.kinds.direct;
    // Checked again because the record may have become outdated while the tap was waiting; the tap
    // is then dropped.
    if (editAllowed) navigation.push('AddExpenseDepositStack', { type: side.type, document: record, documentType, callBackCreateNew: reload });
  });
  useEffect(() => {
    // The first call gets the latest version of the function, the second runs it. An older version
    // would hand the editor a record without the names that have just arrived.
    if (wantsEdit && !work.refreshing) openEditor()();
  }, [wantsEdit, work.refreshing, openEditor]);

  const attach = (source?: ImagePickerModules) => {
    // The sheet closes in any case, also when it reports no source.
    askSource(false);
    attachPicture(
      source,
      (picture) => presenter.addAttachment(picture, record?.id),
      () => {
        // Counts the uploads of this visit, so `RecordPage` gets a different `added` after each
        // one.
        showAdded((count) => count + 1);
        reload();
      },
    );
  };
  // The attachment list calls `reload` each time the user goes back from it, so the record is
  // loaded again even if no file was deleted.
  const openAttachments = () =>
    navigation.push('AttachmentListScreen', { type: side.type, attachments: record?.attachments, documentId: record?.id, callbackOffsetData: reload });

  const remove = () => {
    // Only an advance that is partly or wholly applied adds a warning. With an amount of 500 and
    // 120 still due, the message names 380; with all 500 due, `appliedOf` gives nothing and the
    // question stands alone.
    const amount = record && appliedOf(side, record);
    const message = amount && strings('applied_delete_message', { amount });
    // `leave` runs only after the server has deleted the record; a refused deletion keeps the
    // screen open.
    askToConfirm({ title: strings(design.texts.deleteQuestion), message, onYes: () => presenter.remove(leave) });
  };

  const page = record ? <RecordPage design={design} record={record} onAttachments={openAttachments} added={added} /> : getEmptyDocumentListView();
  // While the record is outdated, the retry takes the place of the page, but the title stays
  // because `record` is still held. The header shows its loader only while a tap on "edit" is
  // waiting for the look-ups.
  return (
    <ScreenFrame
      title={record?.code}
      onBack={leave}
      work={work}
      inScreenLoader
      loading={wantsEdit && work.refreshing}
      rightButtonIconName={editAllowed && mayEdit ? 'edit' : undefined}
      onRightButtonClick={() => setWantsEdit(true)}
      rightButton2IconName={editAllowed && mayDelete ? 'delete' : undefined}
      onRightButton2Click={remove}
      rightButton3IconName={editAllowed && mayAttach ? 'attachment' : undefined}
      onRightButton3Click={() => askSource(true)}
    >
      {outdated ? <TryAgain message={strings('not_loaded')} onPress={reload} /> : page}
      <ImagePickerModuleAlert alertVisibility={asksSource} hideAlert={attach} />
    </ScreenFrame>
  );
}
