/*
 * Checks the rules without a server: single comparisons first, then whether a whole order needs
 * approval, then who decides next. Documents and rules are plain objects, and only the signed-in
 * user comes from the session.
 */
import { expect, onTestFinished, test } from 'vitest';
import { TokenManager } from '@/core/session/TokenManager';
import type { BusinessDocument } from '../BusinessDocument';
import type { RuleField } from './ApprovalRule';
import { ApprovalUtils } from './ApprovalUtils';

// Two texts are compared as text, so '9' is greater than '10', but one number on either side makes
// it numeric. The value 0 counts as missing and fails even "less than 10". The wanted value of
// `eq` has to be text, so the number 10 doesn't equal 10.
test.each([
  ['gt', 1500, '1000', true],
  ['gt', '9', '10', true],
  ['gt', 9, '10', false],
  ['gt', 9, 'many', false],
  ['lt', 9, '10', true],
  ['lt', 0, '10', false],
  ['eq', 10, '10', true],
  ['eq', 10, 10, false],
  ['c', 'Harbor Bikes', 'BIKE', true],
  ['gteq', '05-01-2024', '31-12-2023', true],
  ['gteq', '30-12-2023', '31-12-2023', false],
  ['gteq', 'soon', '31-12-2023', false],
  ['gteq', 1000, '1000', true],
  ['gteq', 999.99, '1000', false],
  ['constructor', 1, 1, false],
])('%s of %j and %j is %s', (token, value, wanted, holds) => {
  expect(ApprovalUtils.checkApprovalCondition(token, value, wanted)).toBe(holds);
});

/**
 * The lines add up to 0.8 while the order's own total says 1, so a test can tell which of them was
 * used. In binary, 0.7 + 0.1 falls just short of 0.8, which only rounding makes "at least 0.8".
 */
const order: BusinessDocument = {
  documentType: 'SALES_ORDER',
  contact: { name: 'Ada' },
  salesOrderDate: '05-01-2024',
  salesOrderDueDate: '05-02-2024',
  salesOrderItems: [{ totalAmount: 0.7 }, { totalAmount: 0.1 }],
  totalAmount: 1,
};
const when = (...conditions: [string, string, string][]) => ({ conditions: conditions.map(([code, opr, value]) => ({ code, opr, value })) });
/**
 * Ids count down from 9, so the first rule gets 9 and the second 8.
 */
const rulesOf = (fields: RuleField[]) =>
  fields.map((field, index) => ({ wf_graph_id: 9 - index, fields: [{ field_type: 'SALES_ORDER', approvalFor: 'x@x,me@x', ...field }] }));

function signInAsMe() {
  TokenManager.shared().setZelkUser({ email: 'me@x' });
  // The user lives in the shared session and would otherwise still be signed in for the next test.
  onTestFinished(() => TokenManager.shared().forgetUser());
}

test.each<[string, RuleField[], boolean, exchangeRate?: number]>([
  ['no rules', [], false],
  ['a rule without conditions', [{}], true],
  ['a rule of another type', [{ field_type: 'QUOTATION' }], false],
  ['an address after a blank', [{ approvalFor: 'x@x, me@x' }], false],
  ['the sum of its lines', [when(['totalAmount', 'gteq', '0.8'])], true],
  [
    'the same sum at eighty rupees to the dollar: 64',
    [{ ...when(['totalAmount', 'gt', '63.9'], ['totalAmount', 'lt', '64.1']), logicalOperator: 'and' }],
    true,
    0.0125,
  ],
  ['not its own total', [when(['totalAmount', 'gt', '0.8'])], false],
  ['its own dates', [{ ...when(['purchaseRequestDate', 'eq', '05-01-2024'], ['purchaseRequestDueDate', 'gteq', '01-02-2024']), logicalOperator: 'and' }], true],
  ['one of two conditions', [when(['contact', 'eq', 'Ada'], ['memo', 'c', 'rush'])], true],
  ['one of two that must both hold', [{ ...when(['contact', 'eq', 'Ada'], ['memo', 'c', 'rush']), logicalOperator: 'and' }], false],
  ['a rule that fails beside one without conditions', [when(['contact', 'eq', 'Bo']), {}], true],
])('whether a sales order needs approval: %s', (_, fields, required, exchangeRate) => {
  signInAsMe();
  // With the rate 0.0125 the sum of 0.8 becomes 0.8 / 0.0125 = 64, between the two limits of that
  // case.
  expect(ApprovalUtils.isApprovalRequired(rulesOf(fields), { ...order, exchangeRate })).toBe(required);
});

test('names who decides next, and at which level', () => {
  signInAsMe();
  const levels = [1, 2].map((level) => ({ level, levelLabel: `Floor ${level}`, approver: [`a${level}@x`, `b${level}@x`] }));
  const rules = rulesOf([{ ...when(['contact', 'eq', 'Ada']), multiApprovalDetails: levels }, { approver: 'boss@x' }]);
  const draft = { ...order, multiApprovalDetails: { currentLevel: 2, approvalRequiredFor: 'x@x' } };
  // Rule 9 has levels and answers with the approvers of level 2, where the draft is; rule 8 has
  // one step and names its only approver.
  expect([...ApprovalUtils.getApproverEmail(rules, draft)].flat()).toEqual(['8', 'boss@x', '9', 'a2@x,b2@x']);
  const suffixes = [ApprovalUtils.getApprovalLevel(rules, draft, 'Rejected'), ApprovalUtils.getApprovalLevel(rules, order, 'Pending for approval')];
  expect([...suffixes, ApprovalUtils.getApprovalLevel(rules, draft, 'Approved')]).toEqual([' at Floor 2', ' at level 1', '']);
});
