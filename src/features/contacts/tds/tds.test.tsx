/*
 * Runs the TDS section inside the contact form, from a stored contact to the body that is saved.
 * The tests share stored fragments, which details lays over the empty record, and steps that open
 * the form or expect a refusal. They cover unchanged records, the order of the alerts, a switch of
 * residency, and turning deduction off.
 */
import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { answer, flip, returnsTo, tap, type } from '@/../suite/steps';
import { useSuite } from '@/../suite/testing';
import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { pick, save, stepsOn } from '../contacts.test.steps';
import { getDefaultRequest } from './tdsDetails';

const { suite } = useSuite();
const { signInAs, openStored, saved } = stepsOn(suite);

/**
 * Taken when the module loads and compared with dates the form fills in itself, so the
 * expectations hold as long as both fall on the same day.
 */
const today = getDateInDDMMYYYYFormat(new Date());
const common = { deductionApplicable: true, tan: 'CHNA05517E', deducteeType: 'Company', deducteeCode: 'CO' };
/**
 * The rate of 0 is deliberate test data: it must count as filled in and come back as 0, not as
 * null.
 */
const certificate = {
  nonDeductionApplicable: true,
  noDeductionRefNo: 'K1',
  noDeductionTdsRate: 0,
  noDeductionReason: 'NON_DEDUCTION_REASON_INDIA.NON_DEDUCTION_REASON_03',
  noDeductionFromDate: '05-04-2024',
  noDeductionToDate: '31-03-2025',
};
const agreement = { dttaApplicable: true, specialRate: 0, dttaFromDate: '05-04-2024', dttaToDate: '31-03-2025' };
/**
 * Each call starts from a fresh empty record, so assigning into it leaves the shared fragments
 * untouched. Later parts win over earlier ones.
 */
const details = (...parts: object[]) => Object.assign(getDefaultRequest(), ...parts);

async function openWith(tdsInfoIndia?: object, resident?: boolean | null) {
  await signInAs('india');
  await openStored({ gstTreatment: 'UNREGISTERED_BUSINESS', tdsInfoIndia, resident });
}

/**
 * Tries to save and answers the alert that appears, which leaves the form open for the next step.
 */
async function refused(message: string | RegExp) {
  await save();
  await answer(message);
}

// The columns are the name, the stored details, the stored residency, the expected details and the
// expected residency. Undefined expected details mean that the stored ones must come back
// unchanged. In the last row higherRate starts as null, is edited as '' and is saved as
// Number(''), which is 0.
test.each([
  ['none', undefined, true, details(), true],
  ['a certificate for no deduction at all', details(common, certificate), true, undefined, true],
  ['a higher rate, and no residency', details(common, { higherRate: 20.125 }), undefined, undefined, true],
  ['an agreement, and no residency', details(common, agreement), undefined, undefined, false],
  ['an agreement, and a residency of null', details(common, agreement), null, undefined, null],
  ['no higher rate', common, true, details(common, { higherRate: 0 }), true],
])('stored details are saved as they are: %s', async (_, stored, resident, tdsInfoIndia, sentResident) => {
  await openWith(stored, resident);
  const body = await saved();
  expect([body.tdsInfoIndia, body.resident]).toEqual([tdsInfoIndia ?? stored, sentResident]);
});

test('what a certificate lacks is told in order, and a deductee type can be added on the way', async () => {
  await openWith();
  await flip('Deduct TDS');
  await flip('Lower or no deduction applies');
  await refused('Enter the vendor’s TAN.');
  // The spaces around the TAN are there to be trimmed: the saved value is expected to be the bare
  // one in common.
  await type('Vendor TAN', ' CHNA05517E ');
  await refused(/deductee type/);

  await tap('deducteeType');
  await tap('searchItemCreateNewAction');
  await type('Deductee type', 'Trust');
  await type('Deductee code', 'TR');
  await save();
  await returnsTo('SearchItemScreen');
  await tap('Trust');
  await returnsTo('ContactForm');

  await refused('Enter the number of the certificate.');
  await type('Certificate number', 'K1');
  await refused('Enter the applicable TDS rate.');
  await type('Applicable TDS rate (%)', '0.075');
  await pick('noDeductionReason', 'Transporter who has given a PAN (section 194C)');
  // Nothing was stored, so tdsValues filled both certificate dates with today, and these replace
  // the dates of the shared fragment.
  const entered = { deducteeType: 'Trust', deducteeCode: 'TR', noDeductionTdsRate: 0.075, noDeductionFromDate: today, noDeductionToDate: today };
  expect((await saved()).tdsInfoIndia).toEqual(details(common, certificate, entered));
});

test('turning non-resident swaps the certificate for the agreement at once', async () => {
  await openWith(details(common, certificate), true);
  await tap('Non-resident');
  expect(screen.queryByPlaceholderText('Certificate number')).toBeNull();
  await flip('DTAA applies');
  await refused('Enter the special rate.');
  await type('Special rate (%)', '15');
  // The certificate was stored, but its fields are no longer on view, so they are saved with their
  // empty defaults.
  expect((await saved()).tdsInfoIndia).toEqual(details(common, { dttaApplicable: true, specialRate: 15, dttaFromDate: today, dttaToDate: today }));
});

test('switched off, nothing of the details stays', async () => {
  await openWith(details(common, certificate), true);
  await flip('Deduct TDS');
  // With the main switch off, tdsDetails returns the empty record whatever the other values hold.
  expect((await saved()).tdsInfoIndia).toEqual(details());
});
