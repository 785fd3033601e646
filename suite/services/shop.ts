/*
 * Runs a shop front shared by all organisations, with categories, merchants and products in common
 * collections. A merchant belongs to a user, not to an organisation, and the seller's routes find
 * the caller's shop through that user. Records are reshaped before they are sent: internal keys
 * are dropped, and pictures, category names and merchant details are joined in. Deleting a product
 * only marks its row, which the search then passes over.
 */
import { type ApiContext, bodyOf, type Service } from '../api';
import type { SentFile } from '../engines/files';
import { membershipOf } from '../engines/people';
import { found, Refusal } from '../engines/refusal';
import { hasRole } from '../engines/roles';
import type { Fields, Row, Store } from '../engines/store';
import { addressOf, ownerOf } from './core';

interface Merchant extends Fields {
  name: string;
  /** The user whose shop it is. */
  userId?: number;
  country?: string;
}

interface Product extends Fields {
  name: string;
  merchantId: number;
  categoryCodes?: string[];
  listed?: boolean;
  country?: string;
}

/**
 * A field left out sets no filter, except listed: without it only listed products are found.
 */
interface Search {
  page?: number;
  limit?: number;
  listed?: boolean[];
  countries?: string[];
  phrase?: string;
  categories?: string[];
  merchants?: number[];
}

/** The store is one for all organisations. */
export const shopOf = (records: Store) => ({
  categories: records.collection<{ code: string; name: string; picture: SentFile }>('shop-categories'),
  merchants: records.collection<Merchant>('shop-merchants'),
  products: records.collection<Product>('shop-products'),
});

/**
 * Countries that aren't named here fall back to USD when an organisation is created.
 */
const currencies: Record<string, string> = { IN: 'INR', UK: 'GBP' };

export const shopService: Service = (api, { records, files, organisations }) => {
  const { categories, merchants, products } = shopOf(records);
  const picturesOf = (c: ApiContext, entityName: string, id: number) =>
    files.of(ownerOf(entityName, String(id))).map(({ relativePath, attachmentId }) => ({ downloadURL: addressOf(c, relativePath), attachmentId }));
  // Undefined for a caller who has no shop; each route decides what that means.
  const ownShop = (c: ApiContext) => merchants.rows.find(({ userId }) => userId === c.var.caller.person.id);
  // A code without a category adds nothing, because flatMap drops the empty array.
  const categoryNames = ({ categoryCodes = [] }: Product) => categoryCodes.flatMap((code) => categories.find(code)?.name ?? []);

  // Keeps userId and code out of the answer. Of several logos or banners the last one is shown,
  // and null if there is none.
  const merchantRecord = (c: ApiContext, { userId: _userId, code: _code, ...merchant }: Row<Merchant>) => ({
    ...merchant,
    icon: picturesOf(c, 'SHOP_MERCHANT_LOGO', merchant.id).at(-1)?.downloadURL ?? null,
    banner: picturesOf(c, 'SHOP_MERCHANT_BANNER', merchant.id).at(-1)?.downloadURL ?? null,
  });

  const productRecord = (c: ApiContext, row: Row<Product>) => {
    const { merchantId, code: _code, ...product } = row;
    // If the merchant is missing, merchantDetails is undefined and JSON leaves it out.
    const merchant = merchants.find(merchantId);
    return {
      ...product,
      categories: categoryNames(row).map((description) => ({ description })),
      images: picturesOf(c, 'SHOP_PRODUCT', row.id),
      merchantDetails: merchant && merchantRecord(c, merchant),
    };
  };

  api.get('/v1/ws/shop/categories', (c) =>
    c.json(
      categories.rows.map(({ code, name, picture }) => ({ categoryCode: code, categoryDesc: name, image: Buffer.from(picture.bytes).toString('base64') })),
    ),
  );

  api.post('/v1/ws/shop/products/search', (c) => {
    const { page = 0, limit = 30, listed, countries, phrase = '', categories: codes, merchants: ids } = bodyOf<Search>(c);
    const own = ownShop(c);
    const hits = products.rows.filter((product) => {
      // A false in listed asks for the caller's own unlisted products, even if true is sent as
      // well. A caller without a shop then finds none, as undefined equals no merchantId.
      const shelved = listed?.includes(false) ? !product.listed && product.merchantId === own?.id : product.listed;
      // The phrase may match the product, one of its categories or its shop. An empty phrase
      // matches everything.
      const texts = [product.name, ...categoryNames(product), merchants.find(product.merchantId)?.name ?? ''];
      return (
        shelved &&
        !product.deleted &&
        (!countries || countries.includes(product.country ?? '')) &&
        (!codes || product.categoryCodes?.some((code) => codes.includes(code))) &&
        (!ids || ids.includes(product.merchantId)) &&
        texts.some((text) => text.toLowerCase().includes(phrase.toLowerCase()))
      );
    });
    // Pages count from 0. Page 1 with a limit of 30 ends at 60 and takes hits 30 to 59; with 45
    // hits it is the last page.
    const end = (page + 1) * limit;
    return c.json({ content: hits.slice(end - limit, end).map((hit) => productRecord(c, hit)), totalElements: hits.length, last: end >= hits.length });
  });

  api.get('/v1/ws/shop/merchants/:id', (c) => c.json(merchantRecord(c, found(merchants.find(c.req.param('id')), 'This shop does not exist.'))));

  api.get('/v1/shop/merchants', (c) => c.json(merchantRecord(c, found(ownShop(c), 'You have no shop yet.'))));

  const sentMerchant = (c: ApiContext) => {
    const sent = bodyOf<Merchant>(c);
    if (!sent.name) throw new Refusal(400, 'A shop needs a name.');
    // Written after the sent fields, so the shop is tied to the caller whatever userId the body
    // holds.
    return { ...sent, userId: c.var.caller.person.id };
  };

  api.put('/v1/shop/merchants', (c) => {
    const sent = sentMerchant(c);
    const { person } = c.var.caller;
    const { name, country = 'US' } = sent;
    // A person without any membership gets an organisation first, named after the shop. Country
    // "UK" gives GBP, and no country gives US and USD.
    if (!person.memberships.length) organisations.create(person, { name, country, currency: currencies[country] ?? 'USD' });
    const old = ownShop(c);
    // Replaces the caller's shop or adds the first one, so repeating the request doesn't make a
    // second shop.
    return c.json(merchantRecord(c, (old && merchants.replace(old.id, sent)) ?? merchants.add(sent)));
  });

  // Only updates: a caller without a shop is refused, where PUT would create one.
  api.post('/v1/shop/merchants', (c) => c.json(merchantRecord(c, found(merchants.replace(found(ownShop(c), 'You have no shop yet.').id, sentMerchant(c))))));

  api.post('/v1/shop/products', (c) => {
    const merchantId = ownShop(c)?.id;
    if (!merchantId) throw new Refusal(400, 'Please create a shop first.');
    const { product } = bodyOf<{ product?: Product & { id?: number } }>(c);
    if (!product?.name) throw new Refusal(400, 'A product needs a name.');
    // No id means a new product. The merchantId is set last, so the one in the body has no effect.
    if (product.id === undefined) return c.json(productRecord(c, products.add({ ...product, merchantId })));
    // Compares the stored row's merchant, not the sent one, and does so before anything is
    // replaced.
    if (found(products.find(product.id)).merchantId !== merchantId) throw new Refusal(403, 'This product belongs to another shop.');
    return c.json(productRecord(c, found(products.replace(product.id, { ...product, merchantId }))));
  });

  api.delete('/v1/shop/admin/products', (c) => {
    const { person, tenantId } = c.var.caller;
    // The roles are those held in the tenant of this request; without a membership there the list
    // is empty.
    if (!hasRole(membershipOf(person, tenantId)?.roles ?? [], 'SHOP', 'Super Admin'))
      throw new Refusal(403, 'Only an administrator of the shop may delete products.');
    // The row stays in the collection, so its id can still be looked up.
    for (const id of bodyOf<{ idList?: number[] }>(c).idList ?? []) found(products.find(id)).deleted = true;
    return c.json({ status: 200 });
  });
};
