const isDigit = (code: number) => /\p{Nd}/u.test(String.fromCodePoint(code));

/** Every script has its ten digits in a row, beginning with its zero. */
function asPlain(digit: string) {
  const code = digit.codePointAt(0) ?? 0;
  let value = 0;
  while (value < 9 && isDigit(code - value - 1)) value++;
  return String(value);
}

/** "١٢٫٥" as 12.5: keyboards for Arabic, Persian or Hindi can write digits and points of their own. */
export const plainDigits = (text: string) =>
  text
    .replace(/[^\P{Nd}0-9]/gu, asPlain)
    .replaceAll('٫', '.')
    .replaceAll('٬', ',');
