/*
 * Sets up the list of taxes, ten to a page and searched by the server, with the status and the
 * percentage at the right of each row. A tax can be activated and deactivated, while its form
 * takes only a callback and no tax to edit. Failures are silent.
 */
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import type { Tax } from '@/features/documents/data/tax/Tax';
import { TaxApiClient } from '@/features/documents/data/tax/TaxApiClient';
import { nameOfCode } from '../data/codeNames';
import { getTaxListActions } from '../data/listActions';
import { formAt, type MasterDataDesign } from './MasterDataDesign';
import { MasterDataList } from './MasterDataList';

const client = new TaxApiClient();

const taxes: MasterDataDesign<Tax> = {
  name: 'taxes',
  title: 'Tax Rate',
  options: { limit: 10, searchDelay: 0, onError: 'silent' },
  getPage: ({ search, page }) => client.getTaxes(search, page),
  search: 'server',
  isBlankWhenEmpty: true,
  keyOf: ({ id }) => Number(id),
  // The status is compared in lower case, so 'ACTIVE' and 'active' both give a blue chip. A
  // missing status, like every other one, gives red.
  content: ({ name, type, status, percent }) => ({
    title: name ?? '',
    details: [nameOfCode(type)],
    aside: (
      <>
        <Chip text={nameOfCode(status)} colour={status?.toLowerCase() === 'active' ? 'blue' : 'red'} />
        <AppText kind="label">{`${withOwnPoint(percent)}%`}</AppText>
      </>
    ),
  }),
  actions: getTaxListActions,
  // The client takes the new status as a word, so the boolean is translated here.
  changeStatus: ({ id }, active) => client.changeStatus(Number(id), active ? 'active' : 'inactive'),
  onRefused: 'silent',
  form: formAt('AddTaxScreen', (callback) => ({ callback })),
};

export const TaxListScreen = () => <MasterDataList design={taxes} />;
