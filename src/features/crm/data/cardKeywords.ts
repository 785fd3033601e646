// All of these match inside words too, so short ones would take names and streets away: "cto" Victor, "llc" Hillcrest, "fax" Halifax.

const list = (words: string) => words.split(/,\s+/);

export const getAddressKeywords = () =>
  list(`area, place, building, #, lane, st., street, drive, Apt, Bldg, tower, town, near, sector, avenue, ave, level, blk, road, floor, hall, block,
    park, city, centre, colony, estate, enclave, side, plaza, palace, plot, hill, point, suburb, end, room, house, flat, view, lorong, opp, height,
    way, (E), (W), (N), (S)`);

/** Single words in lower case. */
export const getOccupationKeywords = () =>
  list(`manager, director, engineer, consultant, executive, officer, president, founder, accountant, analyst, architect, designer, developer,
    advocate, professor, technician, supervisor, coordinator, secretary, specialist, representative, proprietor, chairman, assistant`);

export const getCompanyKeywords = () => [
  ...[' pte', ' ltd', ' llc', ' llp', ' inc.'],
  ...list('limited, gmbh, bhd, pvt, corporation, company, enterprise, industries, holdings, technologies, solutions'),
];

export const getWebsiteKeywords = () => ['www.', 'http', '.com', '.net', '.org', '.co.'];

/** Labels, whose lines are no part of an address. */
export const getOtherKeywords = () => ['tel:', 'fax:', 'gst no', 'gst reg', 'uen:', 'gstin', 'phone', 'mobile', 'email', 'e-mail', 'website'];
