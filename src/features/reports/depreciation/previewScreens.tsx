/*
 * Describes two previews, posting depreciation and rolling it back, and shows both with the same
 * PreviewScreen. Each description says how to fetch the preview, where its groups lie in the
 * answer, how a group turns into entries of text, and what to send. Both calls take the same
 * range, and the route's params go on as props.
 */
import { getDisplayDate } from '@/core/format/dates';
import { convertCurrency } from '@/core/format/money';
import type { ScreenProps } from '@/core/navigation/routes';
import { PostedGroupView, RollBackHeading, RolledBackGroupView } from './PreviewGroups';
import type { PreviewDesign } from './PreviewPresenter';
import { PreviewScreen } from './PreviewScreen';

/**
 * Hands its argument back unchanged; the call lets TypeScript infer Answer and Group from each
 * literal and type its callbacks by them.
 */
const design = <Answer, Group>(preview: PreviewDesign<Answer, Group>) => preview;

const posting = design({
  title: 'post_depreciation',
  ask: (repository, range) => repository.fetchPostPreview(range),
  // Stays undefined if the answer lacks the list, whereas the roll back turns that into an empty
  // one.
  groupsOf: (answer) => answer?.postDepreciations,
  entriesOf: ({ assetGroupName, depreciationItems }) =>
    depreciationItems?.map(({ jeDate, depreciationLineItems }) => {
      // Two line items at most go into the text. String() flattens the nested pairs with commas,
      // so [['Expense', '5.00']] ends it as "Expense,5.00".
      const lines = depreciationLineItems?.slice(0, 2).map(({ accountName, amount }) => [accountName, convertCurrency(amount, false)]);
      return String([assetGroupName, getDisplayDate(jeDate), lines]);
    }),
  send: (repository, range) => repository.postPreview(range),
  Group: PostedGroupView,
});

const rollBack = design({
  title: 'roll_back',
  ask: (repository, range) => repository.fetchRollBackPreview(range),
  groupsOf: (answer) => answer?.rollBackDepreciations ?? [],
  entriesOf: ({ assetGroupName, jeCodeList }) => jeCodeList?.map((code) => `${assetGroupName} ${code}`),
  send: (repository, range) => repository.postRollBack(range),
  Heading: RollBackHeading,
  Group: RolledBackGroupView,
});

export const PostDepreciationScreen = ({ route }: ScreenProps<'PostDepreciationScreen'>) => <PreviewScreen design={posting} {...route.params} />;
export const RollBackPreview = ({ route }: ScreenProps<'RollBackPreview'>) => <PreviewScreen design={rollBack} {...route.params} />;
