/*
 * Builds recognised text with made-up positions and lays out a sample invoice from it. Labels and
 * their values are separate columns with the same tops, so only position ties them together.
 */
import type { TextLine } from '../../src/platform/textRecognitionTypes';

/**
 * The box is left, top, right, bottom, at 18 pixels a character: "Date" at 60, 620 ends at 132,
 * 654.
 */
export const printed = (text: string, left: number, top: number): TextLine => ({ text, boundingBox: [left, top, left + text.length * 18, top + 34] });
export const column = (left: number, top: number, ...texts: string[]) => ({ lines: texts.map((text, index) => printed(text, left, top + index * 60)) });
/**
 * An empty text leaves its place blank without moving the later ones.
 */
export const row = (top: number, ...texts: string[]) => ({
  lines: texts.flatMap((text, index) => (text ? printed(text, [60, 480, 620, 800][index] ?? 940, top) : [])),
});

/** An invoice of 1000 × 2000 pixels, as a phone's recogniser tells it. */
export const recognisedInvoice = [
  column(60, 80, 'Malabar Chai House', '12 Beach Road', 'Kochi 682001', 'India', 'hello@malabar.com'),
  column(560, 440, 'HARBOUR CAFE PVT LTD', '4 Jetty Lane'),
  column(60, 620, 'Invoice No:', 'Date', 'Due Date', 'Vehicle Number'),
  column(480, 620, 'A-77', '15 Jan 2026', '14.02.2026', 'KL 07 1234'),
  row(940, 'Item', 'Qty', 'Rate', 'Amount'),
  row(1040, 'Masala Chai', '4', '250.00', '1,000.00'),
  row(1140, 'Gift Carton', '5', '40.00', '200.00'),
  column(560, 1500, 'Sub Total', 'Tax', 'Total'),
  column(800, 1500, '1200.00', '60.00', '$1260.00'),
  column(60, 1780, 'Thank you'),
  column(60, 1880, 'Page 1 of 1'),
];
