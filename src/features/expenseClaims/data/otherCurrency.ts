import { getCountryData } from '@/core/constants/countries';

/** The currencies that are written with a sign. */
const signs: Record<string, string> = {
  $: 'USD AUD CAD NZD SGD HKD TWD MXN ARS CLP COP BBD BMD BND BSD BZD FJD GYD JMD KYD LRD NAD SBD SRD TTD XCD',
  '€': 'EUR',
  '£': 'GBP EGP FKP GIP LBP SHP',
  '¥': 'JPY CNY',
  '₹': 'INR',
  '₱': 'PHP',
  '฿': 'THB',
};

/** The code or sign of another currency in a printed amount, such as "EUR 12,50" or "$64.20". */
export function otherCurrency(printed: string, own: string): string | undefined {
  if (!own) return undefined;
  const code = printed.split(/[^A-Z]+/).find((word) => getCountryData().some(({ currencyCode }) => currencyCode === word));
  if (code) return code === own ? undefined : code;
  return Object.keys(signs).find((sign) => printed.includes(sign) && !signs[sign]?.includes(own));
}
