const list = (words: string) => words.split(/,\s+/);

/** Finds any of the words, which may be patterns, where it or its plural stands as a whole. */
const anyOf = (words: string) => new RegExp(`(?<!\\p{L})(?:${list(words).join('|')})s?(?!\\p{L})`, 'iu');

/** Of streets and buildings. */
export const streetWords = anyOf(`street, st, road, rd, avenue, ave, lane, drive, way, square, close, crescent, terrace, row, place, highway,
  boulevard, blvd, park, estate, area, tower, building, bldg, house, hall, cent(?:re|er), plaza, market, plot, sector, floor, level, unit, suite,
  room, shop, stall, block, blk, near, nr, opp, p\\.?o\\.? ?box, rue, jalan, jl, jln, lorong, taman, wisma, menara, gedung, blok, lt, nagar, marg,
  chowk, baza+r, brgy, purok`);

/** Of registrations and opening hours, whose lines are no part of an address. */
export const noticeWords = anyOf(
  'since, est\\.? \\d{4}, gst, gstin, vat, abn, reg(?:n|istered)?, lic, licen[cs]e, no\\.? \\d{5,}\\w*, mon, sat, am, pm, hr, hour, \\d[.:]\\d\\d ?-, open',
);

export const occupations = anyOf(`chief, head, manager, director, engineer, consultant, executive, officer, president, founder, accountant, architect,
  designer, developer, advocate, professor, supervisor, coordinator, secretary, representative, proprietor, chairman, assistant, associate, owner,
  partner, agent, broker, negotiator, advis[eo]r, attorney, esq, lawyer, solicitor, surgeon, doctor, nurse, teacher, trainer, instructor, coach,
  planner, chef, driver, operator, plumber, mechanic, hairdresser, barber, realtor, contractor, staff, principal, surveyor, c[efmot]o,
  \\p{L}+(?:ist|ician|grapher), ketua, pengarah, pengurus, pengetua, pegawai, direktur, manajer, kepala, pemilik, dokter, direct(?:eur|rice),
  g[ée]rante?, conseill(?:er|[èe]re), avocate?, dentiste, propriétaire`);

/** A post and the address that stands in the other column: "Sales Manager" and "Plot 5, Mill Road". */
export const postAndAddress = new RegExp(`^(\\D*?${occupations.source}\\D*?) ((?:${streetWords.source}\\D*)?\\d.*)$`, 'iu');

/** Before a name, which keeps its "Dr". */
export const titles = anyOf(`mr, mrs, ms, miss, shri, smt, engr, ir, atty, adv, prop, chef, ca, drg, drs, dato, datuk, haji, hj, encik, tuan, puan,
  cik, bapak, pak, ibu, (?:er|ar|arch|eng|prof|hon|fr|rev|capt|cdr|wg|lt|col|maj|en|tn|pn|bpk)\\., \\([dm]rs?\\.?\\)`);

/** What stands in phrases, and never in names. */
export const phraseWords = anyOf(`the, of, for, by, with, and, in, on, to, or, at, from, you, your, we, our, us, me, my, is, are, all, free, find,
  call, book, available, \\p{L}+['’]s`);

/** What firms are called, and names don't hold. */
export const firmWords = anyOf(`pte, pty, pt, cv, sdn, ltd, llc, llp, inc, co\\., company, group, enterprise, industries, agency, bank(?!s), boutique,
  cafe, catering, cent(?:re|er), cleaning, clini(?:c|que), klinik, construction, control, design, distributor, engineering, hospital, hotel,
  insurance, maintenance, management, mart, motor, photography, printing, realty, repair, restaurant, sale, salon, school, service, solution, store,
  studio, supply, system, trader, trading, transport, travel, kedai, toko, warung, bengkel`);

/** Parts of what companies are called. Short ones would take other lines away: "llc" Hillcrest. */
export const getCompanyKeywords = () => [
  ...[' pte', ' ltd', ' llc', ' llp', ' inc.'],
  ...list('limited, gmbh, bhd, pvt, corporation, company, enterprise, industries, holdings, technologies, solutions'),
];

/** What stands beside a telephone number or an e-mail address. */
export const phoneLabels = {
  mobile: list('m, mo, mob, mobile, c, cel, cell, cellulaire, cp, hp, h/p, handphone, ponsel, bimbit, wa, whatsapp, text, sms'),
  direct: list('d, did, ddi, dir, direct, dial'),
  fax: list('f, fx, fax, efax, faks, faksimili, facsimile, téléc, télécopieur'),
  other: list(`t, p, tel, telp, telephone, telefon, telepon, telefax, tél, téléphone, phone, ph, o, off, office, main, bus, hotline, call, e, email, e-mail,
    mail, courriel, no`),
};
