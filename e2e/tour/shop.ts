/*
 * Names ways through the shop, both buying and selling. The Indian seller browses the store and
 * runs an existing shop, while the British owner, reached through the same tab, is introduced to
 * selling and creates one. A device picture is supplied up front because the product and shop
 * forms can ask for one. Some ways are limited to a phone or a tablet.
 */
import type { ShopProduct } from '../../src/features/shop/data/records';
import { productPicture } from '../../suite/demo/productPictures';
import { signedIn } from '../guide/way';

/**
 * The picture's bytes become a data URL, so the device can hand over an image without a file or a
 * request.
 */
const picture = `data:image/png;base64,${Buffer.from(productPicture('green can').bytes).toString('base64')}`;

const seller = signedIn().device({ country: 'IN', picture });
/**
 * Limited to the phone, as are the ways that continue from it, including the seller's own shop.
 */
const tab = seller.only('phone').tap('homeTab_shop');
const store = seller.open('ShopLandingPage');
const category = store.tap('categories_DRINKS');
const search = store.tap('searchProducts');
const ownShop = tab.tap('myShop');
const newProduct = ownShop.tap('addProduct');
const editing = ownShop.tap('Festival Tea Chest');

const introduction = signedIn('unitedKingdom').device({ picture }).only('phone').tap('homeTab_shop');
const newShop = introduction.tap('startSelling');
/**
 * A name is typed before the form is sent, which takes the way past the new shop form.
 */
const created = newShop.type('textInputViewShopName', 'Fern & Field').tap('process');

const details = signedIn('bookkeeper').open('ProductDetailsPage', async ({ ask }) => {
  // The first hit for 'Masala' becomes the product shown, so the search must find at least one.
  const { content } = await ask<{ content: ShopProduct[] }>('POST v1/ws/shop/products/search', { phrase: 'Masala' });
  return { product: content[0] as ShopProduct };
});

/**
 * The two picture slots lead to different screens: pictures_0 to cropping, pictures_1 to adding
 * another.
 */
export default {
  tab,
  store,
  'store, regions': store.tap('edit-location'),
  category,
  'category, as rows': category.tap('md-list'),
  'category, empty': store.tap('categories_CYCLING'),
  merchant: category.tap('Nilgiri Green Tea'),
  search,
  'search, found': search.type('searchBar', 'chai'),
  details,
  'details, deleting': details.tap('delete'),
  cart: seller.open('ShoppingCartPage'),
  'own shop': ownShop,
  'own shop, de-listed': ownShop.tap('segment_1'),
  'shop details': ownShop.tap('settings'),
  'new product': newProduct,
  'new product, another picture': newProduct.tap('pictures_1'),
  'new product, cropping': newProduct.tap('pictures_0'),
  'new product, categories': newProduct.tap('categorySelectTextAction'),
  'product, measures': editing.tap('dimensionSelectTextAction', 'weightSelectTextAction').scroll(),
  'product, saved': editing.tap('Save'),
  'shop details, tablet': store.only('tablet').open('ShopSettingsPage', { callback() {} }),
  'new product, tablet': store.only('tablet').open('SaveShopProductStack', {}),
  introduction,
  'new shop': newShop,
  'new shop, created': created,
};
