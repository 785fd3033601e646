/*
 * Covers expense claims from both sides: an approver who reviews claims and edits categories, and
 * an employee who types in or scans receipts. The approver's ways branch from `home`, the
 * employee's from `own`. Scans take their pictures from the demo receipts, and some stops plan
 * what the analysis will read from them.
 */
import { receipts } from '../../suite/demo/expenseClaims';
import { plannedAnalyses, planPage } from '../../suite/engines/analysis';
import { signedIn } from '../guide/way';

/**
 * The pictures keep the order of `receipts`, so reordering the demo receipts changes which one is
 * photographed first.
 */
const picture = receipts.map(({ bytes }) => `data:image/png;base64,${Buffer.from(bytes).toString('base64')}`);
const right = 'actionsHeaderRightButtonAction';

const home = signedIn().open('ExpenseClaimsStack');
const list = home.tap('review_now');
const detail = list.tap('claims_30');
const pager = list.tap('start_approving');
const categories = home.tap('settings');
const category = categories.tap('new_category');
/**
 * The pictures are given to the device here, so the ways built on `own` inherit them.
 */
const own = signedIn('employee').device({ picture }).open('ExpenseClaimsStack');
const create = own.tap(right);
const form = create.tap('Type it in');
/**
 * The screen is opened directly, so the callback it would get from its caller is filled in with an
 * empty one.
 */
const single = own.open('ManualEntryScreen', { isAdmin: false, submitted() {} });
const scanner = own.tap('photo-camera');
const scanned = scanner.tap('camera');

/**
 * The page planned for the other currency carries it in the total itself, 'USD 420.00'. The index
 * in ids such as 'claimCategory0Toggle' counts from zero and so means the first claim on the form.
 */
export default {
  home,
  'home of an employee': own,
  list,
  'list, all': list.tap('claimFilter_NONE'),
  'list, empty': signedIn('unitedStates').open('ExpenseClaimsStack').tap('my_expense_claims'),
  detail,
  receipt: detail.tap('claimReceipt_0'),
  pager,
  'pager, after a decision': pager.tap('check-circle'),
  categories,
  category,
  'category, saved': category.type('categoryName', 'Parking').tap(right),
  create,
  form,
  'form, categories': form.tap('claimAddPicture0', 'claimCategory0Toggle'),
  'single form': single.tap('claimAttachments'),
  'single form, categories': single.tap('claimCategory0'),
  scanner: scanner.tap('multiple_claims', 'camera'),
  'scanner, unreadable': scanner.given(({ records }) => void plannedAnalyses(records).add({ answer: {} })).tap('camera'),
  'scanner, photos': scanner.tap('multiple_claims', 'image'),
  scanned: scanned.allow('asking'),
  'scanned, in another currency': scanned
    .given(({ records }) => planPage(records, { heading: ['Lakeview Hotel'], below: { Total: 'USD 420.00' } }))
    .tap(right)
    .allow('asking'),
  'scanned, saved': scanned.tap(right),
};
