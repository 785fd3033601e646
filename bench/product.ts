/*
 * Opens and scrolls the product list with 1,000 added products, and opens the product form from a
 * list without them.
 */
import { signedIn } from '../e2e/guide/way';

const many = signedIn().given(({ multiply }) =>
  multiply('products', 1000, (index) => ({ name: `Blend ${index}`, productId: `BLEND${index}`, documentSequenceCode: `B-${index}` })),
);
const list = many.open('ProductStack');

export default {
  'opening 1,000 products': list,
  'scrolling 1,000 products': list.scroll(),
  'opening the Indian form': signedIn().open('ProductStack').tap('actionsHeaderRightButtonAction'),
};
