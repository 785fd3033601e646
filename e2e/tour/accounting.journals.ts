import { signedIn } from '../guide/way';

const list = signedIn().open('JEStack');
const kinds = list.tap('actionsHeaderRightButtonAction');

export default {
  kinds,
  entry: kinds.tap('bottomActionsItemAction_Journal entry'),
  transfer: kinds.tap('bottomActionsItemAction_Fund transfer'),
  list,
  'list, date range': list.tap('rightAction'),
  view: list.type('searchBar', 'JE-00001').tap('journal_JE-00001'),
};
