/*
 * Fills the shop with categories, five merchants and their offers. The tables at the top are plain
 * data; `demoShops` walks through them, adding each merchant before its products, because these
 * carry the id and country that come back, and attaching the drawn pictures under a key made from
 * the merchant's or product's id. At the end one user gets the shop's administrator roles in the
 * bookkeeper's business. The accounts that it looks up by e-mail have to be registered before it
 * runs.
 */
import { rolesOf } from '../engines/roles';
import type { Fields } from '../engines/store';
import { ownerOf } from '../services/core';
import { shopOf } from '../services/shop';
import { all, type Colour, cream, disc, type Layer, logo, pictureOf } from './pictures';
import { type ProductPicture, productPicture } from './productPictures';
import type { DemoRecords } from './records';

const categories: [code: string, name: string, picture: ProductPicture][] = [
  ['DRINKS', 'Tea & Coffee', 'clay cup'],
  ['FOOD', 'Spices & Food', 'red pouch'],
  ['CYCLING', 'Cycling', 'blue bicycle'],
  ['PLANTS', 'Plants', 'clay plant'],
  ['GARDEN', 'Garden Tools', 'green can'],
  ['KITCHEN', 'Kitchen', 'amber tin'],
  ['GIFTS', 'Gifts', 'plum gift'],
  ['OTHERS', 'Others', 'blue tin'],
];

/** Hills under a sun. */
function banner(name: string, colour: Colour) {
  // Moves each part of the colour towards 255 by the share: 0 would keep it and 1 would give
  // white. At 0.65 a part of 47 becomes 47 + 208 × 0.65 = 182.2, so the parts need not be whole
  // numbers.
  const paler = (share: number) => colour.map((part) => part + (255 - part) * share) as Colour;
  const layers: Layer[] = [
    [all, paler(0.65)],
    [disc(0.68, 0.4, 0.08), cream],
    [disc(0.2, 1.1, 0.68), paler(0.3)],
    [disc(0.9, 1.3, 0.8), colour],
  ];
  return pictureOf(`${name}-banner.png`, layers);
}

/**
 * The price may be undefined and both lists may be empty. `more` goes over the product's usual
 * fields, so it can add measures or replace a default such as `listed`.
 */
type Offer = [name: string, price: number | undefined, categories: string[], pictures: ProductPicture[], more?: Fields];

const measures = (length: number, width: number, height: number, amount: number) => ({
  dimensions: { length, width, height, uom: 'cm' },
  weight: { amount, uom: 'kg' },
});

const tones = [
  ['red', 'Signal Red'],
  ['amber', 'Amber'],
  ['green', 'Forest'],
  ['blue', 'Harbor Blue'],
  ['clay', 'Copper'],
  ['plum', 'Plum'],
] as const;
const cycling = [
  ['City Bike', 'bicycle', 549],
  ['Road Wheel', 'wheel', 129],
  ['Commuter Helmet', 'helmet', 59],
  ['Gravel Bike', 'bicycle', 1249],
  ['Touring Wheel', 'wheel', 149],
  ['Trail Helmet', 'helmet', 89],
] as const;

const shops: {
  merchant: Fields & { name: string; country: string };
  /**
   * The e-mail of a registered user; without it the merchant gets no `userId`.
   */
  owner?: string;
  currency: string;
  /**
   * Told apart by place: first the logo, then the banner.
   */
  pictures: ReturnType<typeof pictureOf>[];
  offers: Offer[];
}[] = [
  {
    merchant: { name: 'Cotswold Potting Shed', businessType: 'Garden centre', country: 'UK' },
    currency: 'GBP',
    pictures: [productPicture('green can'), banner('shed', [47, 107, 58])],
    offers: [
      ['Boston Fern', 14.5, ['PLANTS'], ['clay plant'], measures(25, 25, 40, 1.2)],
      ['Galvanised Watering Can', 24, ['GARDEN'], ['green can']],
      ['Push Mower', 119, ['GARDEN'], ['red mower'], measures(110, 45, 95, 8.5)],
      ['Seed Gift Box', 18, ['GIFTS'], ['green gift']],
    ],
  },
  {
    merchant: { name: 'Harbor Bikes', businessType: 'Bicycle shop', country: 'US', contact_email: 'hello@harborbikes.example' },
    owner: 'maya@harborbikes.example',
    currency: 'USD',
    pictures: [logo('bicycle'), banner('bikes', [14, 77, 100])],
    offers: tones.flatMap(([, shade], row) =>
      cycling.map(([name, shape, price], column): Offer => {
        // Shifts the tones by one in each row, so that neighbours differ and each of the 6 goods
        // meets each of the 6 tones once: 36 offers, no two with the same name. In row 1 the Trail
        // Helmet, column 5, gets (1 + 5) % 6 = 0, Signal Red.
        const [tone, toneName] = tones[(row + column) % tones.length] ?? ['red', shade];
        return [`${name}, ${toneName}`, price, ['CYCLING'], [`${tone} ${shape}`]];
      }),
    ),
  },
  {
    merchant: { name: 'Foghorn Roasters', businessType: 'Coffee roastery', country: 'US' },
    currency: 'USD',
    pictures: [productPicture('amber cup'), banner('roasters', [186, 102, 66])],
    offers: [
      ['Burlap Coffee Sack', 6, [], []],
      ['Wholesale Espresso Blend', undefined, ['DRINKS'], ['blue pouch']],
      ['Stoneware Mug', 22, ['KITCHEN'], ['green cup'], measures(12, 9, 10, 0.4)],
      ['Morning Fog Whole Beans', 18.5, ['DRINKS'], ['amber pouch'], { description: 'A medium roast with notes of cocoa and orange peel.' }],
    ],
  },
  {
    merchant: { name: 'Wayanad Spice Garden', businessType: 'Spice grower', country: 'IN' },
    currency: 'INR',
    pictures: [productPicture('red pouch'), banner('spices', [196, 62, 52])],
    offers: [
      ['Green Cardamom 100 g', 420, ['FOOD'], ['green pouch']],
      ['Black Pepper 250 g', 310, ['FOOD'], ['plum pouch'], { weight: { amount: 250, uom: 'g' } }],
      ['Brass Spice Box', 1450, ['KITCHEN'], ['amber tin'], measures(20, 20, 7, 0.9)],
    ],
  },
  {
    merchant: {
      name: 'Malabar Chai House',
      businessType: 'Tea merchant',
      country: 'IN',
      description: 'Teas from the Western Ghats, blended in Kochi.',
      contact_phone: '+919876543210',
      contact_email: 'shop@chai.example',
    },
    owner: 'asha@chai.example',
    currency: 'INR',
    pictures: [logo('cup'), banner('chai', [122, 62, 29])],
    offers: [
      ['Monsoon Blend', 380, ['DRINKS'], ['blue tin'], { listed: false }],
      ['Clay Chai Cups, set of 6', 540, ['KITCHEN'], ['clay cup']],
      ['Nilgiri Green Tea', 320, ['DRINKS'], ['green tin']],
      ['Masala Chai 250 g', 280, ['DRINKS'], ['red tin'], { description: 'Strong black tea with cardamom, ginger and clove.', ...measures(8, 8, 14, 0.25) }],
      [
        'Festival Tea Chest',
        1850,
        ['GIFTS', 'DRINKS'],
        ['plum gift', 'red tin', 'green tin', 'amber tin', 'clay cup', 'red pouch'],
        { description: 'Four teas and two cups in a wooden chest.', ...measures(30, 20, 12, 1.6) },
      ],
    ],
  },
];

export const demoShops: DemoRecords = ({ records, files, sessions }, tenantIds) => {
  const store = shopOf(records);
  // Goes in from last to first, so DRINKS is the last one added.
  for (const [code, name, picture] of categories.toReversed()) store.categories.add({ code, name, picture: productPicture(picture) });
  for (const {
    merchant,
    owner,
    currency,
    pictures: [icon, wide],
    offers,
  } of shops) {
    const { id: merchantId, country } = store.merchants.add({ ...merchant, userId: owner ? sessions.called(owner).id : undefined });
    if (icon) files.attach(ownerOf('SHOP_MERCHANT_LOGO', String(merchantId)), icon);
    if (wide) files.attach(ownerOf('SHOP_MERCHANT_BANNER', String(merchantId)), wide);
    for (const [name, price, categoryCodes, pictures, more] of offers) {
      // The offer's further fields are spread last and win: the `listed: false` of Monsoon Blend
      // replaces the true above it. Both prices are the same, and both are undefined for the
      // Wholesale Espresso Blend.
      const { id } = store.products.add({
        name,
        salesPrice: price,
        purchasePrice: price,
        categoryCodes,
        listed: true,
        deleted: false,
        currency,
        country,
        merchantId,
        ...more,
      });
      // Attached in the order of the list, one file for each name; an empty list leaves the
      // product without a picture.
      for (const picture of pictures) files.attach(ownerOf('SHOP_PRODUCT', String(id)), productPicture(picture));
    }
  }
  const membership = sessions.called('nina@ledgerlane.example').memberships.find(({ tenantId }) => tenantId === tenantIds.bookkeeper);
  // Builds a new list, so the roles held before stay, and an array that others may share is not
  // changed. Without a membership in that business nothing happens.
  if (membership) membership.roles = [...membership.roles, ...rolesOf('SHOP', 'Super Admin')];
};
