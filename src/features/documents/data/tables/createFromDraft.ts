import { APPROVAL_STATUS, type DocumentType, isSalesDocument } from '@/core/constants/AppModules';
import { isMissing, isRefusal } from '@/core/errors/BaseException';
import { conflict } from '@/core/errors/conflicts';
import { getDateInYYYYMMDDFormat, validateDate } from '@/core/format/dates';
import { roundToScale } from '@/core/format/money';
import { roundQuantity, toAmount } from '@/core/format/quantity';
import { readPages } from '@/core/lists/readPages';
import { strings } from '@/core/localisation/strings';
import { answered, type Failure, mapped, noneIfRefused, type Result } from '@/core/network/result';
import { isSameInput } from '@/core/screen/isSameInput';
import type { TableConfiguration } from '@/core/session/records';
import type { BusinessDocument, DocumentDateKey } from '../BusinessDocument';
import { documentDesigns, getDocumentLines } from '../DocumentDesign';
import { goodsOf } from '../lines/goodsWay';
import { checkSource } from '../lines/sourceRest';
import type { SourceTerms } from '../lines/sourceTerms';
import { getAddDocumentRepository } from '../services/documentRepositories';
import { CRMTableRepository } from './CRMTableRepository';
import type { Cells } from './columns';
import { attachPicture } from './draftPicture';
import { cellsWithPayload, draftQuery, payloadCell } from './draftRows';
import type { AddedCells, Attempt, Draft, Traits } from './payload';

/** A draft's row as it was just read. */
export interface StoredDraft {
  table: TableConfiguration;
  type: DocumentType;
  row: Draft;
}

/** How the source of its document stood when that was begun, or when whoever saved it last was told of the changes. */
export const sourceTermsIn = (cells: Cells = {}) => cells.sourceTerms as SourceTerms | undefined;

const attemptOf = ({ cells }: Draft) => (cells as AddedCells).creation;

const thisPhone = `${Date.now()}-${Math.random()}`;
/** By then a request is no longer under way. */
const longestRequest = 60_000;

/** Makes the document of a draft: once, however many phones try, and whatever became of the answers to earlier tries. */
export async function createFromDraft(stored: StoredDraft, request: BusinessDocument): Promise<Result<BusinessDocument>> {
  const made = await madeBefore(stored);
  if (!made.success) return made;
  if (made.data) {
    // The web application may have changed the draft since.
    if (!wasSent(stored.row, request)) return giveWayTo(made.data, stored);
    await attachPicture(stored.type, stored.row.cells, made.data);
    return answered(made.data);
  }
  const source = await checkSource(stored.type, request, sourceTermsIn(stored.row.cells));
  if (!source.success) return source;
  const goods = source.data && isSalesDocument(stored.type) ? await goodsOf(source.data) : answered({});
  if (!goods.success) return goods;
  const begun = await begin(stored, request);
  if (!begun.success) return begun;
  const created = await getAddDocumentRepository(stored.type).create({ request: { ...request, ...goods.data } });
  if (created.success) await attachPicture(stored.type, stored.row.cells, created.data);
  else if (isRefusal(created.error)) await forgetAttempt(stored);
  return created;
}

/** The web application may have changed the draft since, and a service may keep a cell that an update leaves out. */
async function forgetAttempt(stored: StoredDraft) {
  const { table, type, row } = stored;
  const latest = noneIfRefused(await new CRMTableRepository().readDraft(table, type, row._id), row);
  if (!latest.success) return;
  const draft = latest.data ?? row;
  await writeCells(stored, { ...cellsWithPayload(table, { ...draft.cells, creation: undefined }, draft), creation: null });
}

/** The document that an earlier try has made, although nobody heard of it; nothing if there is none. While a colleague's try can still be under way, that is the failure. */
export async function madeBefore(stored: StoredDraft): Promise<Result<BusinessDocument | undefined>> {
  const attempt = attemptOf(stored.row);
  if (!attempt) return answered(undefined);
  const { table, type, row } = stored;
  const drafts = noneIfRefused(await new CRMTableRepository().getAllDrafts(draftQuery(table, type)), []);
  if (!drafts.success) return drafts;
  const ofOthers = drafts.data.filter(({ _id }) => _id !== row._id).map((draft) => draft[documentDesigns[type].codeKey]);
  const made = await findMade(attempt, type, ofOthers);
  if (!made.success) return made;
  const canArrive = attempt.by !== thisPhone && Math.abs(Date.now() - attempt.at) < longestRequest;
  return made.data || !canArrive ? made : conflict(strings('draft_being_created'));
}

/** The document that was made unnoticed takes the draft's place, and whoever was about to change or delete the draft is told. */
export async function giveWayTo(made: BusinessDocument, { table, type, row }: StoredDraft): Promise<Failure> {
  await attachPicture(type, row.cells, made);
  const { multiApprovalDetails } = row;
  const payload = { ...made, multiApprovalDetails, approvalStatus: APPROVAL_STATUS.APPROVED, documentSequenceCode: undefined };
  const cells = { ...row.cells, approvalStatus: APPROVAL_STATUS.APPROVED, documentCode: made.documentSequenceCode };
  await writeCells({ table, type, row }, cellsWithPayload(table, cells, payload));
  return conflict(strings('draft_already_created', { number: made.documentSequenceCode ?? '' }));
}

/** Whether an earlier try has sent the very same. */
const wasSent = (row: Draft, request: BusinessDocument) => attemptOf(row)?.sent === shortFormOf(request);

/**
 * Notes the attempt in the row. Of two phones that do so at the same time, only the one whose note stays goes on, and none that
 * comes upon a document of the other's. Where the server refuses to keep or to tell any of this, nobody else is known to be at it.
 */
async function begin(stored: StoredDraft, request: BusinessDocument): Promise<Result<unknown>> {
  const { table, type, row } = stored;
  const traits = traitsOf(request, type);
  const before = await documentsWith(traits, type);
  if (!before.success) return before;
  const known = before.data.map((document) => document[documentDesigns[type].codeKey] ?? '');
  const attempt: Attempt = { by: thisPhone, at: Date.now(), traits, lines: linesIn(request, type), known, sent: shortFormOf(request) };
  // Much may have been asked since the row was read.
  const start = Date.now();
  const repository = new CRMTableRepository();
  const latest = noneIfRefused(await repository.readDraft(table, type, row._id), row);
  if (!latest.success) return latest;
  if (latest.data && payloadCell(table, latest.data.cells) !== payloadCell(table, row.cells)) return conflict(strings('draft_being_created'));
  const noted = cellsWithPayload(table, { ...row.cells, creation: attempt }, row);
  const written = await writeCells(stored, noted);
  if (!written.success && (!isRefusal(written.error) || isMissing(written.error))) return written;
  await othersHaveWritten(start);
  const [answer, made] = await Promise.all([repository.readDraft(table, type, row._id), findMade(attempt, type)]);
  // A refused note leaves the row as it was.
  const expected = written.success ? noted : row.cells;
  const left = noneIfRefused(answer, { cells: expected });
  if (!left.success) return left;
  if (!made.success) return made;
  const isAsWritten = !latest.data || payloadCell(table, left.data?.cells) === payloadCell(table, expected);
  return isAsWritten && !made.data ? made : conflict(strings('draft_being_created'));
}

/** After a write to a row that was read at `start`: whoever has read it before the write needs about as long until theirs stands. */
export const othersHaveWritten = (start: number) => new Promise((done) => setTimeout(done, Date.now() - start));

const writeCells = ({ table, row }: StoredDraft, cells: Cells) =>
  new CRMTableRepository().updateDraftObject({ tableId: table._id, recordId: row._id, request: { cells } });

const dayIn = (document: BusinessDocument, key: DocumentDateKey) => getDateInYYYYMMDDFormat(validateDate(document[key]) || null);

function traitsOf(document: BusinessDocument, type: DocumentType): Traits {
  const { contact, totalAmount = 0, roundOffAmountInDocumentCurrency, tcsAmount, totalTdsAmount } = document;
  const added = [roundOffAmountInDocumentCurrency, tcsAmount, totalTdsAmount].map((amount) => Math.abs(amount ?? 0));
  return {
    name: contact?.name ?? '',
    day: dayIn(document, documentDesigns[type].dateKey),
    total: totalAmount,
    leeway: added.reduce((sum, amount) => sum + amount, 1),
  };
}

const linesIn = (document: BusinessDocument, type: DocumentType) =>
  getDocumentLines(type, document)
    .map(({ productCode = '', productQuantity }) => `${productCode} ${roundQuantity(toAmount(productQuantity))}`)
    .sort();

/** The document that was made with this number, if it holds the same, although nobody heard of it. */
export async function findByNumber(request: BusinessDocument, type: DocumentType): Promise<Result<BusinessDocument | undefined>> {
  const alike = await documentsWith(traitsOf(request, type), type);
  if (!alike.success) return alike;
  const { [documentDesigns[type].codeKey]: code } = alike.data.find(({ documentSequenceCode: number }) => number === request.documentSequenceCode) ?? {};
  if (!code) return answered(undefined);
  const made = noneIfRefused(await getAddDocumentRepository(type).apiClient.getDocumentDetails(code), undefined);
  const heldBy = (document: BusinessDocument) => [
    linesIn(document, type),
    getDocumentLines(type, document)
      .map(({ totalAmount }) => roundToScale(toAmount(totalAmount)))
      .sort(),
    document.memo,
    dayIn(document, documentDesigns[type].dueDateKey),
  ];
  return mapped(made, (document) => (document && isSameInput(heldBy(document), heldBy(request)) ? document : undefined));
}

/** What has come of the attempt. Lists don't tell the lines, so whatever looks like it is read. */
async function findMade({ traits, lines, known }: Attempt, type: DocumentType, ofOthers: unknown[] = []): Promise<Result<BusinessDocument | undefined>> {
  const alike = await documentsWith(traits, type);
  if (!alike.success) return alike;
  for (const document of alike.data) {
    const code = document[documentDesigns[type].codeKey] ?? '';
    if (known.includes(code) || ofOthers.includes(code)) continue;
    const details = noneIfRefused(await getAddDocumentRepository(type).apiClient.getDocumentDetails(code), undefined);
    if (!details.success) return details;
    if (details.data && isSameInput(linesIn(details.data, type), lines)) return answered(document);
  }
  return answered(undefined);
}

async function documentsWith({ name, day, total, leeway }: Traits, type: DocumentType): Promise<Result<BusinessDocument[]>> {
  const { dateKey, payments } = documentDesigns[type];
  const query = day && `${dateKey}<=${day},${dateKey}>=${day}`;
  // Those of quotations and orders are only known to give ten at once.
  const limit = payments ? 50 : 10;
  const found: BusinessDocument[] = [];
  const failure = await readPages(
    async (page) => noneIfRefused(await getAddDocumentRepository(type).getList(limit, page, query), { last: true, content: [] }),
    ({ content = [], last }) => {
      found.push(...content.filter(({ contact, totalAmount = 0 }) => (contact?.name ?? '') === name && Math.abs(totalAmount - total) < leeway));
      return last || !content.length;
    },
  );
  return failure ?? answered(found);
}

/** What is left of the source, which the document itself may have taken, and how far the approval has come. */
const notCompared = ['pendingQuantity', 'approvalStatus', 'multiApprovalDetails'];

function shortFormOf(request: BusinessDocument) {
  let sum = 0;
  for (const character of JSON.stringify(request, (name, value) => (notCompared.includes(name) ? undefined : value || undefined)))
    sum = (sum * 31 + character.charCodeAt(0)) % 1_000_000_007;
  return sum;
}
