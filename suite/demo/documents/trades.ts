/** With whom a demo business trades, and in what. All are names of its contacts and products. */
export interface Trade {
  customers: string[];
  /** Each with the most that a customer takes at a time. */
  sells: [product: string, most: number][];
  /** Each with how many of a product it delivers at least. */
  suppliers: [vendor: string, lot: number, ...products: string[]][];
  /** Who sends bills for work, the account, and a usual amount. */
  contractors: [vendor: string, account: string, amount: number][];
  /** A customer who pays in another currency, where the business has several. */
  abroad?: string;
  /** What its services and running costs are taxed with, and its exports. */
  usualTax?: string;
  exportTax?: string;
  /** About what a day's small expenses come to; other amounts without a product are multiples of it. */
  pettyCash: number;
  landlord?: string;
}

export const trades = {
  india: {
    customers: [
      'Fort Kochi Bakery',
      'Bandra Book Cafe',
      'Backwater Resorts',
      'Indiranagar Coffee Works',
      'Sree Padmanabha Travancore Heritage Hotels and Convention Centres Private Limited',
      'Hauz Khas Tea Room',
      'Munnar Hill Stays',
    ],
    sells: [
      ['Masala Chai Blend 250 g', 48],
      ['Clay Kulhad Cups, set of 6', 20],
      ['Masala Soda 300 ml', 120],
      ['Sulaimani Blend 250 g', 36],
      ['Banana Chips 200 g', 60],
      ['Wayanad Filter Coffee 250 g', 30],
      ['Assam CTC Leaf, loose', 25],
      ['Cutting Chai Glasses, set of 6', 12],
    ],
    suppliers: [
      ['Nilgiri Tea Estates', 12, 'Nilgiri Frost Tea 100 g', 'Sulaimani Blend 250 g'],
      ['Wayanad Spice Growers', 12, 'Tellicherry Pepper 100 g', 'Wayanad Filter Coffee 250 g'],
      ['Assam Valley Leaf Company', 15, 'Assam CTC Leaf, loose'],
      ['Khurja Pottery House', 10, 'Clay Kulhad Cups, set of 6', 'Cutting Chai Glasses, set of 6'],
    ],
    contractors: [
      ['Menon & Pillai Associates', 'Office Supplies', 12500],
      ['Periyar Freight Carriers', 'Travel', 8400],
    ],
    abroad: 'Brooklyn Tea Traders',
    usualTax: 'GST 18%',
    pettyCash: 850,
  },
  unitedStates: {
    customers: [
      'Mission Couriers',
      'Golden Gate Bike Tours',
      'Hudson Pedal Company',
      'Bayview Youth Riders',
      'Berkeley Campus Rentals',
      'Napa Vine Trails',
      'The Northern California Association of Commuter Cyclists and Trail Volunteers, Inc.',
    ],
    sells: [
      ['Embarcadero City Bike', 3],
      ['Commuter Helmet', 8],
      ['Full Tune-Up', 5],
      ['Gravel Tire 700 x 40', 10],
      ['U-Lock with Cable', 6],
      ['Workshop Labor', 4],
      ['Light Set, USB-C', 12],
      ['Inner Tube 700 x 28', 40],
    ],
    suppliers: [
      ['Cascade Frameworks', 2, 'Embarcadero City Bike'],
      ['Summit Components', 5, 'Chain, 11-speed', 'Rear Hub, 32 holes'],
      ['Redwood Tire Supply', 10, 'Gravel Tire 700 x 40', 'Inner Tube 700 x 28'],
      ['Ridgeline Helmets', 8, 'Commuter Helmet'],
    ],
    contractors: [
      ['Foghorn Print Shop', 'Office Supplies', 380],
      ['Pacific Freight Lines', 'Travel', 615],
    ],
    pettyCash: 64,
    landlord: 'Pier 9 Properties',
  },
  unitedKingdom: {
    customers: [
      'Clifton Garden Rooms',
      'Crescent Hotels',
      'Severn Landscapes',
      'Harbourside Workspaces',
      'Ivy & Oak Weddings',
      'The Worshipful Society for the Preservation of Walled Gardens and Orchards of Wessex',
      'The Potting Shed Cafe',
    ],
    sells: [
      ['Boston Fern', 18],
      ['Terracotta Pot 18 cm', 30],
      ['Garden Design', 8],
      ['English Lavender 2 l', 40],
      ['Peat-Free Compost 40 l', 24],
      ['Kiln-Dried Logs', 15],
      ['Monstera Deliciosa', 9],
      ['The Shade Garden Handbook', 6],
    ],
    suppliers: [
      ['Mendip Nurseries', 20, 'Boston Fern', 'English Lavender 2 l'],
      ['Stoke Terracotta', 40, 'Terracotta Pot 18 cm'],
      ['Sheffield Edge Tools', 6, 'Bypass Secateurs', 'Copper Trowel'],
      ['Dartmoor Compost', 25, 'Peat-Free Compost 40 l'],
    ],
    contractors: [
      ['Avon Parcel Service', 'Travel', 186],
      ['Wye Valley Timber', 'Office Supplies', 340],
    ],
    abroad: 'Maison Verte',
    usualTax: 'VAT 20%',
    exportTax: 'VAT 0%',
    pettyCash: 42,
    landlord: 'Paintworks Estates',
  },
} satisfies Record<string, Trade>;
