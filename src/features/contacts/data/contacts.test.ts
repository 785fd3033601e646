/*
 * Runs the repositories against the suite and checks both the requests it has seen and the answers
 * it gives. The suite and the contacts repository are shared by the tests, so each test that sends
 * requests signs in first, which also settles the country. Where a test looks at the last path, no
 * other request may come in between.
 */
import { expect, test, vi } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { AccountsRepository } from './AccountsRepository';
import { ContactsRepository } from './ContactsRepository';
import { isResident } from './isResident';
import { PaymentTermsRepository } from './PaymentTermsRepository';

const { suite } = useSuite();
const contacts = new ContactsRepository();
const lastPath = () => suite.seen.at(-1)?.path;

test.each([
  ['india', 'v1/contacts/in/'],
  ['unitedStates', 'v1/contacts/'],
] as const)('a search in %s goes to %s with its text encoded', async (person, path) => {
  await signIn(suite, person);
  await contacts.getContactsList(0, 'R&D', 10);
  // The whole text is compared, so the order of the parameters counts as well as the encoding.
  expect(lastPath()).toBe(`${path}?limit=10&page=0&search=R%26D&query=status=ACTIVE&includeOweAmounts=true&includeOpeningAmounts=true`);
});

test('a search has a cached page of its own, and later pages have none', async () => {
  await signIn(suite, 'india');
  const plain = await contacts.getContactsList(0, '', 10);
  await contacts.getContactsList(1, '', 10);
  // If page 1 or this search shared the plain list's key, it would replace the cached first page,
  // and the comparison below would fail.
  await contacts.getContactsList(0, 'tea', 10);
  const types = await contacts.getTDSDeducteeTypes({ page: 0 });
  await contacts.getTDSDeducteeTypes({ page: 0, query: 'Comp' });

  const [cachedContacts, cachedTypes] = [vi.fn(), vi.fn()];
  await contacts.getContactsList(0, '', 10, cachedContacts);
  await contacts.getTDSDeducteeTypes({ page: 0 }, cachedTypes);
  // Checked as soon as the calls have been awaited, so the cached pages must have been delivered
  // by then.
  expect(cachedContacts).toHaveBeenCalledWith(plain.data);
  expect(cachedTypes).toHaveBeenCalledWith(types.data);
  expect(types.data?.content.map(({ type }) => type)).toEqual(expect.arrayContaining(['Company', 'Individual']));
});

test('what a contact owes comes from its open invoices, and one with documents cannot be deleted', async () => {
  await signIn(suite, 'india');
  // `find` passes over contacts whose `theyOweYou` is zero or missing and stops at the first that
  // owes something.
  const debtor = (await contacts.getContactsList(0, '', 100)).data?.content.find(({ theyOweYou }) => theyOweYou);
  expect((await contacts.deleteContact(debtor?.id ?? 0)).error?.message).toContain('there are documents');
});

test("Indonesia's numbers travel as JSON numbers and lose no digit", async () => {
  // No Indonesian organisation is needed: the numbers are converted by the names of their keys,
  // whatever the country.
  await signIn(suite, 'unitedStates');
  // The name imitates the number field. Its quotes are escaped in the JSON text, so neither
  // conversion touches it and 007 keeps its zeros.
  const name = 'Says "nikNumber":"007"';
  const saved = await contacts.saveContact({ name, nikNumber: '9171234567890123', npwpNumber: '012345678901234' });
  // Only the type of the NIK is checked, because as a JavaScript number it is rounded. The NPWP is
  // small enough to compare exactly, and has lost its leading zero.
  expect(suite.sent('POST v1/contacts')[0]?.body).toMatchObject({ npwpNumber: 12345678901234, nikNumber: expect.any(Number) });
  const read = await contacts.getContactByCode(saved.data?.code ?? '');
  expect(read.data).toMatchObject({ name, nikNumber: '9171234567890123', npwpNumber: '12345678901234' });
});

test('the TDS rate is the newest that is valid on the day, also for a nature with an ampersand', async () => {
  await signIn(suite, 'india');
  const kind = { natureOfPayment: 'Plant & machinery', deducteeType: 'Company', resident: false };
  // Saved out of order: on 01-04-2026, taking the latest saved instead of the newest date would
  // give 3 rather than 4.
  for (const [applicableFromDate, tdsRate] of [
    ['01-04-2024', 2],
    ['01-04-2026', 4],
    ['01-04-2025', 3],
  ] as const) {
    await contacts.saveTDSRate({ ...kind, applicableFromDate, tdsRate, thresholdLimit: 0, tdsAccountPayable: '2060' });
  }
  const rateOn = async (documentDate: string, resident = false) => (await contacts.getTDSRateDetails({ ...kind, resident, documentDate })).data?.tdsRate;
  // Before the first rate there is none. 31-03-2026 still falls under the rate from 2025, which is
  // 3, and the next day brings 4. A resident finds nothing, as the rates were saved for
  // non-residents.
  expect([await rateOn('31-03-2024'), await rateOn('31-03-2026'), await rateOn('01-04-2026'), await rateOn('01-04-2026', true)]).toEqual([
    undefined,
    3,
    4,
    undefined,
  ]);
});

test('payment terms have no country in their path, and are made, changed and deleted by id', async () => {
  await signIn(suite, 'india');
  const terms = new PaymentTermsRepository();
  const id = (await terms.savePaymentTerm({ termName: 'NET 7', termDays: '7' })).data?.id ?? 0;
  await terms.updatePaymentTerm(id, { termName: 'NET 8', termDays: '8' });
  // The days were sent as the text 8 and come back as a number.
  expect((await terms.getPaymentTermById(id)).data?.content).toMatchObject([{ termName: 'NET 8', termDays: 8 }]);
  expect((await terms.deletePaymentTerm(id)).success).toBe(true);
  // Term 4 is the one that `defaultPaymentTerm` gives to new contacts, so the server has to know
  // it under that id.
  expect((await terms.getPaymentTermById(4)).data?.content).toMatchObject([{ termName: 'NET 30' }]);
  await terms.search({ page: 0 });
  // Page 0 must appear in the path and not be taken for a missing page.
  expect(lastPath()).toBe('v1/contacts/paymentTerms/?limit=1000&sort=&sortDir=asc&pageNumber=0');
});

test('the account for TDS is found by its name', async () => {
  await signIn(suite, 'india');
  expect((await new AccountsRepository().getAccountDetailsByName()).data?.content).toMatchObject([{ name: 'TDS Payable' }]);
});

// Null and false both mean non-resident, while a missing value means resident unless the DTAA flag
// is set.
test.each([
  [{ resident: true }, true],
  [{ resident: null }, false],
  [{ resident: false }, false],
  [{}, true],
  [{ tdsInfoIndia: { dttaApplicable: true } }, false],
])('%j is resident: %s', (contact, expected) => expect(isResident(contact)).toBe(expected));
