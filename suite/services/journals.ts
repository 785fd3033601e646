/*
 * Lists journals and books, changes and deletes them through the tenant's Books. Normal entries
 * and bank transfers have their own paths but share one set of handlers, which refuse a journal of
 * the other type.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { Books, type SentJournal } from '../engines/books';
import { turned } from '../engines/days';
import { pageOf, select } from '../engines/query';
import { Refusal } from '../engines/refusal';

/**
 * The keys are the values that a journal's type is compared with.
 */
const paths = { NORMAL_JE: '/v1/journal', BANK_TRANSFER: '/v1/journal_bank_transfer' };

/** Journal entries and fund transfers. The list also holds the journals that other records have caused. */
export const journalsService: Service = (api, { records }) => {
  const books = (c: ApiContext) => new Books(records, c.var.caller.tenantId);

  api.get('/v1/journal', (c) => {
    // sortDir is taken out because the order is made below, by reversing the hits for "asc".
    const { sortDir, ...question } = c.req.query();
    // Conditions name their days year first.
    const asked = books(c)
      .journals()
      .map((journal) => ({ jeCode: journal.jeCode, jeDate: turned(journal.jeDate), journal }));
    // The search sees a wrapper with the code and the turned date; the whole journal is unwrapped
    // afterwards.
    const hits = select(asked, question).map(({ journal }) => journal);
    return c.json(pageOf(sortDir === 'asc' ? hits.reverse() : hits, question));
  });

  api.get('/v1/journal/:id{[0-9]+}', (c) => c.json(books(c).get(c.req.param('id'))));

  for (const [type, path] of Object.entries(paths)) {
    const ofType = <Journal extends SentJournal>(journal: Journal) => {
      if (journal.type !== type) throw new Refusal(400, 'This journal is of another type.');
      return journal;
    };
    // Finds the stored journal and checks its type before anything changes, so a transfer cannot
    // be edited or deleted through the normal path.
    const idOf = (c: ApiContext) => ofType(books(c).get(c.req.param('id') ?? '')).id;
    api.post(path, (c) => c.json(books(c).book(ofType(bodyOf<SentJournal>(c)))));
    api.put(`${path}/:id`, (c) => c.json(books(c).rebook(idOf(c), ofType(bodyOf<SentJournal>(c)))));
    api.delete(`${path}/:id`, (c) => c.json(books(c).removeJournal(idOf(c))));
  }
};
