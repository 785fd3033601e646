import { AppModules } from '@/core/constants/AppModules';
import { strings } from '@/core/localisation/strings';

/** What "SearchItemScreen" is opened with to pick any account of the chart, by its group. */
export const accountSearch = () => ({
  type: AppModules.Accounts,
  searchPlaceHolder: strings('Search Accounts'),
  localFilterOnly: true,
  useSectionList: true,
  displayAddOption: false,
});
