// Indonesia's NIK has 16 digits, more than a JavaScript number holds, yet the server speaks it and the NPWP as JSON numbers.
// So they are texts within the app, and gain and lose their quotes in the JSON text itself.

interface LongNumbers {
  nikNumber?: string | null;
  npwpNumber?: string | null;
}

/** The record as it will come back: a JSON number has no leading zeros. Otherwise what was sent would pass for another's change. */
export function withoutLeadingZeros<Record extends LongNumbers>(record: Record): Record {
  const { nikNumber, npwpNumber } = record;
  const shortened = (digits: string) => digits.replace(/^0+(?=\d)/, '');
  return { ...record, ...(nikNumber && { nikNumber: shortened(nikNumber) }), ...(npwpNumber && { npwpNumber: shortened(npwpNumber) }) };
}

export const quoteLongNumbers = (json: string) => json.replace(/("(?:nik|npwp)Number"\s*:\s*)(\d+)(?=\s*[,}])/g, '$1"$2"');

export const unquoteLongNumbers = (json: string) => json.replace(/("(?:nik|npwp)Number":)"0*(\d+)"/g, '$1$2');
