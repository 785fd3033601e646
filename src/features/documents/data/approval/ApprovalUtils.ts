import type { BaseException } from '@/core/errors/BaseException';
import type { Result } from '@/core/network/result';
import type { TableConfiguration } from '@/core/session/records';
import type { BusinessDocument, Decision } from '../BusinessDocument';
import type { TableRow } from '../tables/columns';
import type { Draft } from '../tables/payload';
import type { ApprovalRules } from './ApprovalRule';
import { checkApprovalCondition, getValueForConditions, isConditionApproverApply } from './conditions';
import { checkMultiApprovalRequired } from './decisions';
import { createDocument, recordDecision, writeRow } from './recordDecision';
import { getApprovalLevel, getApproverEmail, getUserSpecificAutomation, isApprovalColumn, isApprovalRequired, isApproverButtonShow } from './rules';

/** The failure has its `title` and `message`, and can go to `handleError` as it is. */
type OnFail = (error: BaseException) => void;

/** Approval as the lists, the editor and the viewer use it. */
export class ApprovalUtils {
  static isApprovalColumn = isApprovalColumn;
  static isApprovalRequired = isApprovalRequired;
  static isConditionApproverApply = isConditionApproverApply;
  static checkApprovalCondition = checkApprovalCondition;
  static getValueForConditions = getValueForConditions;
  static getUserSpecificAutomation = getUserSpecificAutomation;
  static isApproverButtonShow = isApproverButtonShow;
  static checkMultiApprovalRequired = checkMultiApprovalRequired;
  static getApproverEmail = getApproverEmail;
  static getApprovalLevel = getApprovalLevel;

  /** Numbers and flags have nothing in them either. */
  static isEmpty(value: unknown) {
    return Object.keys(value ?? {}).length === 0;
  }

  /** Records the user's decision; the last approval creates the document. The rules that it was offered by may have changed, so they are read again. */
  static async saveApprovalStatus(
    decision: Decision,
    draft: Draft,
    _offeredBy: ApprovalRules,
    draftTable: TableConfiguration,
    onDone: () => void,
    onFail: OnFail,
  ) {
    answer(await recordDecision(decision, draft, draftTable), onDone, onFail);
  }

  static async saveDocument(document: Partial<Draft>, onSuccess: (created: { data: BusinessDocument }) => void, onFail: OnFail) {
    answer(await createDocument(document), (data) => onSuccess({ data }), onFail);
  }

  static async saveDraftObject(draft: TableRow, tableId: string, onDone: () => void, onFail: OnFail) {
    answer(await writeRow(draft, tableId), onDone, onFail);
  }
}

function answer<Data>(result: Result<Data>, onDone: (data: Data) => void, onFail: OnFail) {
  if (result.success) onDone(result.data);
  else onFail(result.error);
}
