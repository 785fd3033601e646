/*
 * Builds what the editor sends, and repairs the names in what it gets back. bodyOf makes the
 * record to save and budgetRequestOf the question to the budgets; both take their lines from
 * totalsOf, so they agree on taxes and totals. namedLike works on records instead of form values:
 * it carries names and rates from the opened record over to a newer copy. None of them sends
 * anything itself.
 */
import type { CustomFieldDimension } from '@/component/customFields/data/records';
import { getDateInDDMMYYYYFormat, getDateInYYYYMMDDFormat } from '@/core/format/dates';
import { TokenManager } from '@/core/session/TokenManager';
import type { BudgetCheck } from '@/features/accounting/data/AccountApiClient';
import type { PaymentLine, PaymentRecord } from '@/features/documents/data/PaymentRecord';
import { getTotalAmount } from '../data/expenseDeposits';
import type { AddExpenseDepositParams } from '../data/params';
import type { EditorDesign } from './editorDesigns';
import { type ExpenseDepositFormData, type ExpenseDepositLine, totalsOf } from './editorValues';

/** What is saved: a new record, or the stored one with the form laid over it. */
export function bodyOf(
  { side, spends }: EditorDesign,
  { document, documentType }: Pick<AddExpenseDepositParams, 'document' | 'documentType'>,
  values: ExpenseDepositFormData,
): PaymentRecord {
  const { payee, account, customField } = values;
  const { accountItems, summary } = totalsOf(values);
  // Only a document with an id counts as stored. One without an id is treated as new, and none of
  // its fields are copied into the body.
  const edited = document?.id ? document : undefined;
  // A new record gets today's date if none was chosen. A stored one without a reference date stays
  // without, so saving it untouched doesn't add one.
  const referenceDate = values.refDate ?? (edited ? undefined : new Date());

  // The stored line is spread first, so fields unknown to the form survive and the form's values
  // win over the rest. A stored line keeps its own documentType, since one record can mix kinds; a
  // new line takes the editor's. totalAmount is added for expenses only.
  const itemOf = ({ stored, accountCode, accountName, taxCode, taxAmount, totalAmount, paymentAmount }: ExpenseDepositLine): PaymentLine => ({
    ...stored,
    documentType: stored?.documentType ?? documentType,
    documentCode: accountCode,
    [side.lineTextKey]: accountName ?? stored?.[side.lineTextKey],
    accountName,
    exchangeRate: 1,
    taxCode,
    taxAmount,
    ...(spends && { totalAmount }),
    paymentAmount,
  });

  // The order matters here too: the stored record lies underneath. contactCode and contactName are
  // set even when undefined, so that clearing the payee also removes the stored contact.
  return {
    ...edited,
    contactCode: payee?.code ?? undefined,
    contactName: payee?.name ?? undefined,
    currency: values.currencyCode,
    exchangeRate: values.exchangeRate,
    paymentType: values.serverPaymentType,
    referenceNumber: values.refDesc,
    referenceDate: referenceDate && getDateInYYYYMMDDFormat(referenceDate),
    amount: summary.totalAmount,
    documentDate: getDateInYYYYMMDDFormat(values.date),
    memo: values.desc,
    tenantId: TokenManager.shared().getSelectedTenant()?.id,
    [side.accountKey]: account?.code,
    ...(spends && !edited && { accountName: account?.name }),
    [side.linesKey]: accountItems.map(itemOf),
    customField: spends && !customField.length ? undefined : customField,
    unitPriceGstInclusive: values.unitPriceGstInclusive,
  };
}

/** The record as it is now, with what the opened one was told by look-ups: the names and rates that a form shows, and sends back. */
export function namedLike({ side }: EditorDesign, opened: PaymentRecord, newest: PaymentRecord): PaymentRecord {
  const { accountKey, accountNameKey, linesKey } = side;
  const known = opened[linesKey] ?? [];
  const lines = newest[linesKey]?.map((line) => {
    // The first opened line with the same account code is enough, since only the account's name is
    // taken from it. A line whose account isn't among the opened ones keeps what it came with.
    const account = known.find(({ documentCode }) => documentCode === line.documentCode);
    const tax = known.find(({ taxCode }) => taxCode === line.taxCode);
    return { ...line, ...(account && { accountName: account.accountName }), ...(tax && { taxName: tax.taxName, taxRate: tax.taxRate }) };
  });
  // If the own account has changed meanwhile, the old name would stand beside a new code, so it is
  // copied only for the same account.
  const isSameAccount = newest[accountKey] === opened[accountKey];
  return { ...newest, ...(isSameAccount && { [accountNameKey]: opened[accountNameKey] }), [linesKey]: lines };
}

/** What the budgets are asked about an expense, in its own currency. */
export function budgetRequestOf(values: ExpenseDepositFormData, definitions: CustomFieldDimension[]): BudgetCheck {
  // Only fields defined as drop-downs go into the question. With a text field van and a drop-down
  // branch, the result is { branch: 'Kochi' }; with no drop-down, or before the definitions are
  // known, customField is undefined.
  const dropDowns = values.customField.filter(({ code }) => definitions.some((field) => field.code === code && field.fieldType === 'DROPDOWN'));
  return {
    documentDate: getDateInDDMMYYYYFormat(values.date),
    data: totalsOf(values).accountItems.map((line) => ({ accountCode: line.accountCode, amount: getTotalAmount(line, values.unitPriceGstInclusive) })),
    customField: dropDowns.length ? Object.fromEntries(dropDowns.map(({ code, value }) => [code, value])) : undefined,
  };
}
