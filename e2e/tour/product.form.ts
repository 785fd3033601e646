/*
 * Names ways through the product form when creating, viewing and editing. The country of the
 * signed-in person's organisation varies between entries, because the form is toured with
 * different tax, excise and assembly choices. For countries without a demo person, an organisation
 * is created first. Viewing and editing start from a product in the list.
 */
import { people } from '../../suite/demo/demo';
import { signedIn, type Way } from '../guide/way';

/**
 * One button id serves two roles: on a new product it saves, on a viewed one it starts editing.
 */
const editOrSave = 'productDetailScreenActionsHeaderRightButtonAction';
/**
 * Builds a selector row's id from its field: taxRate gives taxRateSelectTextAction.
 */
const row = (name: string) => `${name}SelectTextAction`;
const newIn = (way: Way) => way.open('ProductDetailScreen', { viewType: 'CREATE' });

/** The American owner's organisation, moved to another country. */
const movedTo = (country: string) =>
  newIn(
    signedIn('unitedStates').given(({ suite }) => {
      const owner = suite.sessions.called(people.unitedStates.email);
      const { id } = suite.organisations.create(owner, { name: 'New Ventures', country, currency: 'USD', gstRegistered: true, exciseApplicable: true });
      // Dropping the other memberships leaves the new organisation as the owner's only one, so the
      // form cannot open in the American one.
      owner.memberships = owner.memberships.filter(({ tenantId }) => tenantId === id);
    }),
  );

const india = newIn(signedIn());
const britain = newIn(signedIn('unitedKingdom'));
const assembled = britain.tap(row('productType'), /^Bill of materials$/i, 'addCostAction');
const taxes = india.tap(row('taxRate'));
const list = signedIn().open('ProductStack');
const viewed = list.tap('Munnar Green Tea 100 g');
const edited = viewed.tap(editOrSave);

/**
 * 'new, no name' saves an untouched form, whereas 'new, saved' types a name first.
 */
export default {
  new: india,
  'new, its middle': india.tap('singleTextSwitch', row('itcAdjustment'), /blocked/i),
  'new, its end': india.tap('productTrackingSwitch').scroll(),
  'new, no name': india.tap(editOrSave),
  'new, a service': india.tap('multiTextSwitch'),
  'new, number formats': india.tap('productCodeSelectorAction'),
  'new, picture': india.tap('productBanner'),
  'new, types': india.tap(row('productType')),
  'new, transaction types': india.tap(row('transactionType')),
  'new, taxes': taxes,
  'new, own tax': taxes.tap(/custom tax/i),
  'new, warehouses': india.tap(row('warehouse')),
  'new, saved': britain.type('textInputViewProductName', 'Copper Can').tap(editOrSave),
  'new, sales taxes': britain.tap(row('salesTax')),
  'new, assembled': assembled.scroll(),
  'new, Malaysia': movedTo('MY'),
  'new, Indonesia': movedTo('ID').tap(row('exciseType')),
  viewed,
  'viewed, its end': viewed.scroll(),
  'viewed, documents': viewed.tap('productDetailScreenActionsHeaderRightButton3Action'),
  'viewed, deleting': viewed.tap('productDetailScreenActionsHeaderRightButton2Action'),
  edited,
  'edited, its end': edited.scroll(),
  'edited, de-listed': edited.tap('deListProductAction'),
};
