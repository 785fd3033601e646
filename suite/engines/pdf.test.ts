/*
 * Checks in the decoded file that accented letters become octal escapes, brackets get a backslash
 * and Ș becomes S.
 */
import { expect, test } from 'vitest';
import { pdfOf } from './pdf';

test('a printed document keeps the letters of Western Europe', () => {
  const file = new TextDecoder().decode(pdfOf(['Érable & Café (Zürich)', 'Ștefan – €5']));
  expect(file).toContain('(\\311rable & Caf\\351 \\(Z\\374rich\\))');
  expect(file).toContain('(Stefan \\226 \\2005)');
  expect(file).toContain('/Encoding /WinAnsiEncoding');
});
