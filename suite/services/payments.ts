import { type ApiContext, bodyOf, type Service } from '../api';
import { documentKinds } from '../engines/documentKinds';
import { Documents } from '../engines/documents';
import { listPayments, type Payment, type PaymentSide, paymentSides, paymentsOf, savePayment } from '../engines/payments';
import { pageOf } from '../engines/query';
import { found } from '../engines/refusal';

const paths = {
  receive: { list: 'deposits', save: 'taxgroupdeposit', entry: 'invoices/sales/receive' },
  make: { list: 'expenses', save: 'expensetaxgroup', entry: 'invoices/purchase/payment' },
};

/** Payments, deposits and expenses. */
export const paymentsService: Service = (api, { records }) => {
  for (const side of Object.keys(paths) as PaymentSide[]) {
    const path = `/v1/payments/${side}`;
    const { list, save, entry } = paths[side];
    const payments = (c: ApiContext) => paymentsOf(records, c.var.caller.tenantId, side);
    const saved = (c: ApiContext, more?: Payment) => savePayment(records, c.var.caller.tenantId, side, { ...bodyOf<Payment>(c), ...more });

    api.on('GET', [path, `${path}/${list}`], (c) => c.json(pageOf(listPayments(records, c.var.caller.tenantId, side, c.req.query()), c.req.query())));

    api.post(`${path}/${save}`, (c) => c.json(saved(c)));

    api.post(path, (c) => c.json({ content: saved(c) }));

    api.put(`${path}/:id{[0-9]+}`, (c) => c.json({ content: saved(c, { id: Number(c.req.param('id')) }) }));

    api.delete(`${path}/:key`, (c) => {
      const payment = found(payments(c).find(c.req.param('key')));
      payments(c).remove(payment.id);
      return c.json({ content: payment });
    });

    // Takes a payment off its document, and the payment is gone; an advance has that much to give again.
    api.delete(`/v1/${entry}`, (c) => {
      const { settles, advance } = paymentSides[side];
      const { paymentCode, uid, [documentKinds[settles].codeKey]: code } = c.req.query();
      const documents = new Documents(records, c.var.caller.tenantId);
      const document = documents.get(settles, code);
      const entries = document.knockoffInfo ?? [];
      const settled = found(entries.find((other) => other.documentCode === paymentCode && (!uid || other.uid === uid)));
      documents.setSettled(document, entries.toSpliced(entries.indexOf(settled), 1));
      const payment = payments(c).find(paymentCode);
      if (payment && settled.documentType === advance) payment.amountDue = documents.round(Number(payment.amountDue) + settled.amount);
      else payments(c).remove(settled.documentCode);
      return c.json({});
    });
  }
};
