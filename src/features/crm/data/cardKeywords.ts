const list = (words: string) => words.split(/,\s+/);

/** Finds any of the words, which may be patterns, where it or its plural stands as a whole. */
const anyOf = (words: string) => new RegExp(`(?<!\\p{L})(?:${list(words).join('|')})s?(?!\\p{L})`, 'iu');

export const streetWords = anyOf(`street, st, road, rd, avenue, ave, lane, drive, way, square, close, crescent, terrace, row, place, highway, boulevard,
  blvd, park, estate, area, tower, building, bldg, plaza, plot, sector, floor, ^level, unit, suite, block, blk, near, opp, po box, jalan, jl, jln,
  lorong, taman, nagar, marg, baza+r, brgy`);

/** Of registrations and opening hours, whose lines are no part of an address. */
export const noticeWords = anyOf('since, gst, gstin, vat, abn, reg, regn, lic, licen[cs]e, mon, sat, am, pm, open');

export const occupations = anyOf(`chief, head, manager, director, engineer, consultant, executive, officer, president, founder, accountant, architect,
  designer, developer, advocate, professor, supervisor, coordinator, secretary, representative, proprietor, chairman, assistant, associate, owner, partner,
  agent, broker, negotiator, advis[eo]r, attorney, esq, lawyer, solicitor, surgeon, doctor, nurse, teacher, trainer, instructor, coach, planner, chef,
  driver, operator, plumber, mechanic, hairdresser, barber, realtor, contractor, staff, \\p{L}+(?:ist|ician|grapher)`);

/** What firms and phrases hold, and names don't. */
export const firmWords = anyOf(`the, of, for, by, with, and, in, your, \\p{L}+['’]s, pte, pty, pt, cv, sdn, ltd, llc, llp, inc, co, company, group, industries,
  academy, agency, bakery, bank, boutique, builder, cafe, caterer, catering, cent(?:re|er), church, cleaning, clinic, college, construction, control, dental,
  design, electrical, engineering, enterprise, farm, fashion, fitness, food, furniture, hardware, hospital, hotel, logistic, maintenance, management, mart,
  motor, pharmacy, photography, printing, product, propert(?:y|ie), realty, rental, repair, restaurant, sale, salon, school, service, shop, solution, store,
  studio, supply, system, tailor, technolog(?:y|ie), textile, tour, trader, trading, transport, travel, university, work, yoga, kedai, klinik, toko, warung`);

/** Parts of what companies are called. Short ones would take other lines away: "llc" Hillcrest. */
export const getCompanyKeywords = () => [
  ...[' pte', ' ltd', ' llc', ' llp', ' inc.'],
  ...list('limited, gmbh, bhd, pvt, corporation, company, enterprise, industries, holdings, technologies, solutions'),
];

/** What stands beside a telephone number or an e-mail address. */
export const phoneLabels = {
  mobile: list('m, mob, mobile, c, cell, hp, h/p, handphone, wa, whatsapp, text'),
  direct: list('d, did, ddi, direct, dial'),
  fax: list('f, fx, fax'),
  other: list('t, p, tel, telp, telephone, phone, ph, o, off, office, hotline, call, e, email, e-mail, mail, no'),
};
