/*
 * Decides whether a rule applies to a document. Each condition names a field by its code; the
 * field's value is looked up in the document and compared by the condition's operator, and the
 * results are joined by "and" or "or". A value that is missing or can't be computed makes its
 * condition fail and raises no error.
 */
import { getDateFromDDMMYYString } from '@/core/format/dates';
import { CurrencyUtils } from '@/core/format/money';
import type { BusinessDocument } from '../BusinessDocument';
import { getDesignByServerType } from '../DocumentDesign';
import type { DocumentLine } from '../DocumentLine';
import { type ApprovalRule, fieldOf, OPERATOR_LIST, type RuleCondition } from './ApprovalRule';

const eitherIsNumber = (one: unknown, other: unknown) => typeof one === 'number' || typeof other === 'number';
const isGreater = (one: unknown, other: unknown) => (eitherIsNumber(one, other) ? Number(one) > Number(other) : String(one) > String(other));
/**
 * Dates start with the day, so as text 30-12-2023 would come after 05-01-2024. They have to be
 * parsed before they are compared.
 */
const dayOf = (value: unknown) => getDateFromDDMMYYString(String(value)).getTime();

/**
 * A map finds only the tokens listed here; a plain object would also answer to inherited names
 * such as "constructor".
 */
const tests = new Map<string, (value: unknown, wanted: unknown) => boolean>([
  [OPERATOR_LIST.EQUAL.token, (value, wanted) => String(value) === wanted],
  [OPERATOR_LIST.CONTAINS.token, (value, wanted) => String(value).toLowerCase().includes(String(wanted).toLowerCase())],
  [OPERATOR_LIST.GREATER.token, isGreater],
  [OPERATOR_LIST.LESSER.token, (value, wanted) => isGreater(wanted, value)],
  [OPERATOR_LIST.GREATER_EQUAL.token, (value, wanted) => (eitherIsNumber(value, wanted) ? Number(value) >= Number(wanted) : dayOf(value) >= dayOf(wanted))],
]);

export function checkApprovalCondition(token: string, value: unknown, conditionValue: unknown) {
  return !!value && !!conditionValue && !!tests.get(token)?.(value, conditionValue);
}

export function getValueForConditions({ code }: Pick<RuleCondition, 'code'>, document: BusinessDocument): unknown {
  const design = getDesignByServerType(document.documentType);
  switch (code) {
    case 'contact':
      return document.contact?.name;
    case 'purchaseRequestDate':
      return document[design?.dateKey ?? 'documentDate'];
    case 'purchaseRequestDueDate':
      return document[design?.dueDateKey ?? 'dueDate'];
    case 'totalAmount':
      // The lines are summed, not the document's own total. A rate that is absent or 0 counts as
      // 1.
      return design && sumInBaseCurrency(document[design.linesKey], document.exchangeRate || 1);
    default:
      return document[code as keyof BusinessDocument];
  }
}

/** Limits are in the organisation's currency. Rounded, or the crumbs of binary fractions would keep 1000 from being "at least 1000". */
function sumInBaseCurrency(lines: DocumentLine[] | undefined, exchangeRate: number) {
  // One line without a total turns the sum into NaN, and the result into undefined, so that no
  // limit is judged by half a sum.
  const sum = lines?.reduce((total, line) => total + Number(line.totalAmount ?? Number.NaN), 0);
  return sum === undefined || Number.isNaN(sum) ? undefined : CurrencyUtils.convertToBase(sum, exchangeRate);
}

export const hasConditions = (rule: ApprovalRule) => !!fieldOf(rule).conditions?.length;

/** A rule without conditions applies to every document. */
export function appliesTo(rule: ApprovalRule, document: BusinessDocument) {
  const { conditions, logicalOperator } = fieldOf(rule);
  const holds = (condition: RuleCondition) => checkApprovalCondition(condition.opr, getValueForConditions(condition, document), condition.value);
  // Needed before the last line, as `some` on an empty list would say false.
  if (!conditions?.length) return true;
  return logicalOperator === 'and' ? conditions.every(holds) : conditions.some(holds);
}

export function isConditionApproverApply(rules: ApprovalRule[], document: BusinessDocument) {
  // No rules at all counts as applying, unlike rules of which none applies.
  return !rules.length || rules.some((rule) => appliesTo(rule, document));
}
