import type { DocumentLine } from '../DocumentLine';
import type { LineAccount } from '../embeddedRecords';
import { toNumber } from '../tax/amounts';
import { taxFields } from '../tax/taxBreakdown';
import { priceInBase } from './enteredAmounts';
import type { ItemDataProvider } from './ItemDataProvider';
import { calculatorFor } from './LineContext';

export const AccountItemDataProvider: ItemDataProvider<LineAccount> = {
  prepareDocument(account, context) {
    const { code: accountCode, name: accountName, description: accountDescription, taxCode, taxName, taxRate } = account;
    // Without a tax of its own it bears the contact's, as it does when the contact is chosen after it.
    const taxes = !taxCode && context.contactTax?.code ? taxFields(context.contactTax) : { taxCode, taxName, taxRate };
    const line = { account, accountCode, accountName, accountDescription, ...taxes, amount: 0, discountInPercent: false };
    return AccountItemDataProvider.computeItem(line, context);
  },

  changeItem: (line, { price, tax, description, account }) => ({
    ...line,
    ...(account && { account, accountCode: account.code, accountName: account.name, productName: account.name }),
    // Nothing is withheld on another account that bears none, where nobody could take it off.
    ...(account && !account.isTdsApplicable && { tdsInfoIndia: undefined, isTdsApplicableAccount: false }),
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
