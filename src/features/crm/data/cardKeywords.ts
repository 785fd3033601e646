import { wholeWords } from '@/core/format/text';

const list = (words: string) => words.split(/,\s+/);

/** Finds any of the words, which may be patterns, where it or its plural stands as a whole. */
const anyOf = (words: string) => wholeWords(`(?:${list(words).join('|')})s?`);

/** Of streets, buildings and towns. */
export const streetWords = anyOf(`street, st, road, rd, avenue, ave, lane, drive, way, square, close, crescent, terrace, row, place, highway,
  boulevard, blvd, approach, quay, park, estate, area, city, tower, building, bldg, complex, house, hall, cent(?:re|er), plaza, market, plot, lot, sector,
  floor, level, unit, suite, room, rm, shop, stall, stand, block, blk, near, nr, opp, beside, p\\.?o\\.? ?box, rue, jalan, jl, jln, lorong, taman,
  kg, persiaran, kawasan, wisma, menara, gedung, blok, lt, ds, nagar, marg, chowk, baza+r, brgy, purok`);

const ofRegistrations = 'gst, gstin, vat, abn, acn, tin, npwp, reg(?:n|istered)?, lic, licen[cs]e';
/** Their numbers are no telephone's. */
export const registrations = anyOf(ofRegistrations);

/** Of registrations and opening hours, whose lines are no part of an address. */
export const noticeWords = anyOf(`${ofRegistrations}, since, tahun, est\\.? \\d{4}, no\\.? \\d{5,}\\w*, mon, sat,
  \\d ?[ap]m, \\d\\d[ -]?hr, hour, \\d[.:]\\d\\d ?-, open`);

export const occupations = anyOf(`chief, head, manager, director, engineer, consultant, executive, officer, president, founder, accountant, architect,
  designer, developer, advocate, professor, supervisor, coordinator, secretary, representative, proprietor, chairman, assistant, associate, owner,
  partner, agent, broker, negotiator, advis[eo]r, attorney, lawyer, solicitor, surgeon, doctor, nurse, teacher, trainer, instructor, coach, planner, chef, driver,
  operator, plumber, mechanic, hairdresser, barber, contractor, staff, c[efmot]o, \\p{L}+(?:ist|ician|grapher|keeper), ketua, pengarah, pengurus,
  pegawai, direktur, manajer, kepala, pemilik, dokter, direct(?:eur|rice)`);

/** A post and the address that stands in the other column: "Sales Manager" and "Plot 5, Mill Road". */
export const postAndAddress = new RegExp(`^(\\D*?${occupations.source}\\D*?) ((?:${streetWords.source}\\D*)?\\d.*)$`, 'iu');

/** Before a name, which keeps its "Dr". */
export const titles = anyOf(`m[re], mrs, ms, miss, shri, smt, engr, ir, atty, prop, chef, ca, drg, dato, datuk, haji, hj, encik, tuan, puan, cik, bapak,
  pak, ibu, call, (?:er|ar|adv|pt|arch|prof|hon|fr|rev|capt|cdr|wg|lt|col|maj|det|sgt|eng|bpk)\\., \\([dm]rs?\\.?\\)`);

/** What stands in phrases, and never in names. */
export const phraseWords = anyOf(`the, of, for, by, with, and, in, on, to, or, at, from, you, your, we, our, us, me, my, is, are, all, free, find,
  call, book, available, \\p{L}+['’]s`);

/** What firms and their goods are called, and names don't hold: also "Tailors", "Catering" and "Supplies". */
export const firmWords = anyOf(`pte, pty, pt, cv, sdn, ltd, llc, llp, inc, co\\., company, group, enterprise, agency, bank(?!s), boutique, cafe, cent(?:re|er),
  clini(?:c|que), klinik, control, design, hospital, hotel, mart, motor, repair, restaurant, sale, salon, school, service, store, studio, supply, mill,
  system, transport, travel, kedai, toko, warung, bengkel, \\p{L}{4,}(?:ing|[st]ion|ment|ance|ery|[eo]rs|als|ies|ics|ware|graphy)`);

/** Parts of what companies are called. Short ones would take other lines away: "llc" Hillcrest. */
export const getCompanyKeywords = () => [
  ...[' pte', ' ltd', ' llc', ' llp', ' inc.'],
  ...list('limited, gmbh, bhd, pvt, corporation, company, enterprise, industries, holdings, technologies, solutions'),
];

/** What stands beside a telephone number or an e-mail address. */
export const phoneLabels = {
  mobile: list('m, mo, mob, mobile, c, cel, cell, cp, hp, h/p, handphone, ponsel, bimbit, wa, whatsapp, text, sms'),
  direct: list('d, did, ddi, direct'),
  fax: list('f, fax, facsimile, faks, téléc, télécopieur'),
  other: list('t, p, tel, telp, telephone, telefon, telepon, telefax, tél, téléphone, phone, ph, o, off, office, main, bus, hotline, e, email, e-mail, no'),
};
