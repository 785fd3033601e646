/** A UPC-A has 12 digits. Some cameras and lists put a 0 before them, others take the 0 off. */
export function otherBarcodeForm(code: string) {
  if (/^\d{12}$/.test(code)) return `0${code}`;
  return /^0\d{12}$/.test(code) ? code.slice(1) : undefined;
}

export const isSameBarcode = (stored: string | null | undefined, read: string) => !!stored && (stored === read || stored === otherBarcodeForm(read));
