/*
 * Drives the contact form as a user would, country by country, and checks what is sent and what is
 * then stored. Each test signs in to a country, opens a stored contact, changes fields by their
 * labels and saves. One table proves that an untouched contact survives a save; the other tests
 * follow the rules by which fields hide, clear or require one another.
 */
import { screen, waitFor } from '@testing-library/react';
import { describe, expect, test } from 'vitest';
import { requestsEnd } from '@/../suite/openRequests';
import { answer, back, flip, readAlert, shown, tap, topRoute, type } from '@/../suite/steps';
import { useSuite } from '@/../suite/testing';
import { pick, save, stepsOn } from '../contacts.test.steps';

const { suite } = useSuite();
const { signInAs, signInTo, contacts, openStored, writes, saved } = stepsOn(suite);

const shownIn = (row: string) => screen.getByTestId(`${row}Value`).textContent;
/**
 * Has the 15 characters that the check asks for, so that cutting one off gives a number that is
 * refused.
 */
const gstin = '32AAFCF2210B1ZK';

/**
 * Saves, expects the alert and closes it, then makes sure that no write was made. A check that
 * merely warned and saved all the same would fail here.
 */
async function refused(message: string) {
  await save();
  await answer(message);
  expect(writes()).toEqual([]);
}

// The records hold what a form could easily spoil: options that aren't listed, a null residency,
// numbers where texts are usual, codes of taxes that are gone, and a faulty Peppol ID in a field
// that is hidden without the opt-in.
test.each<[string, object]>([
  ['US', { taxNumber: '123456789', taxExempted: true, taxExemptionReason: 'Resale' }],
  ['AE', { taxTreatment: 'VAT_Registered', vatRegistrationNo: 100234567800003 }],
  ['AE', { taxTreatment: 'Not_Known_Here', vatRegistrationNo: '12' }],
  ['ID', { taxTypeCustomer: 'TAX_CODE_CUSTOMER_99', taxTypeVendor: 'TAX_CODE_VENDOR_02', nikNumber: '9171234567890123', residentStatusIndonesia: null }],
  ['MY', { businessRegNo: 'B1', exemptionCertificateMalaysia: false, exemptionCriterialMalaysia: 'ZERO_RATED', customerTypeMalaysia: 'EXPORT' }],
  [
    'PH',
    {
      birClassPhilippines: 'OTHER',
      whtBusinessPhilippines: 'Trust',
      customerTypePhilippines: 'GOVERNMENT',
      vendorTypePhilippines: 'LOCAL',
      vatNoPhilippines: 42,
    },
  ],
  ['SG', { uen: '201900001A', peppolId: 'wrong, but hidden', singaporeGovt: true, businessUnit: 'Parks', attentionTo: 'Ms Tan' }],
  ['AU', { australianBusinessNo: '51824753556', australianCompanyNo: null }],
  ['NZ', { irdNo: '49091850', gstNo: '49-091-850' }],
  ['CA', { canadianGstNo: '1', canadianBusinessNo: '2', canadianDefaultSalesTaxRate: 'gone' }],
  ['UK', { ukVatIdentificationNo: 'GB1', ukDefaultPurchaseTaxRate: 'gone' }],
])('%s: a contact that is saved untouched stays as it was', async (country, tax) => {
  await signInTo(country);
  const contact = await openStored(tax);
  await saved();
  // toEqual passes over keys that are undefined, so a layout may answer its empty fields without
  // failing here, but a null or '' in place of a missing value would show.
  expect(contacts().find(contact.id)).toEqual(contact);
});

describe('India', () => {
  // The unknown treatment falls back to the first of the list, which asks for a GSTIN.
  test('starts as a regular business, also with a treatment that it does not know', async () => {
    await signInAs('india');
    await openStored({ gstTreatment: 'OTHER', pan: 'AXKPJ4471R' });
    // 14 characters, one too few.
    await type('GSTIN', gstin.slice(1));
    await refused('A GSTIN has 15 characters.');
    await type('GSTIN', gstin);
    const body = await saved();
    expect(body).toMatchObject({ gstTreatment: 'REGISTERED_BUSINESS_REGULAR', gstin, customerType: 'NA', vendorType: 'NA', resident: true });
    // Typing the GSTIN cleared the PAN that was stored.
    expect(body).not.toHaveProperty('pan');
  });

  // The stored customer type fits Special Economic Zone but not Overseas, so it must vanish with
  // the first pick and return with the second. That works because the types are taken from the
  // record and not from the form's values.
  test('takes the types for a new treatment from the stored record, and asks for those it lacks', async () => {
    await signInAs('india');
    await openStored({ gstTreatment: 'REGISTERED_BUSINESS_REGULAR', gstin, customerType: 'SEZ_WO_PAY', vendorType: 'NA' });
    await pick('gstTreatment', 'Overseas');
    expect(screen.queryByPlaceholderText('GSTIN')).toBeNull();
    // Both types are missing now, but one alert is shown at a time and the customer type comes
    // first.
    await refused('Select a customer type.');
    await pick('gstTreatment', 'Special Economic Zone');
    expect(shownIn('customerType')).toBe('SEZ (WOPAY)');
    // The stored NA isn't offered to vendors in a zone, so it doesn't carry over.
    await refused('Select a vendor type.');
    await pick('vendorType', 'SEZ (WPAY)');
    expect(await saved()).toMatchObject({ gstin, customerType: 'SEZ_WO_PAY', vendorType: 'SEZ_W_PAY' });
  });

  test.each([
    ['', { gstin }],
    ['AXKPJ4471R', { pan: 'AXKPJ4471R' }],
  ])('an unregistered business has no types, and keeps its GSTIN until a PAN is typed: "%s"', async (typed, identifier) => {
    await signInAs('india');
    // No treatment is stored, so the form starts as a regular business and the pick below is a
    // real change.
    await openStored({ gstin, customerType: 'NA', vendorType: 'NA', resident: null });
    await pick('gstTreatment', 'Unregistered Business');
    if (typed) await type('PAN', typed);
    const { gstin: sentGstin, pan, customerType, vendorType, resident } = await saved();
    // The expected object names no types, which toEqual accepts when they are undefined. The null
    // residency must come through as null.
    expect({ gstin: sentGstin, pan, customerType, vendorType, resident }).toEqual({ ...identifier, resident: null });
  });
});

test('United States: an exemption needs a reason, which goes with it', async () => {
  await signInAs('unitedStates');
  await openStored();
  // The reason is locked until the exemption is on, so the tap must leave the form on top.
  await tap('taxExemptionReason');
  expect(topRoute()).toBe('ContactForm');
  await flip('Exempt from tax');
  await type('Tax number', '12345678');
  await refused('A tax number has 9 digits.');
  // An empty tax number is allowed, which lets the next save get as far as the missing reason.
  await type('Tax number', '');
  await refused('Select the reason for the tax exemption.');
  await pick('taxExemptionReason', 'Resale');
  expect(shownIn('taxExemptionReason')).toBe('Resale');
  // Opened again, the list must mark the reason picked before.
  await tap('taxExemptionReason');
  await waitFor(() => expect(screen.getByTestId('reasonList_Resale').getAttribute('aria-selected')).toBe('true'));
  await tap(back);
  // Turning the exemption off must take the reason away, and the number typed with its hyphen must
  // be saved as nine digits.
  await flip('Exempt from tax');
  await type('Tax number', '13-4567890');
  const { taxExempted, taxExemptionReason, taxNumber } = await saved();
  expect([taxExempted, taxExemptionReason, taxNumber]).toEqual([false, undefined, '134567890']);
});

// The first two refusals share one text but differ in cause: first no treatment is chosen, then a
// registered one lacks its number.
test('Emirates: a registered contact needs 15 characters, and another treatment empties them', async () => {
  await signInTo('AE');
  await openStored();
  await refused('Fill in the tax details.');
  await pick('taxTreatment', 'GCC VAT Registered');
  await refused('Fill in the tax details.');
  await type('VAT registration number', '1234');
  await refused('15 characters');
  await pick('taxTreatment', 'Non GCC');
  // The number is sent as '' and not left out, unlike in the countries that drop empty texts.
  expect(await saved()).toMatchObject({ taxTreatment: 'Non_GCC', vatRegistrationNo: '' });
});

test('Indonesia: the numbers take digits only, and an emptied one is gone', async () => {
  await signInTo('ID');
  const { id } = await openStored({ npwpNumber: '12345' });
  // The pasted text has 20 characters, of which 15 are digits. Cutting it to the limit of 15
  // before the dots and the hyphen are removed would lose digits.
  await type('NPWP number', '01.234.567.8-901.000');
  expect(shown('NPWP number'), 'pasted as it is printed').toBe('012345678901000');
  await type('NPWP number', '');
  await type('NIK number', '9171234567890123');
  // An entry with a letter isn't taken, so the 16 digits typed before it are the ones saved.
  await type('NIK number', '917123456789012x');
  await saved();
  const contact = contacts().find(id);
  // The emptied number is undefined rather than '', and the residency is true because none was
  // stored.
  expect([contact?.npwpNumber, contact?.nikNumber, contact?.residentStatusIndonesia]).toEqual([undefined, '9171234567890123', true]);
});

// The server keeps such a number without its leading 0, as the last expectation shows, so what it
// stored differs from what was sent. The second save must not take that difference for another
// user's edit.
test('Indonesia: after a lost answer a number that began with 0 is no change by somebody else', async () => {
  await signInTo('ID');
  const { id } = await openStored({});
  await type('NPWP number', '031234567801000');
  // The first save reaches the server, but its answer doesn't reach the app, which therefore can't
  // know that the contact has changed.
  suite.failNext(/^PUT v1.contacts/, 'lost');
  await save();
  await readAlert();
  await type('NPWP number', '041234567801000');
  await save();
  await waitFor(() => expect(contacts().find(id)?.npwpNumber).toBe('41234567801000'));
});

test('Malaysia: other criteria take the customer type with them', async () => {
  await signInTo('MY');
  const exemption = { exemptionCriterialMalaysia: 'ZERO_RATED', customerTypeMalaysia: 'EXPORT', vendorTypeMalaysia: 'SALES_TAX_EXEMPTION' };
  await openStored({ businessRegNo: 'B1', exemptionCertificateMalaysia: true, ...exemption });
  await type('Business registration number', '');
  // EXPORT belongs to the zero-rated criteria and has to go; the vendor type is offered under both
  // and stays.
  await pick('exemptionCriterialMalaysia', 'Exempted');
  const body = await saved();
  expect(body).toMatchObject({ exemptionCriterialMalaysia: 'EXEMPTED_ZERO', vendorTypeMalaysia: 'SALES_TAX_EXEMPTION' });
  // The registration number was emptied above, and an empty text is dropped from the contact here.
  expect([body.customerTypeMalaysia, body.businessRegNo]).toEqual([undefined, undefined]);
});

test('Philippines: both types are needed', async () => {
  await signInTo('PH');
  await openStored({ whtBusinessPhilippines: 'Trust' });
  // A stored value that isn't offered is shown as it is, while a missing one shows the
  // placeholder.
  expect([shownIn('whtBusinessPhilippines'), shownIn('birClassPhilippines')]).toEqual(['Trust', 'Select']);
  await refused('Select a customer type.');
  await pick('customerTypePhilippines', 'Government');
  await refused('Select a vendor type.');
  await pick('vendorTypePhilippines', 'Import');
  await pick('birClassPhilippines', 'Sales and Service');
  // The labels were picked, but the values in capitals are sent.
  expect(await saved()).toMatchObject({ customerTypePhilippines: 'GOVERNMENT', vendorTypePhilippines: 'IMPORT', birClassPhilippines: 'SALESANDSERVICE' });
});

test('Singapore: all faults are marked at once, and typing the UEN mends the Peppol ID', async () => {
  await signInTo('SG', { peppolOptIn: true });
  // The ID ends in B2 and the UEN is A1, so the contact starts with a fault that the user didn't
  // cause.
  await openStored({ uen: 'A1', peppolId: '0195:sguenB2' });
  await flip('Part of the Singapore government');
  await save();
  // The three messages must all be found after a single save, since these checks mark their fields
  // instead of raising one alert.
  for (const text of ['A Peppol ID ends with your UEN', 'Business unit is required', 'Attention to is required']) await screen.findByText(text);
  // Typing the UEN rebuilds the ID as prefix and UEN, which mends the ending without touching the
  // ID field.
  await type('UEN', 'C3');
  await pick('businessUnit', 'National Parks Board');
  await type('Attention to', 'Ms Tan');
  expect(await saved()).toMatchObject({ peppolId: '0195:sguenC3', singaporeGovt: true, businessUnit: 'National Parks Board', attentionTo: 'Ms Tan' });
});

test('United Kingdom: default taxes show their names and are saved by their codes', async () => {
  await signInAs('unitedKingdom');
  await openStored({ ukDefaultPurchaseTaxRate: 'TAX-VAT5' });
  // The name needs a request of its own, so it appears some time after the form.
  await waitFor(() => expect(shownIn('ukDefaultPurchaseTaxRate')).toBe('VAT 5%'));
  // An empty list must end in an alert, not in an open sheet.
  suite.failNext('GET v1/taxes', { status: 200, body: { content: [] } });
  await tap('ukDefaultSalesTaxRate');
  await answer('There is no active tax');
  // Holds back the list for the purchase row until the sales row has been tapped and answered, so
  // that the earlier request ends last.
  const first = suite.holdNext('GET v1/taxes');
  await tap('ukDefaultPurchaseTaxRate');
  await first.arrived;
  await tap('ukDefaultSalesTaxRate');
  await screen.findByText('VAT 20%');
  first.release();
  // The late answer must have been handled before the lists are counted; otherwise the count would
  // prove nothing.
  await requestsEnd();
  expect(screen.getAllByTestId('taxListView'), 'of two rows tapped, one list opens').toHaveLength(1);
  await tap('VAT 20%');
  // The last list was asked for by the sales row, and its path shows that the direction went
  // along.
  expect(suite.sent('GET v1/taxes').at(-1)?.path).toContain('type!PURCHASE');
  expect(await saved()).toMatchObject({ ukDefaultSalesTaxRate: 'TAX-VAT20', ukDefaultPurchaseTaxRate: 'TAX-VAT5' });
});

// No tax answers to this code, so the row has no name to show. Clearing depends on the code alone
// and must still be possible.
test('Canada: a default tax can be taken off again, also one that no longer exists', async () => {
  await signInTo('CA');
  const { id } = await openStored({ canadianDefaultSalesTaxRate: 'gone' });
  await tap('canadianDefaultSalesTaxRateClear');
  expect(screen.queryByTestId('canadianDefaultSalesTaxRateClear')).toBeNull();
  // The key must be missing both from what is sent and from the stored contact, so no null or ''
  // is left behind.
  expect(await saved()).not.toHaveProperty('canadianDefaultSalesTaxRate');
  expect(contacts().find(id)).not.toHaveProperty('canadianDefaultSalesTaxRate');
});
