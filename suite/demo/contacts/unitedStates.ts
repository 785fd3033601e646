/*
 * Keeps American contacts as one-line rows and turns them into full contact records. A row holds
 * name, role, address, phone and, where needed, extra fields. Each call of the exported function
 * builds the rows anew, passes them through contactIn with the home country, and puts a default
 * tax status underneath. What a row gives as extras replaces what contactIn derives, which is how
 * exemptions and lists of several addresses get in.
 */
import { addressIn, contactIn, type WrittenContact } from './written';

/**
 * Fills in the country of each address that has four parts; a fifth part would take its place.
 */
const country = 'United States of America';
/**
 * Goes into a row as its extras. Its true replaces the false that americanContacts sets first, so
 * the exemption holds.
 */
const exempt = (taxNumber: string, taxExemptionReason: string) => ({ taxNumber, taxExempted: true, taxExemptionReason });

/**
 * All belong to one customer. The order counts, since depotAddresses picks the preferred one by
 * its position.
 */
const depots = [
  '2 Marina Boulevard | San Francisco | California | 94123',
  '700 Bridgeway | Sausalito | California | 94965',
  '99 Cannery Row | Monterey | California | 93940',
];
/**
 * Gives all three depots with one marked as preferred: 0 marks San Francisco, 1 marks Sausalito. A
 * number outside 0 to 2 would mark none. The customer that uses it is billed at the first and
 * supplied at the second, so each list needs its own call.
 */
const depotAddresses = (preferred: number) => depots.map((address, index) => addressIn(country, address, index === preferred));

// biome-ignore format: a table, one contact a line
const written = (): WrittenContact[] => [
  ['Mission Couriers', 'customer', '2410 Valencia Street | San Francisco | California | 94110', '4155550142', { taxNumber: '941830026' }],
  ['Cascade Frameworks', 'vendor', '815 SE Water Avenue | Portland | Oregon | 97214', '5035550118', { taxNumber: '930417752' }],
  ['Golden Gate Bike Tours', 'customer', '', '4155550177', { billingAddress: depotAddresses(0), shippingAddress: depotAddresses(1) }],
  ['Oakland Cycle Works', 'both', '388 Grand Avenue | Oakland | California | 94610', '5105550163', { paymentTermCode: '3' }],
  ['Elena Ruiz', 'customer', '71 Noe Street | San Francisco | California | 94114', '4155550109', { paymentTermCode: '2' }],
  ['Summit Components', 'vendor', '1900 Pearl Street | Boulder | Colorado | 80302', '3035550151', { taxNumber: '841276603' }],
  ['Bayview Youth Riders', 'customer', '4705 3rd Street | San Francisco | California | 94124', '4155550134', exempt('946071185', 'Charitable organization')],
  ['The Northern California Association of Commuter Cyclists and Trail Volunteers, Inc.', 'customer', '909 12th Street | Sacramento | California | 95814', '9165550126'],
  ['Hudson Pedal Company', 'customer', '350 5th Avenue | New York | New York | 10118', '2125550188', { taxNumber: '133905527' }],
  ['Redwood Tire Supply', 'vendor', '240 Airport Boulevard | Santa Rosa | California | 95403', '7075550192'],
  ['Lone Star Cyclery', 'both', '600 Congress Avenue | Austin | Texas | 78701', '5125550147', exempt('742688310', 'Resale')],
  ['Marcus Chen', 'customer', '1528 Irving Street | San Francisco | California | 94122', '4155550171', { paymentTermCode: '2' }],
  ['Pier 9 Properties', 'vendor', 'Pier 9, The Embarcadero | San Francisco | California | 94111', '4155550115', { paymentTermCode: '3' }],
  ['Berkeley Campus Rentals', 'customer', '2495 Bancroft Way | Berkeley | California | 94704', '5105550139'],
  ['Voltline Batteries', 'vendor', '77 Innovation Drive | Reno | Nevada | 89511', '7755550104'],
  ['Emerald City Deliveries', 'customer', '1201 Western Avenue | Seattle | Washington | 98101', '2065550158'],
  ['Priya Raman', 'customer', '460 Castro Street | Mountain View | California | 94041', '6505550183', { paymentTermCode: '2' }],
  ['Ridgeline Helmets', 'vendor', '32 Church Street | Burlington | Vermont | 05401', '8025550120'],
  ['Napa Vine Trails', 'customer', '1310 First Street | Napa | California | 94559', '7075550166'],
  ['Pacific Freight Lines', 'vendor', '1717 Middle Harbor Road | Oakland | California | 94607', '5105550197'],
  ['Santa Cruz Surf and Cycle', 'both', '110 Beach Street | Santa Cruz | California | 95060', '8315550112'],
  ['Jordan Whitfield', 'customer', '25 Bedford Avenue | Brooklyn | New York | 11222', '7185550145', { paymentTermCode: '2' }],
  ['Foghorn Print Shop', 'vendor', '590 Howard Street | San Francisco | California | 94105', '4155550153'],
  ['Tahoe Alpine Lodge', 'customer', '4080 Lake Tahoe Boulevard | South Lake Tahoe | California | 96150', '5305550129'],
  ['Great Lakes Tool Company', 'vendor', '412 N Water Street | Milwaukee | Wisconsin | 53202', '4145550174'],
];

/**
 * The default has to stand before the spread: placed after it, false would overwrite the exempted
 * rows too.
 */
export const americanContacts = () => written().map((contact) => ({ taxExempted: false, ...contactIn(country, contact) }));
