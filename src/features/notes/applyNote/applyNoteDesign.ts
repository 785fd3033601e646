/*
 * Tells a form of open items how credit or debit notes are set off against one document. The
 * document type picks a side once, and the texts, the repository and the keys of the settled
 * document all come from it. Open notes are asked for by the document's contact and currency.
 * `problem` judges the typed amounts, `body` turns them into knock-offs, and `send` passes those
 * to the repository.
 */
import type { OpenItemsDesign } from '@/component/openItems/OpenItemsDesign';
import { isSalesDocument } from '@/core/constants/AppModules';
import { displayError, handleError } from '@/core/errors/showErrors';
import { getTodayDate, toServerFormat } from '@/core/format/dates';
import { currencyCodeToSymbol, roundToScale, wholeAmountWithSymbol } from '@/core/format/money';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import type { BusinessDocument } from '@/features/documents/data/BusinessDocument';
import { readSettled } from '@/features/documents/data/services/readSettled';
import { NoteRepository } from '../data/NoteRepository';
import { type Note, type NoteKnockOff, noteDesigns } from '../data/notes';

const alert = (message: string) => ({ title: strings('alert'), message });

/** Credit notes go to an invoice, debit notes to a bill. */
export function applyNoteDesign(documentType: string): OpenItemsDesign<Note, BusinessDocument, NoteKnockOff[]> {
  const design = isSalesDocument(documentType) ? noteDesigns.SALES : noteDesigns.PURCHASE;
  const { applying, settles } = design;
  const repository = new NoteRepository(design);
  return {
    title: strings(applying.title),
    save: 'tick',
    pressWindow: 2500,
    rowLayout: 'line',
    autoFocus: true,
    texts: {
      code: strings(applying.number),
      rest: strings('amount_due'),
      amount: strings('amount'),
      placeholder: '0.00',
      total: strings('total'),
      empty: strings(applying.none),
    },
    describe: ({ code, amountDue, currency }) => ({ code, rest: amountDue, currency, blockID: `openNote_${code}` }),
    load: ({ contactCode = '', currency = '' }) => repository.getOpenNotes(contactCode, currency),
    newest: (document) => readSettled(settles, document),
    // Single notes are checked before the total. With 30 due on a note and 40 typed, the message
    // names that note, even if the document's due amount is exceeded too. The result is false when
    // nothing is wrong.
    problem(rows, total, { dueAmount = 0, currency }) {
      // The note's due amount is rounded before it is compared, so a difference beyond the money
      // scale doesn't turn down an amount typed in full.
      const overdrawn = rows.find(({ row, amount }) => amount > roundToScale(toAmount(row.amountDue)));
      if (overdrawn) return alert(strings('amount_greater_than_due_amount', { code: overdrawn.row.code ?? '' }));
      const due = wholeAmountWithSymbol(dueAmount, currencyCodeToSymbol(currency));
      // A document without a due amount counts as 0 here, so any positive total is turned down.
      if (total > dueAmount) return alert(strings('total_amount_greater_than_due_amount', { amount: due }));
      return !total && alert(strings('please_enter_amount'));
    },
    // Notes left at zero are dropped, so just those with an amount are knocked off. The filter
    // goes by the number, while the request carries the row's text, as `NoteKnockOff` wants a
    // string.
    body: (rows, _, document) =>
      rows
        .filter(({ amount }) => amount > 0)
        .map(({ row, text }) => ({
          noteCode: row.code,
          noteSeqCode: row.code,
          paymentCode: row.code,
          amount: text,
          currency: row.currency,
          exchangeRate: row.currencyExchangeRate,
          documentCode: document[settles.codeKey],
          documentType: settles.documentType,
          knockOffDate: toServerFormat(getTodayDate()),
        })),
    send: (knockOffs) => repository.knockOff(knockOffs),
    showError: displayError,
    showLoadError: handleError,
  };
}
