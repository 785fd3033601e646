/*
 * Sets up the list of tax agencies: ten to a page, with no search, and a chip that tells whether
 * an agency is active. Agencies can be activated and deactivated from the sheet, but the design
 * has no deletion. Failed loads and refused changes are silent, and an empty list stays blank.
 */
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { strings } from '@/core/localisation/strings';
import { nameOfCode } from '../data/codeNames';
import { getTaxAgencyListActions } from '../data/listActions';
import { type TaxAgency, TaxAgencyApiClient } from '../data/TaxAgencyApiClient';
import { formAt, type MasterDataDesign } from './MasterDataDesign';
import { MasterDataList } from './MasterDataList';

const client = new TaxAgencyApiClient();

const agencies: MasterDataDesign<TaxAgency> = {
  name: 'agencies',
  title: 'agencies',
  options: { limit: 10, onError: 'silent' },
  // The list isn't searchable, so `search` keeps the value it started with.
  getPage: ({ search, page }) => client.getTaxAgencies(search, page),
  search: 'none',
  isBlankWhenEmpty: true,
  keyOf: ({ id }) => id,
  content: ({ name, filingFrequency, active, basisType }) => ({
    title: name,
    details: [nameOfCode(filingFrequency)],
    aside: (
      <>
        <Chip text={strings(active ? 'active' : 'inactive')} colour={active ? 'blue' : 'red'} />
        <AppText kind="detail" tone="secondary">
          {nameOfCode(basisType)}
        </AppText>
      </>
    ),
  }),
  // The row's present state decides which actions are offered.
  actions: ({ active }) => getTaxAgencyListActions(active),
  // `active` is the state wanted, not the one the row has now.
  changeStatus: ({ id }, active) => client.changeStatus(id, active),
  onRefused: 'silent',
  form: formAt('AddTaxAgencyScreen', (callback, data) => ({ data, callback })),
};

export const TaxAgencyListScreen = () => <MasterDataList design={agencies} />;
