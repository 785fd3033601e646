/** Units for one US dollar: near enough to judge a screen by. */
const perDollar: Record<string, number> = {
  ...{ USD: 1, INR: 85.4, GBP: 0.77, EUR: 0.91, AED: 3.6725, SGD: 1.33, MYR: 4.38, IDR: 16350, PHP: 57.2, CAD: 1.39, AUD: 1.55, NZD: 1.68 },
  ...{ JPY: 147, CNY: 7.24, CHF: 0.87, ZAR: 18.4, SAR: 3.75, KWD: 0.307, THB: 34.1, LKR: 297, BDT: 121, NPR: 136.6, HKD: 7.78, SEK: 9.9 },
};

const names = new Intl.DisplayNames('en', { type: 'currency' });

function written(currency: string, currencyDisplay: 'symbol' | 'narrowSymbol') {
  const parts = new Intl.NumberFormat('en', { style: 'currency', currency, currencyDisplay }).formatToParts(0);
  return parts.find(({ type }) => type === 'currency')?.value ?? currency;
}

const codes = Intl.supportedValuesOf('currency');
const short = new Map(codes.map((code) => [code, written(code, 'narrowSymbol')]));

/** An organisation's own currency has its short symbol. Those of others tell whose they are: "CA$", and "US$" where "$" is the own one. */
export function symbolOf(currency: string, own?: string): string {
  const symbol = short.get(currency) ?? currency;
  if (currency === own) return symbol;
  const isShared = [...short.values()].filter((other) => other === symbol).length > 1;
  const told = { SGD: 'S$' }[currency] ?? (isShared ? written(currency, 'symbol') : symbol);
  return own && told === short.get(own) ? currency.slice(0, 2) + told : told;
}

/** Every currency in use today, by name. */
export const currencies = codes
  .map((currencyCode) => ({ currencyCode, currencyName: names.of(currencyCode) ?? currencyCode, currencySymbol: symbolOf(currencyCode) }))
  .filter(({ currencyCode, currencyName }) => currencyName !== currencyCode && !/\d{4}/.test(currencyName) && !['XDR', 'XSU'].includes(currencyCode))
  .sort((one, other) => one.currencyName.localeCompare(other.currencyName));

/** Units of the currency for one of the base currency; 0 while nobody has set a rate. */
export function exchangeRate(currency: string, base: string) {
  const [wanted, from] = [perDollar[currency], perDollar[base]];
  return wanted && from ? Number((wanted / from).toPrecision(6)) : 0;
}
