/*
 * Turns a document's record into the texts that its form prints: `lineRows` for the table of items
 * and `totalRows` for the sums below. Without a record, as while a form is laid out, both give
 * sample or zero values instead. Which tax rows appear depends on how the tax is split, so that
 * the same amount isn't listed twice.
 */
import { type DocumentDesigner, type DocumentDesignerItem, isAboveZero, isZero, moneyText } from './DocumentDesignerUtil';

export interface LineRow {
  name?: string;
  quantity: string;
  /**
   * Left out unless the form splits tax by state and the line has a code.
   */
  hsn?: string;
  discount: string;
  tax: string;
  amount: string;
}

/**
 * Gives one text line for each share above zero, and the line's total tax where there is none.
 */
function taxText(line: DocumentDesignerItem, currency: string) {
  const shares = Object.entries({ Sgst: line.sgstAmount, Igst: line.igstAmount, Cgst: line.cgstAmount, Cess: line.cessAmount });
  // A missing amount becomes NaN, which isn't above zero, so it drops out together with the zeros.
  const texts = shares.flatMap(([name, amount]) => (Number(amount) > 0 ? `${name} : ${currency}${moneyText(amount)}` : []));
  return texts.join('\n') || currency + line.totalTax;
}

/** One sample where there are no lines. */
export function lineRows(record: DocumentDesigner | undefined, splitByState: boolean): LineRow[] {
  const currency = record?.currencyCode ?? '';
  if (!record?.itemList?.length) {
    const tax = splitByState ? 'CGST: 100 SGST: 100' : '100';
    return [{ name: 'Material Item 1', quantity: '1 x 1500', discount: `${currency} 200`, tax, amount: `${currency} 1400` }];
  }
  return record.itemList.map((line) => ({
    name: line.productName,
    quantity: `${line.quantity} x${line.unitPrice}`,
    hsn: splitByState && line.hsnOrSacCode ? `HSN/SAC: ${line.hsnOrSacCode}` : undefined,
    discount: currency + line.totalDiscount,
    tax: taxText(line, currency),
    amount: currency + line.totalAmount,
  }));
}

/**
 * Leaving out the third part means that the row is shown.
 */
type Row = [title: string, money: string | undefined, isShown?: boolean];

/**
 * Missing money is printed as zero, and without a record there is no currency before it.
 */
export const priced = (record: DocumentDesigner | undefined, money?: string) => (record?.currencyCode ?? '') + (money ?? moneyText(0));

/** Titles and values of the totals. While designing, the rows that a document may have show too. */
export function totalRows(record: DocumentDesigner | undefined, discountTitle: string) {
  const designing = !record;
  // An absent record is spread as an empty one, so the amounts below are undefined and needn't be
  // guarded one by one.
  const { globalDiscount, preTax, cgstAmount, sgstAmount, igstAmount, cessAmount, advanceChargesList, ...sums } = record ?? {};
  // A charge of 50 with the tax 'VAT 20%' and a `taxAmount` of 10 gives "Freight (VAT 20%)" with
  // 50 and "Freight (Tax)" with 10. Once IGST, CGST or SGST is set, those rows take the place of
  // the last one.
  const charges = (advanceChargesList ?? []).flatMap((charge): Row[] => {
    const { additionalCharge: name = '', addtionalChargeTax: tax, chargeAmount, taxAmount, igst, cgst, sgst } = charge;
    return [
      [tax ? `${name} (${tax})` : name, chargeAmount],
      [`${name} (IGST)`, igst, isAboveZero(igst)],
      [`${name} (CGST)`, cgst, isAboveZero(cgst)],
      [`${name} (SGST)`, sgst, isAboveZero(sgst)],
      [`${name} (Tax)`, taxAmount, isAboveZero(taxAmount) && [igst, cgst, sgst].every((money) => isZero(money))],
    ];
  });
  // The order is the printed one. For a document at most one of the two global discounts shows:
  // before the subtotal if it is taken off before tax, after it otherwise. "Tax" gives way as soon
  // as one of its four parts is set. Rounding is tested for not being zero rather than for being
  // above it, as it may be -0.25.
  const rows: Row[] = [
    ['Global Discount (Pre-Tax)', globalDiscount, designing || (!!preTax && isAboveZero(globalDiscount))],
    ['Subtotal', sums.totalAmountExtTax],
    ['Global Discount (Post-Tax)', globalDiscount, designing || (!preTax && isAboveZero(globalDiscount))],
    [discountTitle, sums.totalDiscount],
    ...charges,
    ['Tax', sums.totalTax, [cgstAmount, igstAmount, sgstAmount, cessAmount].every((money) => isZero(money))],
    ['CGST', cgstAmount, designing || isAboveZero(cgstAmount)],
    ['SGST', sgstAmount, designing || isAboveZero(sgstAmount)],
    ['IGST', igstAmount, isAboveZero(igstAmount)],
    ['CESS', cessAmount, isAboveZero(cessAmount)],
    ['TCS', sums.tcsAmount, !isZero(sums.tcsAmount)],
    ['Rounding Off', sums.roundOffAmount, !isZero(sums.roundOffAmount)],
    ['Total', sums.totalAmount],
  ];
  return rows.flatMap(([title, money, isShown = true]) => (isShown ? { title, value: priced(record, money) } : []));
}
