/*
 * Opens the product form without a picture and with a product found by search, then continues to
 * choosing a picture and to editing the stored one.
 */
import type { Product } from '@/features/product/data/Product';
import { signedIn } from '../guide/way';

const none = signedIn().open('ProductDetailScreen', { viewType: 'CREATE' });
const stored = signedIn().open('ProductDetailScreen', async ({ ask }) => {
  const { content } = await ask<{ content: [Product] }>('v1/products/in?search=Boiler');
  return { viewType: 'VIEW', product: content[0] };
});

export default {
  'picture, none': none,
  'picture, source': none.tap('productBanner'),
  'picture, stored': stored,
  'picture, removable': stored.tap(/^Edit$/),
};
