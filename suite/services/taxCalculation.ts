/*
 * Calculates sales tax for the lines of a document and offers the lookups that its address form
 * needs, states and known addresses. It works from reference data and the rates below and stores
 * nothing.
 */
import { bodyOf, type Service } from '../api';
import { Refusal } from '../engines/refusal';
import { knownAddresses } from '../reference/addresses';
import { statesOf } from '../reference/states';

/**
 * A taxAmount of exactly 0 marks a line as free of tax; other values of it are ignored and the tax
 * is calculated.
 */
interface Calculation {
  shipTo?: { state?: string };
  exemptionNo?: string;
  lines: { amount: number; taxAmount?: number }[];
}

/** Combined rates in percent, by where the goods go. */
export const salesTax: Record<string, number> = {
  California: 8.625,
  'New York': 8.875,
  Texas: 8.25,
  Washington: 10.25,
  Oregon: 0,
  Montana: 0,
  Delaware: 0,
  'New Hampshire': 0,
};

export const taxCalculationService: Service = (api) => {
  api.get('/v1/tax-calc/lookup/state/:country', (c) => {
    const country = c.req.param('country');
    if (!/^[A-Z]{2}$/.test(country)) throw new Refusal(404, 'We know no such country.', { code: 404 });
    return c.json(statesOf(country));
  });

  api.get('/v1/tax-calc/address/search', (c) => {
    // Each word must occur somewhere in the label, in whatever order. An empty search gives one
    // empty word, which occurs in all labels, so the whole list comes back.
    const words = (c.req.query('searchText') ?? '').toLowerCase().split(/[\s,]+/);
    return c.json(knownAddresses.filter(({ label }) => words.every((word) => label.toLowerCase().includes(word))));
  });

  api.post('/v1/tax-calc/tax/calculate', (c) => {
    const { shipTo, exemptionNo, lines } = bodyOf<Calculation>(c);
    // The ?? keeps a listed rate of 0, so Oregon stays at 0, while a state outside the list, or
    // none, gets 7. A non-empty exemption number sets the rate to 0 for the whole document.
    const rate = exemptionNo ? 0 : (salesTax[shipTo?.state ?? ''] ?? 7);
    const taxed = lines.map(({ amount, taxAmount }, index) => {
      // An amount times a percentage is already in cents, so rounding comes before the division by
      // 100: 100 at 8.625 gives 862.5, rounded to 863, which is 8.63.
      const tax = taxAmount === 0 ? 0 : Math.round(amount * rate) / 100;
      return { lineNumber: String(index + 1), tax, lineAmount: amount };
    });
    return c.json({ lines: taxed });
  });
};
