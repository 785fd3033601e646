/*
 * Scrolls the asset list and the depreciation schedule over the same 500 added assets.
 */
import { signedIn } from '../e2e/guide/way';

const many = signedIn().given(({ multiply }) => multiply('fixedAssets', 500, (index) => ({ name: `Asset ${index}` })));

export default {
  'a list of 500 assets is scrolled': many.open('FixedAssetListScreen').scroll(),
  'the schedule of 500 assets is scrolled': many.open('DepreciationListScreen').scroll(),
};
