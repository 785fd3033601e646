/*
 * Adds payment terms and deductee types to the Indian business and tax agencies to the American
 * one. The small tables at the top hold the data, and the agencies are built from the reference
 * list of states.
 */
import { deducteeTypesOf, paymentTermsOf } from '../engines/contacts';
import { taxAgenciesOf } from '../engines/taxAgencies';
import { statesOf } from '../reference/states';
import type { DemoRecords } from './records';

const terms = { 'Weekly account': 7, 'Hotels and resorts': 45, 'Export credit': 90 };
const deducteeTypes = { HUF: 'Hindu Undivided Family', FIRM: 'Partnership Firm' };

/** More than one page holds. */
const filedIn = ['AZ', 'CA', 'CO', 'FL', 'ID', 'IL', 'MA', 'NV', 'NY', 'TX', 'UT', 'WA'];
/**
 * These must also be in filedIn to have any effect; nine of the twelve agencies stay active.
 */
const noLongerIn = ['FL', 'ID', 'UT'];

/** The master data that Malabar Chai House and Harbor Bikes have added themselves. */
export const demoSettings: DemoRecords = ({ records }, { india, unitedStates }) => {
  for (const [termName, termDays] of Object.entries(terms)) paymentTermsOf(records, india).add({ termName, termDays, systemGenerated: false });
  for (const [code, type] of Object.entries(deducteeTypes)) deducteeTypesOf(records, india).add({ code, type });

  for (const state of statesOf('US').filter(({ code }) => filedIn.includes(code))) {
    const active = !noLongerIn.includes(state.code);
    // California files monthly, Texas quarterly, and Florida, no longer active, yearly.
    const filingFrequency = ['CA', 'NY'].includes(state.code) ? 'MONTHLY' : active ? 'QUARTERLY' : 'YEARLY';
    const basisType = active ? 'ACCRUAL' : 'CASH';
    taxAgenciesOf(records, unitedStates).add({ ...state, filingFrequency, periodStartMonth: 1, startDate: '01-01-2026', basisType, active });
  }
};
