/*
 * Checks the body that the form's values turn into: first the links between persons and
 * organisations, then which fields are sent empty and which are left out. Each case turns a record
 * into values, applies the user's changes and compares what would travel as JSON.
 */
import { expect, test } from 'vitest';
import type { CrmContact } from '../data/CrmContact';
import { type ContactValues, contactBody, contactValues } from './contactValues';

const firm: CrmContact = { type: 'organization', name: 'Acme 2' };
/**
 * The second has no name, so an edit can pass on this link only by its id.
 */
const persons = [{ id: 5, name: 'Ann' }, { id: 6 }];

/**
 * The record counts as stored only with an id, as in the presenter. The round trip through JSON
 * drops keys that are undefined, as sending does.
 */
function sent(record: CrmContact, changes: Partial<ContactValues> = {}) {
  const values = { ...contactValues(record), ...changes };
  return JSON.parse(JSON.stringify(contactBody(values, record.id ? record : undefined)));
}

test.each<[string, CrmContact, Partial<ContactValues>, object]>([
  ['a person without a link', {}, {}, { person_names: [] }],
  ['a picked organisation', {}, { organization: { id: 12, name: 'Acme' } }, { organization_id: 12, person_names: [] }],
  ['a typed organisation', {}, { organization: { name: 'New Co' } }, { organization_name: 'New Co', person_names: [] }],
  ['an organisation known only by its id', { id: 1, organization_id: 12 }, {}, { organization_id: 12, person_names: [] }],
  ['an organisation without persons', { ...firm, id: 1, persons: [] }, {}, {}],
  ['a picked person', firm, { person: persons[0] }, { person_ids: [5] }],
  ['a copied organisation', { ...firm, persons: [{ name: 'Ann' }, { name: 'Bob' }] }, {}, { person_names: ['Ann'] }],
  ['an edited organisation', { ...firm, id: 1, persons }, {}, { person_ids: [5, 6] }],
  ['a person who becomes an organisation', { id: 1, organization: { id: 12 } }, { kind: 'organization' }, {}],
])('the links of %s', (_, record, changes, links) => {
  // A link that isn't sent is undefined here, and toEqual treats that like a missing key.
  const { organization_id, organization_name, person_ids, person_names } = sent(record, changes);
  expect({ organization_id, organization_name, person_ids, person_names }).toEqual(links);
});

test('what was cleared goes out empty, and what never had a value is left out', () => {
  // The stored phone decides: with one, the cleared field goes out as an empty text; without one,
  // the key is missing.
  const cleared = { mobileNumber: '', email: '' };
  expect(sent({ id: 1, phone: '1', email: 'a@b.c' }, cleared)).toMatchObject({ phone: '', email: '' });
  expect(sent({ phone: '1' }, cleared)).not.toHaveProperty('phone');
  // The null email disappears, while a missing label is sent as an empty label_id. The blank after
  // the name is kept.
  expect(sent({ id: 1, name: 'Ann ', email: null, visibility_type: 'PRIVATE' })).toEqual({
    name: 'Ann ',
    type: 'person',
    label_id: '',
    visibility_type: 'private',
    person_names: [],
    sub_owner_ids: [],
    custom_field: [],
  });
});
