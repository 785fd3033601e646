/*
 * Registers the same routes twice, once for credit and once for debit notes, with the kind handed
 * to the Notes engine along with the caller's tenant. The handlers only read the request and shape
 * the answer; the engine does the bookkeeping.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { type Note, type NoteKnockOff, Notes } from '../engines/notes';
import { pageOf, select } from '../engines/query';
import { Refusal } from '../engines/refusal';

/** Credit and debit notes, and setting them off against invoices and bills. */
export const notesService: Service = (api, { records }) => {
  for (const kind of ['credit', 'debit'] as const) {
    const path = `/v1/notes/${kind}`;
    const notes = (c: ApiContext) => new Notes(records, c.var.caller.tenantId, kind);

    api.get(path, (c) => c.json(pageOf(select(notes(c).all.rows, c.req.query()), c.req.query())));

    api.post(path, (c) => c.json(notes(c).create(bodyOf<Note>(c))));

    // This has to stand before `/:id`, which would otherwise take `knock-off` for the id of a
    // note.
    api.put(`${path}/knock-off`, (c) => {
      const items = bodyOf<NoteKnockOff[]>(c);
      if (!Array.isArray(items)) throw new Refusal(400, 'The amounts must be a list.');
      notes(c).knockOff(items);
      return c.json({});
    });

    api.put(`${path}/:id`, (c) => c.json(notes(c).update(c.req.param('id'), bodyOf<Note>(c))));

    api.delete(`${path}/:id`, (c) => c.json({ content: notes(c).remove(c.req.param('id')) }));
  }
};
