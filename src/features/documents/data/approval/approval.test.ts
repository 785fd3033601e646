/*
 * Plays approval decisions from the offered button to the created invoice, against the server that
 * the suite imitates. Before a test the session is signed in and the rules are loaded into it.
 * Tests then change rules or rows directly in the server's records, let somebody decide through
 * `saveApprovalStatus`, and look at the row, its history and the invoices. The user is switched
 * within the one session, so the last email that was set stays in force. Held, lost and refused
 * requests put a second phone or the web application between two steps of one decision.
 */
import { beforeEach, expect, test } from 'vitest';
import { people } from '@/../suite/demo/demo';
import { setApprovalRules } from '@/../suite/engines/approvalRules';
import { Documents } from '@/../suite/engines/documents';
import { Table } from '@/../suite/engines/tables';
import { signIn, useSuite } from '@/../suite/testing';
import { AppModules } from '@/core/constants/AppModules';
import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import type { TableConfiguration } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import type { Decision } from '../BusinessDocument';
import { CRMTableRepository } from '../tables/CRMTableRepository';
import { getTableData } from '../tables/columns';
import { cellsWithPayload, draftQuery } from '../tables/draftRows';
import { type Draft, encodeDraft } from '../tables/payload';
import { ApprovalRepository } from './ApprovalRepository';
import type { ApprovalRule, RuleField } from './ApprovalRule';
import { ApprovalUtils } from './ApprovalUtils';

const { suite } = useSuite();
/**
 * Unless a test says otherwise, `sam` is the author whose documents need approval, and the others
 * decide.
 */
const [maya, sam, nina] = [people.unitedStates.email, people.secondFactor.email, people.bookkeeper.email];
const waitingMemo = /spring tours/;
let tenantId: number;

// The order matters: the tenant is known only after the sign-in, and the rules are asked for last
// because the session that keeps them must exist first.
beforeEach(async () => {
  await signIn(suite, 'unitedStates');
  tenantId = TokenManager.shared().getSelectedTenant()?.id ?? 0;
  await new ApprovalRepository().getApprovalConditions();
});

/** What the session keeps of the last answer. */
const keptRules = () => TokenManager.shared().getApprovalConditionData() as ApprovalRule[] | undefined;
const table = () => getTableData('DRAFT') as TableConfiguration;
/**
 * Reads and writes the server's records without a request, so a test can change a row behind the
 * application's back. It is a function because `tenantId` has no value before `beforeEach` has
 * run.
 */
const rows = () => new Table(suite.records, tenantId, 'DRAFT');
/**
 * Counts only invoices with the memo of the waiting draft, so that others of the tenant don't
 * disturb the numbers.
 */
const createdInvoices = () => new Documents(suite.records, tenantId).of('SALES_INVOICE').filter(({ memo }) => waitingMemo.test(String(memo)));
/**
 * Levels are numbered from 1 in the order given: `levels(['ANY', sam], ['ALL', maya])` makes level
 * 1 with one approver and level 2 where all must approve.
 */
const levels = (...entries: ['ANY' | 'ALL', ...string[]][]) => ({
  multiApprovalDetails: entries.map(([condition, ...approver], index) => ({ level: index + 1, condition, approver })),
});

const above = (value: string) => ({ conditions: [{ code: 'totalAmount', opr: 'gt', value }] });

/**
 * Fills in the type and the author unless the field brings its own. The rules are loaded again
 * afterwards, because `offers` judges by those that the session keeps.
 */
async function rule(...fields: RuleField[]) {
  setApprovalRules(suite.records, tenantId, ...fields.map((field) => ({ field_type: 'SALES_INVOICE', approvalFor: sam, ...field })));
  await new ApprovalRepository().getApprovalConditions();
}

/** The invoice of the demo that waits, as the list has it. */
async function waiting() {
  // The result is undefined once the invoice has been created, as the list no longer has the row.
  // Several tests use just that as their proof.
  const { data } = await new CRMTableRepository().getPagedRecordForDraft(draftQuery(table(), AppModules.SalesInvoice));
  return data?.find(({ memo }) => waitingMemo.test(memo ?? '')) as Draft;
}

/**
 * Tells which buttons a person sees: an empty list means no say at the moment, and only `APPROVED`
 * is left to somebody who has rejected.
 */
async function offers(email: string) {
  const draft = await waiting();
  TokenManager.shared().setZelkUser({ email });
  return (['APPROVED', 'REJECTED'] as const).filter((decision) => ApprovalUtils.isApproverButtonShow(keptRules(), 'SALES_INVOICE', draft, decision));
}

/** Answers "done", or the message of the failure. */
async function decide(email: string, decision: Decision, seen?: Draft) {
  // `seen` is a draft that was read earlier, like one in a list that has not been refreshed.
  // Without it the row is read just before the decision.
  const draft = seen ?? (await waiting());
  TokenManager.shared().setZelkUser({ email });
  // Both callbacks resolve the promise, so a failure is compared by its text and needs no catch.
  return new Promise((end) => {
    ApprovalUtils.saveApprovalStatus(
      decision,
      draft,
      keptRules(),
      table(),
      () => end('done'),
      ({ message }) => end(message),
    );
  });
}

// The rule has two levels. The first approval therefore only moves the draft from level 1 to 2,
// and the second one, at the last level, creates the invoice.
test("the demo's rule leads through the bookkeeper and the owner to the invoice", async () => {
  const { _id, totalAmount } = await waiting();
  expect([await offers(sam), await offers(nina)]).toEqual([[], ['APPROVED', 'REJECTED']]);
  await decide(nina, 'APPROVED');
  expect((await waiting()).multiApprovalDetails).toEqual({
    currentLevel: 2,
    currentLevelName: '',
    approvalHistory: [{ level: 1, approvedBy: nina, approvedDate: getDateInDDMMYYYYFormat(new Date()), status: 'APPROVED', Remarks: '' }],
    approverUsers: { 1: [nina] },
    rejectedUsers: { 1: [] },
    approvalRequiredFor: '',
  });
  // Having approved level 1 gives no say at level 2, and no invoice may exist before the last
  // level has decided.
  expect([await offers(nina), createdInvoices()]).toEqual([[], []]);

  await decide(maya, 'APPROVED');
  expect(createdInvoices()).toMatchObject([{ totalAmount, draft: false }]);
  const documentCode = createdInvoices()[0]?.documentSequenceCode;
  // The row is not deleted with the creation. It stays with its status and the number of the
  // invoice, and only drops out of the waiting list.
  expect(rows().rows.find((row) => row._id === _id)?.cells).toMatchObject({ approvalStatus: 'APPROVED', documentCode });
  expect(await waiting()).toBeUndefined();
});

type Step = [who: string, decision: Decision, then: string];

// After each step: the draft's status, its cell's status and its level; or "created".
test.each<[string, RuleField[], Step[]]>([
  ['one step', [{ approver: `${nina},${maya}` }], [[maya, 'APPROVED', 'created']]],
  [
    'one step, rejected and then approved after all',
    [{ approver: `${nina},${maya}` }],
    [
      [maya, 'REJECTED', 'REJECTED REJECTED 1'],
      [nina, 'APPROVED', 'created'],
    ],
  ],
  [
    'any of two, then all of two',
    [levels(['ANY', sam, nina], ['ALL', nina, maya])],
    [
      [sam, 'REJECTED', 'PENDING_FOR_APPROVAL REJECTED 1'],
      [sam, 'APPROVED', 'PENDING_FOR_APPROVAL PENDING_FOR_APPROVAL 2'],
      [maya, 'APPROVED', 'PENDING_FOR_APPROVAL PENDING_FOR_APPROVAL 2'],
      [nina, 'REJECTED', 'PENDING_FOR_APPROVAL REJECTED 2'],
      [nina, 'APPROVED', 'created'],
    ],
  ],
  [
    'all of two, then one who rejects',
    [levels(['ALL', sam, nina], ['ANY', maya])],
    [
      [sam, 'APPROVED', 'PENDING_FOR_APPROVAL PENDING_FOR_APPROVAL 1'],
      [nina, 'APPROVED', 'PENDING_FOR_APPROVAL PENDING_FOR_APPROVAL 2'],
      [maya, 'REJECTED', 'REJECTED REJECTED 2'],
    ],
  ],
  [
    'any, then the word of all, who are one and reject',
    [levels(['ANY', sam], ['ALL', maya])],
    [
      [sam, 'APPROVED', 'PENDING_FOR_APPROVAL PENDING_FOR_APPROVAL 2'],
      [maya, 'REJECTED', 'REJECTED REJECTED 2'],
    ],
  ],
  [
    "two levels, behind somebody else's rule with one",
    [levels(['ANY', 'other@harborbikes.example']), levels(['ANY', nina], ['ANY', maya])],
    [
      [nina, 'APPROVED', 'PENDING_FOR_APPROVAL PENDING_FOR_APPROVAL 2'],
      [maya, 'APPROVED', 'created'],
    ],
  ],
])('%s', async (_, fields, steps) => {
  // The steps of a case build on each other, as each decides about the row that the one before has
  // left.
  await rule(...fields);
  // A rejection ends the approval only at the last level, and there only if nobody else is
  // awaited. With `ALL` for two people the draft stays pending and just its cell says `REJECTED`;
  // with `ALL` for a single person the draft itself is rejected.
  for (const [who, decision, then] of steps) {
    expect(await decide(who, decision)).toBe('done');
    const draft = await waiting();
    expect(draft ? `${draft.approvalStatus} ${draft.cells.approvalStatus} ${draft.multiApprovalDetails?.currentLevel}` : 'created').toBe(then);
    // While the row still waits there must be no invoice, and once it is gone exactly one.
    expect(createdInvoices()).toHaveLength(draft ? 0 : 1);
    // A rejection can be taken back by approving, but can't be given twice.
    if (draft && decision === 'REJECTED') expect(await offers(who)).toEqual(['APPROVED']);
  }
});

/** Rewrites the waiting invoice, as a save from the editor does. */
async function change(document: Partial<Draft>) {
  // The cells are taken out of the draft first, so that they are passed on as cells and don't end
  // up inside the payload as well.
  const { cells, ...draft } = await waiting();
  rows().replace(draft._id, cellsWithPayload(table(), cells, { ...draft, ...document }));
}

test('after a change all levels decide again, also who has rejected; what is said in the history counts no more', async () => {
  await rule(levels(['ALL', sam, nina], ['ANY', maya]));
  await decide(sam, 'APPROVED');
  await decide(nina, 'REJECTED');
  const { multiApprovalDetails } = await waiting();
  // Both lists of deciders are emptied while the history keeps its two entries. Lists that are
  // there, even empty ones, count before the history, so the approval starts again at level 1.
  await change({ multiApprovalDetails: { ...multiApprovalDetails, currentLevel: 1, approverUsers: {}, rejectedUsers: {} } });
  expect([await offers(sam), await offers(nina), await offers(maya)]).toEqual([['APPROVED', 'REJECTED'], ['APPROVED', 'REJECTED'], []]);
  await decide(nina, 'APPROVED');
  // The third entry joins the two old ones in the history, yet the earlier approval of `sam` is
  // not in `approverUsers`. It has to be given again before level 2 opens.
  expect((await waiting()).multiApprovalDetails).toMatchObject({ currentLevel: 1, approverUsers: { 1: [nina] }, approvalHistory: { length: 3 } });
  await decide(sam, 'APPROVED');
  expect([await offers(sam), await offers(maya)]).toEqual([[], ['APPROVED', 'REJECTED']]);
});

test('who has decided is read from the history where a row tells it nowhere else', async () => {
  await rule(levels(['ALL', sam, nina]));
  const approvalHistory = [{ level: 1, approvedBy: sam, approvedDate: '', status: 'APPROVED' as const, Remarks: '' }];
  // Here the lists are absent rather than empty, so the one approval in the history counts: `sam`
  // is offered nothing, and the approval of `nina` completes the level.
  await change({ multiApprovalDetails: { currentLevel: 1, approvalHistory } });
  expect(await offers(sam)).toEqual([]);
  await decide(nina, 'APPROVED');
  expect(createdInvoices()).toHaveLength(1);
});

test('what was changed until no rule applies is decided by the approvers of its type; while one applies, by its own', async () => {
  // Neither limit is reached, so the approvers of both rules may decide. In the second half the
  // limit of 1 is passed, and only the approver of that rule is left.
  await rule({ approver: nina, ...above('9000000') }, { approver: maya, ...above('8000000') });
  expect([await offers(sam), await offers(nina), await offers(maya)]).toEqual([[], ['APPROVED', 'REJECTED'], ['APPROVED', 'REJECTED']]);
  await rule({ approver: nina, ...above('9000000') }, { approver: maya, ...above('1') });
  expect([await offers(nina), await offers(maya)]).toEqual([[], ['APPROVED', 'REJECTED']]);
});

test.each<[string, RuleField[], details: object, mayDecide: string[]]>([
  ['of two who approve each other, the other one', [{ approver: nina }, { approvalFor: nina, approver: sam }], { approvalRequiredFor: sam }, [nina]],
  ['the author too, if the rule over them says so', [{ approver: `${sam},${nina}` }], { approvalRequiredFor: sam }, [sam, nina]],
  ['anybody of its type, where no rule is over the author any more', [{ approvalFor: nina, approver: maya }], { approvalRequiredFor: sam }, [maya]],
  ['nobody of a rule with levels that does not apply', [{ ...levels(['ANY', nina]), ...above('9000000') }, { approver: maya }], {}, [maya]],
  ['the last level, when a later one has left the rule', [levels(['ANY', sam], ['ANY', nina])], { currentLevel: 3 }, [nina]],
  ['the next level, when nobody is left in its own', [levels(['ANY'], ['ANY', nina], ['ANY', maya])], {}, [nina]],
])('who decides: %s', async (_, fields, details, mayDecide) => {
  await rule(...fields);
  // The details of a case come last and may replace the level: `{ currentLevel: 3 }` puts the
  // draft beyond a rule that has two levels.
  await change({ multiApprovalDetails: { currentLevel: 1, ...details } });
  const everybody = [];
  // People are asked in this fixed order, so the expected lists must name them in the same one.
  for (const email of [sam, nina, maya]) if ((await offers(email)).length) everybody.push(email);
  expect(everybody).toEqual(mayDecide);
});

test('a document is created by the last level when a later one has left the rule', async () => {
  await rule(levels(['ANY', sam], ['ANY', nina]));
  // Level 3 is past the end of a rule with two levels. Its last level decides instead, and counts
  // as the last, so one approval is enough for the invoice.
  await change({ multiApprovalDetails: { currentLevel: 3 } });
  await decide(nina, 'APPROVED');
  expect(createdInvoices()).toHaveLength(1);
});

test('a decision from an old list builds on what others have decided since, and creates no second invoice', async () => {
  await rule(levels(['ALL', nina, maya]));
  const old = await waiting();
  // `old` keeps the state before this approval. The later decisions made from it only come out
  // right if they are based on the row as it is now, not on the draft handed in.
  await decide(nina, 'APPROVED', old);
  expect(await decide(nina, 'REJECTED', old)).toBe(strings('decision_too_late'));
  // Two taps at the same moment both hear that it is done, but they must share one invoice.
  expect(await Promise.all([decide(maya, 'APPROVED', old), decide(maya, 'APPROVED', old)])).toEqual(['done', 'done']);
  expect(createdInvoices()).toHaveLength(1);
});

test('who decides is read with each decision, however old the list is that it was offered in', async () => {
  await rule({ approver: `${maya},${nina}` });
  const seen = await waiting();
  // Changed on the server only, without loading the rules again. The session still names `maya` as
  // an approver, so her refusal proves that the rules were read anew; `nina` is in both versions.
  setApprovalRules(suite.records, tenantId, { field_type: 'SALES_INVOICE', approvalFor: sam, approver: `${nina},${sam}` });
  expect(await decide(maya, 'APPROVED', seen)).toBe(strings('decision_too_late'));
  expect(createdInvoices()).toEqual([]);
  expect(await decide(nina, 'APPROVED', seen)).toBe('done');
});

test('nothing is approved but what the approver saw, nor what that cannot be read again', async () => {
  await rule({ approver: maya });
  const seen = await waiting();
  // Either the row or the rules can't be read. The decision then ends with the server's own
  // message, since nothing can be compared or checked.
  for (const failing of ['paged-record', 'books_vexa_approval']) {
    suite.failNext(failing, { status: 503, body: { message: 'Back soon.' } });
    expect(await decide(maya, 'APPROVED', seen)).toBe('Back soon.');
  }
  // Each round starts from `seen` again, so just one field differs at a time: once the amount,
  // once the contact.
  for (const changed of [{ totalAmount: 99999 }, { contactCode: 'SOMEBODY-ELSE' }]) {
    rows().replace(seen._id, cellsWithPayload(table(), seen.cells, { ...seen, ...changed }));
    expect(await decide(maya, 'APPROVED', seen)).toBe(strings('decision_outdated'));
  }
  expect(createdInvoices()).toEqual([]);
});

test('what the server refuses to tell stops no decision; a row that is gone does', async () => {
  await rule({ approver: maya });
  const seen = await waiting();
  rows().remove(seen._id);
  expect(await decide(maya, 'APPROVED', seen)).toBe(strings('decision_too_late'));
  // The row comes back under a new id, which the old draft has to be given, or the decision would
  // look for the row that was removed.
  const { _id } = rows().add(seen.cells);
  // A 403 is a refusal to tell and doesn't hold up the decision, unlike the 503 in the test
  // before, which does.
  for (const look of ['paged-record', /^GET/]) suite.failNext(look, { status: 403, body: {} }, 9);
  expect(await decide(maya, 'APPROVED', { ...seen, _id })).toBe('done');
  expect(createdInvoices()).toHaveLength(1);
});

test('a refused invoice leaves the row as it was', async () => {
  await rule({ approver: maya });
  const seen = await waiting();
  suite.failNext(createInvoice, { status: 400, body: { message: 'The books are closed.' } });
  expect(await decide(maya, 'APPROVED')).toBe('The books are closed.');
  // The whole row is compared, cells included. A note about the creation, written before the
  // invoice was asked for, must therefore be gone after the refusal.
  expect(await waiting()).toEqual(seen);
});

/**
 * Tests further up use this too. That works because their bodies run only after the whole module
 * has been evaluated.
 */
const createInvoice = 'POST invoices/sales';

/** What the row tells of an approval that has not come to its end, as another phone has written it. */
async function fromAnotherPhone(more?: object) {
  const draft = await waiting();
  // The row's own note is kept and only its owner replaced, so the application can't recognise the
  // attempt as one of this phone. `more` can overwrite further parts, such as the time.
  const creation = { ...(draft.cells.creation as object), by: 'another phone', ...more };
  rows().replace(draft._id, cellsWithPayload(table(), { ...draft.cells, creation }, draft));
}

test.each(['the answer was lost', 'the row could not be written'])('when %s, the next approval finds the invoice, on whichever phone', async (fault) => {
  await rule({ approver: `${maya},${nina}` });
  if (fault === 'the answer was lost') {
    suite.failNext(createInvoice, 'lost');
    expect(await decide(maya, 'APPROVED')).toBe(strings('no_answer_came'));
  } else {
    // The creation is held so that the failure can be set up behind it. Set up earlier, it would
    // hit the note that is written to the row before the invoice is asked for.
    const creation = suite.holdNext(createInvoice);
    const deciding = decide(maya, 'APPROVED');
    await creation.arrived;
    suite.failNext(/^PUT .*record/, { status: 500, body: { message: 'Not now.' } });
    creation.release();
    expect(await deciding).toBe('Not now.');
  }
  await fromAnotherPhone();
  // With an invoice in the books a rejection comes too late and is refused, while an approval
  // takes over that invoice instead of creating another.
  expect(await decide(nina, 'REJECTED')).toBe(strings('approval_already_created'));
  expect(await decide(nina, 'APPROVED')).toBe('done');
  expect([createdInvoices().length, await waiting()]).toEqual([1, undefined]);
});

test.each<[string, RuleField, Decision]>([
  ['the last approval', { approver: maya }, 'APPROVED'],
  ['one of several approvals', levels(['ALL', maya, nina]), 'APPROVED'],
  ['an approval with a level after it', levels(['ANY', maya], ['ANY', maya]), 'APPROVED'],
  ['a rejection', { approver: maya }, 'REJECTED'],
])('%s that was recorded without an answer is done with the next try, which writes nothing', async (_, field, decision) => {
  await rule(field);
  const seen = await waiting();
  // Only the approval of a one-step rule leads to an invoice here; the cases with levels and the
  // rejection just write the row.
  const creates = decision === 'APPROVED' && 'approver' in field;
  // Where an invoice is created, the row is written before and after it, and the second answer is
  // the one to lose. Without a creation the first write is already the decision.
  const creation = creates ? suite.holdNext(createInvoice) : undefined;
  const writing = /^PUT .*record/;
  const deciding = creation && decide(maya, decision);
  await creation?.arrived;
  suite.failNext(writing, 'lost');
  creation?.release();
  expect(await (deciding ?? decide(maya, decision))).toBe(strings('no_answer_came'));
  const written = suite.sent(writing).length;
  // The retry comes from the draft as first seen. In the case with the same approver on two levels
  // it must be taken for the approval of level 1 that is already recorded, not for one of level 2;
  // the unchanged number of writes shows it.
  expect(await decide(maya, decision, seen)).toBe('done');
  expect([suite.sent(writing).length, createdInvoices().length]).toEqual([written, creates ? 1 : 0]);
});

test('while the approval of another phone may still be under way nobody else creates the invoice; later they do, whatever looks like it', async () => {
  await rule({ approver: `${maya},${nina}` });
  const { cells } = await waiting();
  // No invoice comes of this attempt, but its note stays in the row. From the row alone nobody can
  // tell whether the creation is still under way.
  suite.failNext(createInvoice, 'none');
  await decide(maya, 'APPROVED');
  await fromAnotherPhone();
  for (const decision of ['APPROVED', 'REJECTED'] as const) expect(await decide(nina, decision)).toBe(strings('draft_being_created'));

  // A second draft with the same content. Its invoice looks just like the one that the first draft
  // could have led to, and must not be mistaken for it.
  const twin = rows().add(cells);
  expect(await decide(nina, 'APPROVED', { ...(await waiting()), ...twin })).toBe('done');
  // After 61 seconds the other phone is no longer waited for. The approval then creates the first
  // draft's own invoice, which makes two with that of the twin.
  await fromAnotherPhone({ at: Date.now() - 61_000 });
  expect(await decide(nina, 'APPROVED')).toBe('done');
  expect(createdInvoices()).toHaveLength(2);
});

test('of two phones that approve at the same moment one creates the invoice', async () => {
  await rule({ approver: `${maya},${nina}` });
  const note = suite.holdNext(/^PUT .*record/);
  const deciding = decide(maya, 'APPROVED');
  await note.arrived;
  // The other phone's note lands while this phone's own is still on its way. This phone has to
  // notice that after sending it, and give way before any invoice is asked for.
  await fromAnotherPhone();
  note.release();
  expect(await deciding).toBe(strings('draft_being_created'));
  expect(createdInvoices()).toEqual([]);
});

/** The web application writes the payload anew, and leaves the other cells alone. */
function changeOnTheWeb(draft: Draft, change: Partial<Draft> = { memo: 'No spring tours' }) {
  const { payloadId } = draftQuery(table(), AppModules.SalesInvoice);
  // The cells are read at the moment of the save, so a note that the application has written
  // meanwhile stays in the row. The default memo still matches `waitingMemo`, or `waiting` would
  // not find the row afterwards.
  const cells = rows().rows.find(({ _id }) => _id === draft._id)?.cells;
  rows().replace(draft._id, { ...cells, [payloadId]: encodeDraft({ ...draft, ...change }) });
}

test.each([
  ['an approval', /^PUT .*record/, strings('draft_being_created')],
  ['the look at the rules', 'books_vexa_approval', strings('decision_outdated')],
  ['a refused creation', createInvoice, 'Not now.'],
])('what the web application saves during %s stays', async (_, request, message) => {
  await rule({ approver: maya });
  const draft = await waiting();
  // Only the third case should get as far as the creation. If one of the others did, it would hear
  // "Not now." instead of its own message.
  suite.failNext(createInvoice, { status: 400, body: { message: 'Not now.' } });
  const held = suite.holdNext(request);
  const deciding = decide(maya, 'APPROVED');
  await held.arrived;
  // What was asked beside it has its answer.
  await new Promise((done) => setTimeout(done, 50));
  changeOnTheWeb(draft);
  held.release();
  expect(await deciding).toBe(message);
  // The new memo must outlive the decision: neither writing the note nor taking it back after a
  // refusal may put the old payload in its place.
  expect([createdInvoices(), (await waiting()).memo]).toEqual([[], 'No spring tours']);
});

test('whoever approves what was changed after its invoice had been made unnoticed hears of that invoice', async () => {
  await rule({ approver: `${maya},${nina}` });
  suite.failNext(createInvoice, 'lost');
  await decide(maya, 'APPROVED');
  const draft = await waiting();
  changeOnTheWeb(draft);
  const [{ documentSequenceCode: number = '' } = {}] = createdInvoices();
  // The draft no longer matches the invoice that exists, so the approver is told its number
  // instead of "done". The row is closed with that number all the same, and no second invoice is
  // made.
  expect(await decide(nina, 'APPROVED')).toBe(strings('draft_already_created', { number }));
  expect(rows().rows.find(({ _id }) => _id === draft._id)?.cells).toMatchObject({ approvalStatus: 'APPROVED', documentCode: number });
  expect([createdInvoices().length, await waiting()]).toEqual([1, undefined]);
});

test('what the web application has saved again unchanged, but for empty fields, is approved as the invoice that was made unnoticed', async () => {
  await rule({ approver: `${maya},${nina}` });
  suite.failNext(createInvoice, 'lost');
  await decide(maya, 'APPROVED');
  // Passing a change of its own leaves the memo as it was. The only difference to the invoice is
  // an empty field, which doesn't count as one.
  changeOnTheWeb(await waiting(), { referenceNumber: '' } as Partial<Draft>);
  expect(await decide(nina, 'APPROVED')).toBe('done');
});

test('of two who must both approve and do so at the same moment, neither approval is lost', async () => {
  // The third approver never decides, so the level stays open and the row can still be read from
  // the list at the end.
  await rule(levels(['ALL', nina, maya, sam]));
  const { cells, ...seen } = await waiting();
  const byMaya = { currentLevel: 1, approverUsers: { 1: [maya] }, approvalHistory: [{ level: 1, approvedBy: maya, approvedDate: '', status: 'APPROVED' }] };
  const note = suite.holdNext(/^PUT .*record/);
  const deciding = decide(nina, 'APPROVED');
  await note.arrived;
  // The other approval reaches the row while this one is held. The expected order, `maya` before
  // `nina`, shows that the held decision is added to the newer row instead of replacing it.
  rows().replace(seen._id, cellsWithPayload(table(), cells, { ...seen, multiApprovalDetails: byMaya as never }));
  note.release();
  expect(await deciding).toBe('done');
  expect((await waiting()).multiApprovalDetails).toMatchObject({ approverUsers: { 1: [maya, nina] }, approvalHistory: { length: 2 } });
});

test('what was saved as a draft after its rejection is approved as an invoice that counts', async () => {
  const draft = await waiting();
  // Both marks of a draft are set in the payload, and neither may reach the invoice. Two approvals
  // follow because the demo's rule has two levels.
  rows().replace(draft._id, cellsWithPayload(table(), draft.cells, { ...draft, draft: true, status: 'DRAFT' }));
  await decide(nina, 'APPROVED');
  await decide(maya, 'APPROVED');
  expect(createdInvoices()).toMatchObject([{ draft: false, status: 'OPEN' }]);
});

test('a row that names its type only by its text is approved too', async () => {
  await rule({ approver: maya });
  const { cells, ...draft } = await waiting();
  // The type is removed from the cell and from the payload, so it has to be found by what the
  // other cells say.
  rows().replace(draft._id, cellsWithPayload(table(), { ...cells, documentType: undefined }, { ...draft, documentType: undefined }));
  expect(await decide(maya, 'APPROVED')).toBe('done');
  expect(createdInvoices()).toHaveLength(1);
});

test('an answer without a body is no rules, and a failure keeps those that are known', async () => {
  suite.failNext('books_vexa_approval', { status: 500 });
  await new ApprovalRepository().getApprovalConditions();
  // The one rule from `beforeEach` survives the failed request. An empty body with status 200 is
  // an answer, though, and means that there are no rules.
  expect(keptRules()).toHaveLength(1);
  suite.failNext('books_vexa_approval', { status: 200, body: '' });
  expect((await new ApprovalRepository().getApprovalConditions()).data).toEqual([]);
});
