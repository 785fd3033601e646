/*
 * Lists the products and services of the three trading businesses as compact rows: name, sales
 * price, purchase price, stock, and an optional object for whatever is out of the ordinary. The
 * order of rows matters twice, for how lists show them and because a bundle names its parts by
 * rows above it. Stock of null and stock of 0 differ: null marks services such as deliveries and
 * workshops, while 0 is a tracked product that has run out. Prices are plain numbers in the
 * currency of the business.
 */
import type { ProductPicture } from './productPictures';

/**
 * Each field is optional, and a row with nothing special leaves the whole object out, as the alloy
 * rim does with just its name, 64, 33 and 36. The names in madeOf are plain strings to the
 * compiler, so renaming a product means changing each bundle that contains it by hand. The
 * Windowsill Herb Kit, for one, takes two pots, two packets of seeds and one box, which come to
 * 5.80 + 2.20 + 0.95 = 8.95 at their own purchase prices.
 */
export interface Particulars {
  /**
   * A sentence for the reader, given to a few rows in each list; the others have no description at
   * all.
   */
  about?: string;
  /**
   * A colour and a shape in one string, such as 'red tin' or 'clay plant'. The type limits which
   * pairs can be written, so a new pair has to be part of ProductPicture first.
   */
  picture?: ProductPicture;
  /** India's HSN or SAC code, which also sets the tax. */
  code?: string;
  /** India: in percent of the amount, on top of the tax. */
  cess?: number;
  /** In place of the business's usual one. */
  tax?: string;
  /**
   * Left out for goods counted by the piece. The fractional stocks in the lists, 182.5, 148.5 and
   * 86.5, all belong to rows in KG or METER, and the HOUR rows are services with null stock.
   */
  unit?: 'HOUR' | 'KG' | 'BOX' | 'METER';
  /**
   * Rows with this set have a price of 0 on the side they don't take part in: a SALES row has no
   * purchase price and a PURCHASE row no sales price. Without it an article is both bought and
   * sold, and both prices are filled in. Bundles are SALES rows, as they are put together from
   * other articles and not bought.
   */
  only?: 'SALES' | 'PURCHASE';
  /** What its serial numbers, or its two batches, begin with. */
  serials?: string;
  /**
   * No row has both this and serials: an article is followed by batch or by single piece. The
   * batched rows all have an even stock, from 40 to 240, which divides into two equal whole
   * batches. The rows with serials keep theirs between 4 and 6, so there are few numbers to make
   * up.
   */
  batches?: string;
  /** Names of products further up, and how many of each. */
  madeOf?: Record<string, number>;
  /** It lies in the second warehouse. */
  elsewhere?: true;
  /**
   * The type allows true or nothing, so a listed article simply omits it. The first two rows of
   * each list carry it, which makes them the oldest. Delisted doesn't mean sold out: the wired
   * bike computer still has 3 in stock and the seed tray 12.
   */
  delisted?: true;
}

/** What has no stock isn't tracked. */
export type Article = [name: string, salesPrice: number, purchasePrice: number, stock: number | null, more?: Particulars];

/** Oldest first: lists show them from the bottom up. */
export const catalogues = {
  india: [
    ['Rose Petal Chai 100 g', 260, 150, 0, { code: '0902', delisted: true }],
    ['Diwali Hamper 2024', 1800, 1150, 0, { code: '2106', delisted: true }],
    ['Paper Cups, 100 pieces', 0, 95, 340, { code: '4823', only: 'PURCHASE', unit: 'BOX', elsewhere: true }],
    ['Gift Carton', 0, 38, 220, { code: '4819', only: 'PURCHASE' }],
    ['Assam CTC Leaf, loose', 420, 265, 182.5, { code: '0902', unit: 'KG', about: 'Second flush, strong and malty' }],
    ['Green Cardamom 50 g', 240, 165, 96, { code: '0908', batches: 'CRD', picture: 'green pouch' }],
    ['Tellicherry Pepper 100 g', 180, 110, 140, { code: '0904' }],
    ['Dry Ginger Powder 100 g', 95, 52, 0, { code: '0910' }],
    ['Marayoor Jaggery 500 g', 140, 88, 75, { code: '1701', elsewhere: true }],
    ['Wild Honey 250 g', 320, 205, 48, { code: '0409', picture: 'amber tin' }],
    ['Local Delivery', 60, 0, null, { code: '996813', only: 'SALES' }],
    ['Tea Tasting Session', 750, 0, null, { code: '999293', only: 'SALES', unit: 'HOUR', about: 'Six teas, guided, for up to eight guests' }],
    ['Chai Counter at Events', 6500, 0, null, { code: '996334', only: 'SALES' }],
    ['Banana Chips 200 g', 110, 62, 210, { code: '2008', picture: 'amber pouch' }],
    ['Masala Soda 300 ml', 40, 22, 640, { code: '2202', cess: 12 }],
    ['Brass Tea Strainer', 349, 190, 0, { code: '7418' }],
    ['Cutting Chai Glasses, set of 6', 399, 220, 58, { code: '7013' }],
    ['Clay Kulhad Cups, set of 6', 299, 140, 120, { code: '6912', picture: 'clay cup', about: 'Hand-thrown in Nilambur' }],
    ['Electric Chai Boiler 5 l', 5400, 3850, 6, { code: '8516', serials: 'CB5', picture: 'blue tin' }],
    ['Wayanad Filter Coffee 250 g', 280, 170, 88, { code: '0901', picture: 'clay pouch' }],
    ['Munnar Green Tea 100 g', 310, 180, 72, { code: '09021010', batches: 'MGT', picture: 'green tin' }],
    ['Nilgiri Frost Tea 100 g', 480, 290, 35, { code: '0902', picture: 'blue pouch', about: 'Picked in January at 2,000 metres' }],
    ['Sulaimani Blend 250 g', 290, 165, 110, { code: '09023020' }],
    ['Masala Chai Blend 250 g', 340, 190, 260, { code: '09023020', picture: 'red tin', about: 'Assam leaf with cardamom, ginger and pepper' }],
    [
      'Chai Lover’s Gift Box',
      1150,
      0,
      14,
      { code: '2106', only: 'SALES', picture: 'plum gift', madeOf: { 'Masala Chai Blend 250 g': 1, 'Clay Kulhad Cups, set of 6': 1, 'Gift Carton': 1 } },
    ],
  ],
  unitedStates: [
    ['Folding Bike, 2023 model', 749, 470, 0, { delisted: true }],
    ['Wired Bike Computer', 29, 14, 3, { delisted: true }],
    ['Spokes, box of 72', 0, 41, 25, { only: 'PURCHASE', unit: 'BOX', elsewhere: true }],
    ['Brake Cable', 3.5, 1.1, 148.5, { unit: 'METER' }],
    ['Alloy Rim 700c', 64, 33, 36],
    ['Rear Hub, 32 holes', 89, 48, 22],
    ['Inner Tube 700 x 28', 9.5, 3.4, 310],
    ['Chain, 11-speed', 38, 19.5, 54],
    ['Disc Brake Pads', 24, 9.8, 0],
    ['Chain Lube 4 oz', 12, 5.2, 84, { batches: 'LUB', picture: 'amber tin' }],
    ['Tire Sealant 16 oz', 19, 8.75, 40, { batches: 'SEA', elsewhere: true }],
    ['Workshop Labor', 90, 0, null, { only: 'SALES', unit: 'HOUR' }],
    ['Full Tune-Up', 149, 0, null, { only: 'SALES', about: 'Gears, brakes, bearings and wheels, ready in two days' }],
    ['Day Rental', 45, 0, null, { only: 'SALES' }],
    ['Floor Pump', 55, 27, 31],
    ['Pannier Bag 20 l', 79, 41, 0, { picture: 'amber pouch' }],
    ['U-Lock with Cable', 69, 35, 47],
    ['Light Set, USB-C', 49, 22, 66],
    ['Gravel Tire 700 x 40', 62, 31, 72, { picture: 'clay wheel' }],
    ['Commuter Helmet', 85, 42, 38, { picture: 'red helmet', about: 'With rear light, sizes M and L' }],
    ['Kids’ Bike 20"', 329, 195, 9, { picture: 'amber bicycle' }],
    ['Embarcadero City Bike', 689, 410, 24, { picture: 'green bicycle', about: 'Step-through frame, seven gears, fenders' }],
    ['Headlands Gravel Bike', 1849, 1180, 5, { serials: 'HGB', picture: 'red bicycle' }],
    ['Twin Peaks E-Bike', 2799, 1890, 4, { serials: 'TPE', picture: 'blue bicycle', about: 'Mid-drive motor, 60 miles on a charge' }],
    ['Hand-Built Rear Wheel', 259, 0, 6, { only: 'SALES', picture: 'blue wheel', madeOf: { 'Alloy Rim 700c': 1, 'Rear Hub, 32 holes': 1 } }],
  ],
  unitedKingdom: [
    ['Christmas Wreath Kit', 24, 11, 0, { delisted: true }],
    ['Plastic Seed Tray', 2.5, 0.8, 12, { delisted: true }],
    ['Kraft Gift Box', 0, 0.95, 400, { only: 'PURCHASE', elsewhere: true }],
    ['Jute Netting', 2.4, 0.9, 86.5, { unit: 'METER' }],
    ['Horticultural Grit', 1.2, 0.45, 520, { unit: 'KG', elsewhere: true }],
    ['Peat-Free Compost 40 l', 8.99, 4.6, 180, { picture: 'green pouch' }],
    ['Seaweed Feed 1 l', 7.5, 3.4, 64, { batches: 'SWF' }],
    ['Kitchen Herb Seeds', 3.25, 1.1, 240, { batches: 'HRB', tax: 'VAT 0%', picture: 'amber pouch' }],
    ['Kiln-Dried Logs', 9.5, 5.2, 90, { tax: 'VAT 5%', elsewhere: true }],
    ['The Shade Garden Handbook', 18.99, 10.4, 27, { tax: 'VAT 0%' }],
    ['Local Delivery', 6.5, 0, null, { only: 'SALES' }],
    ['Garden Design', 65, 0, null, { only: 'SALES', unit: 'HOUR', about: 'On site or at the studio' }],
    ['Terrarium Workshop', 48, 0, null, { only: 'SALES' }],
    ['Leather Gardening Gloves', 22, 9.8, 0],
    ['Copper Trowel', 29, 14.5, 42],
    ['Bypass Secateurs', 34, 17, 55],
    ['Terracotta Pot 18 cm', 7.95, 2.9, 210, { picture: 'clay tin' }],
    ['Galvanised Watering Can 9 l', 32, 15.5, 36, { picture: 'blue can' }],
    ['Cordless Hedge Trimmer', 149, 92, 5, { serials: 'CHT' }],
    ['Cordless Lawn Mower', 379, 245, 4, { serials: 'CLM', picture: 'green mower', about: '37 cm cut, with two batteries' }],
    ['English Lavender 2 l', 9.99, 4.1, 96, { picture: 'plum plant' }],
    ['Tree Fern 60 cm', 119, 68, 0, { picture: 'amber plant' }],
    ['Monstera Deliciosa', 34.5, 16, 28, { picture: 'blue plant' }],
    ['Boston Fern', 16.5, 7.2, 74, { picture: 'clay plant', about: 'In a 17 cm pot; likes shade and a misting' }],
    [
      'Windowsill Herb Kit',
      27.5,
      0,
      18,
      { only: 'SALES', picture: 'green gift', madeOf: { 'Terracotta Pot 18 cm': 2, 'Kitchen Herb Seeds': 2, 'Kraft Gift Box': 1 } },
    ],
  ],
} satisfies Record<string, Article[]>;
