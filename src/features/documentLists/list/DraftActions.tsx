/*
 * Offers what can be done with a tapped draft and runs the choice. The rows are worked out from
 * the draft, its approval rules and its cells each time the sheet is drawn, and each carries its
 * own action, so the click handler needs no switch. The work itself is left to the callbacks of
 * the screen; only the approval history is shown from here.
 */
import { useState } from 'react';
import { type ActionRow, BottomActionView } from '@/component/sheet/BottomActionView';
import { askToConfirm } from '@/core/errors/askToConfirm';
import type { StoredFile } from '@/core/files/openStoredFile';
import { strings } from '@/core/localisation/strings';
import type { ApprovalRules } from '@/features/documents/data/approval/ApprovalRule';
import { isApprovalColumn, isApproverButtonShow } from '@/features/documents/data/approval/rules';
import type { ApprovalDetails, Decision } from '@/features/documents/data/BusinessDocument';
import { pictureOf } from '@/features/documents/data/tables/draftPicture';
import { ApprovalHistoryPopUp } from './ApprovalHistoryPopUp';
import type { ListedDraft } from './DocumentListPresenter';

interface DraftActionsProps {
  /** The sheet is open while there is one. */
  tapped?: ListedDraft;
  /** Those of the list's type. */
  rules: ApprovalRules;
  /**
   * Decides whether there is a history to show; the decisions go by the draft's own document type
   * instead.
   */
  serverType?: string;
  onEdit(draft: ListedDraft): void;
  onDecide(decision: Decision, draft: ListedDraft): void;
  onPicture(picture: StoredFile): void;
  onDelete(draft: ListedDraft): void;
  onClose(): void;
}

/**
 * The sheet hands back the row that was clicked, and with it what to run.
 */
type Action = ActionRow & { run(): void };

/** What can be done with a draft. */
export function DraftActions({ tapped, rules, serverType, onEdit, onDecide, onPicture, onDelete, onClose }: DraftActionsProps) {
  // Kept apart from the tapped draft, because the sheet is already closed when the history opens.
  // An empty object counts as a history, so a draft without details still opens the pop-up.
  const [history, showHistory] = useState<ApprovalDetails>();

  // Closes the sheet before acting. The action holds its draft in the closure, so it still has it
  // after the screen has cleared the tapped one.
  const closing = (act: () => void) => () => {
    onClose();
    act();
  };

  const actionsOf = (listed: ListedDraft) => {
    const { draft } = listed;
    const may = (decision: Decision) => isApproverButtonShow(rules, draft.documentType, draft, decision);
    // A missing status or NOT_REQUIRED means that there is no history, even if the type's rules
    // know approval.
    const hasHistory = isApprovalColumn(rules, serverType) && !!draft.approvalStatus && draft.approvalStatus !== 'NOT_REQUIRED';
    // The sheet stays open under the question, and either answer closes it. On yes it closes
    // first, and then the draft is deleted.
    const askToDelete = () =>
      askToConfirm({
        title: strings('delete_draft'),
        message: strings('delete_draft_message'),
        onYes: closing(() => onDelete(listed)),
        onNo: onClose,
      });
    const picture = pictureOf(draft.cells);
    // The order here is the order on the sheet, and an entry whose condition fails is false.
    const actions: (Action | false)[] = [
      !!picture && { name: strings('draft_picture'), icon: 'attach-file', run: closing(() => onPicture(picture)) },
      { name: strings('Edit'), icon: 'edit', run: closing(() => onEdit(listed)) },
      may('APPROVED') && { name: strings('draft_approve'), icon: 'check', run: closing(() => onDecide('APPROVED', listed)) },
      may('REJECTED') && { name: strings('draft_reject'), icon: 'highlight-off', run: closing(() => onDecide('REJECTED', listed)) },
      hasHistory && { name: strings('approval_history'), icon: 'list', run: closing(() => showHistory(draft.multiApprovalDetails ?? {})) },
      { name: strings('delete'), icon: 'delete', run: askToDelete },
      { name: strings('cancel'), icon: 'close', isCancel: true, run: onClose },
    ];
    // Drops the false entries. A draft with no picture, no decision to take and no history keeps
    // three rows: edit, delete and cancel.
    return actions.filter((action) => !!action);
  };

  return (
    <>
      <BottomActionView
        visibility={!!tapped}
        title={strings('actions')}
        dataSource={tapped ? actionsOf(tapped) : []}
        onItemClicked={({ run }) => run()}
        onPickerClosed={onClose}
      />
      <ApprovalHistoryPopUp visibility={!!history} historyData={history?.approvalHistory} hideHistoryPopUp={() => showHistory(undefined)} />
    </>
  );
}
