/*
 * Registers one set of routes for money received and one for money paid, both driven by the
 * `sides` table. Each handler passes its side to a Settlement engine for the caller's tenant,
 * which saves and removes payments and settles documents. The offset routes set documents of one
 * side against those of the other, without a payment.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { turned } from '../engines/days';
import { documentKinds } from '../engines/documentKinds';
import { listPayments, type Payment, type PaymentSide, paymentSides } from '../engines/payments';
import { pageOf } from '../engines/query';
import { Refusal } from '../engines/refusal';
import { type KnockOff, Settlement } from '../engines/settlement';
import type { Fields } from '../engines/store';

/**
 * What differs between the two sides: the path segments and, under `offset`, the body keys to read
 * and the kind of document to set off against. Sales invoices are set off against purchase
 * invoices, and the other way round.
 */
const sides = {
  receive: {
    list: 'deposits',
    save: 'taxgroupdeposit',
    entry: 'invoices/sales/receive',
    offset: { path: 'invoices/sales/contrainvoice', codeKey: 'invoiceCode', itemsKey: 'contraInvoiceItems', against: 'PURCHASE_INVOICE' },
  },
  make: {
    list: 'expenses',
    save: 'expensetaxgroup',
    entry: 'invoices/purchase/payment',
    offset: { path: 'invoices/purchase/contrabill', codeKey: 'billCode', itemsKey: 'contraBillItems', against: 'SALES_INVOICE' },
  },
} as const;

/** Payments, deposits and expenses, and what is set off against invoices and bills. */
export const paymentsService: Service = (api, { records }) => {
  const settlement = (c: ApiContext) => new Settlement(records, c.var.caller.tenantId);

  for (const side of Object.keys(sides) as PaymentSide[]) {
    const path = `/v1/payments/${side}`;
    const { list, save, entry, offset } = sides[side];
    const { settles } = paymentSides[side];
    // `more` is spread last, so the id from the path replaces one in the body.
    const saved = (c: ApiContext, more?: Payment) => settlement(c).savePayment(side, { ...bodyOf<Payment>(c), ...more });

    api.on('GET', [path, `${path}/${list}`], (c) => c.json(pageOf(listPayments(records, c.var.caller.tenantId, side, c.req.query()), c.req.query())));

    api.post(`${path}/${save}`, (c) => c.json(saved(c)));

    api.post(path, (c) => c.json({ content: saved(c) }));

    // The digits pattern keeps `knock-off` from being read as an id here.
    api.put(`${path}/:id{[0-9]+}`, (c) => c.json({ content: saved(c, { id: Number(c.req.param('id')) }) }));

    api.put(`${path}/knock-off`, (c) => {
      const items = bodyOf<KnockOff[]>(c);
      // One amount that is not text refuses the whole list before any of it is knocked off.
      if (!Array.isArray(items) || items.some(({ amount }) => typeof amount !== 'string')) throw new Refusal(400, 'The amounts must be a list of texts.');
      settlement(c).knockOff(side, items);
      return c.json({ content: [] });
    });

    api.delete(`${path}/:key`, (c) => c.json({ content: settlement(c).removePayment(side, c.req.param('key')) }));

    api.delete(`/v1/${entry}`, (c) => {
      // The name of the query parameter is itself looked up: it is the `codeKey` of the document
      // kind that this side settles.
      const { paymentCode, uid, [documentKinds[settles].codeKey]: code } = c.req.query();
      settlement(c).removeEntry(side, code, paymentCode, uid);
      return c.json({});
    });

    api.post(`/v1/${offset.path}`, (c) => {
      const body = bodyOf(c);
      const books = settlement(c);
      // Each item names a document of the opposite kind, which is looked up here, and its amount
      // becomes a number. Without the list there are no items.
      const items = ((body[offset.itemsKey] ?? []) as Fields[]).map((item) => ({
        document: books.documents.get(offset.against, String(item[documentKinds[offset.against].codeKey])),
        amount: Number(item.amount),
      }));
      books.offset(books.documents.get(settles, String(body[offset.codeKey])), items, turned(String(body.documentDate)));
      return c.json({});
    });
  }
};
