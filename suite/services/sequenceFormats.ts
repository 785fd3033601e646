/*
 * Lists, adds, removes and sets the default among an organisation's formats for numbering
 * documents. Each handler makes a Sequences engine for the caller's tenant and leaves the rules to
 * it.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import { type SequenceFormat, Sequences } from '../engines/sequences';

export const sequenceFormatsService: Service = (api, { records }) => {
  const sequences = (c: ApiContext) => new Sequences(records, c.var.caller.tenantId);
  const idIn = (c: ApiContext) => bodyOf<{ sequenceId: number }>(c).sequenceId;

  // The list is read with POST, because the module it is for comes in the body.
  api.post('/v1/sequenceformat/fetchActive', (c) => c.json({ sequenceFormats: sequences(c).list(bodyOf<SequenceFormat>(c).module) }));

  api.post('/v1/sequenceformat/save', (c) => c.json({ id: sequences(c).add(bodyOf<SequenceFormat>(c)).id }));

  api.put('/v1/sequenceformat/toggleIsDefault', (c) => {
    sequences(c).makeDefault(idIn(c));
    return c.json({ status: 200 });
  });

  // A format that is kept is no refusal: only the body tells.
  api.delete('/v1/sequenceformat/delete', (c) => c.json({ status: sequences(c).remove(idIn(c)) ? 200 : 409 }));
};
