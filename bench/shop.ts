/*
 * Fills the shop with 300 listed products and their pictures, then opens its tab on a phone and
 * scrolls one category.
 */
import { signedIn } from '../e2e/guide/way';
import { productPicture } from '../suite/demo/productPictures';
import { ownerOf } from '../suite/services/core';
import { shopOf } from '../suite/services/shop';

const many = signedIn().given(({ records, suite }) => {
  const { products } = shopOf(records);
  for (let index = 0; index < 300; index++) {
    // The id exists only once the product is added, and the picture is attached under it, so the
    // two steps can't change places. All products share DRINKS, the category that is scrolled.
    const { id } = products.add({
      name: `Blend ${index}`,
      salesPrice: 10 + index,
      currency: 'USD',
      country: 'US',
      listed: true,
      merchantId: 3,
      categoryCodes: ['DRINKS'],
    });
    suite.files.attach(ownerOf('SHOP_PRODUCT', String(id)), productPicture('red tin'));
  }
});
const tab = many.only('phone').tap('homeTab_shop');

export default {
  'opening the shop tab': tab,
  'scrolling a grid of 300 products': tab.tap('categories_DRINKS').scroll(),
};
