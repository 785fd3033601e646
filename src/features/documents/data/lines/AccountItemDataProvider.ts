import type { DocumentLine } from '../DocumentLine';
import type { LineAccount } from '../embeddedRecords';
import { toNumber } from '../tax/amounts';
import { taxFields } from '../tax/taxBreakdown';
import { priceInBase } from './enteredAmounts';
import type { ItemDataProvider } from './ItemDataProvider';
import { calculatorFor, type LineContext } from './LineContext';

/** What a new line on this account bears: without a tax of its own the contact's, as it does when the contact is chosen after it. */
const taxOn = ({ taxCode, taxName, taxRate }: LineAccount, { contactTax }: LineContext) =>
  !taxCode && contactTax?.code ? taxFields(contactTax) : { tax: undefined, taxCode, taxName, taxRate };

/** A tax that the line doesn't have from its account was chosen by hand, and stays. So does that of an unknown account. */
function taxAfter({ account: former, taxCode }: DocumentLine, account: LineAccount, context: LineContext) {
  const isChosen = !former || (taxCode || '') !== (taxOn(former, context).taxCode || '');
  return isChosen ? {} : { ...taxOn(account, context), taxDetails: null };
}

export const AccountItemDataProvider: ItemDataProvider<LineAccount> = {
  prepareDocument(account, context) {
    const { code: accountCode, name: accountName, description: accountDescription } = account;
    const line = { account, accountCode, accountName, accountDescription, ...taxOn(account, context), amount: 0, discountInPercent: false };
    return AccountItemDataProvider.computeItem(line, context);
  },

  changeItem: (line, { price, tax, description, account }, context) => ({
    ...line,
    ...(account && { account, accountCode: account.code, accountName: account.name, productName: account.name, ...taxAfter(line, account, context) }),
    // Nothing is withheld on another account that bears none, where nobody could take it off.
    ...(account && !account.isTdsApplicable && { tdsInfoIndia: undefined, isTdsApplicableAccount: false }),
    ...(account && { formerTds: undefined }),
    // An opened document's lines show their amount as `unitPrice`.
    ...(price !== undefined && { amount: toNumber(price), ...('unitPrice' in line && { unitPrice: toNumber(price) }) }),
    ...(tax && taxFields(tax)),
    ...(description !== undefined && { accountDescription: description }),
  }),

  async computeItem(line, context) {
    const result = await new Promise<DocumentLine>((resolve) => calculatorFor(context).computeAccountItem(line, context.inclusive, resolve));
    return { ...result, amountInBaseCurrency: priceInBase(toNumber(result.amount), context.exchangeRate || 1, line.amountInBaseCurrency) };
  },
};
