/*
 * Takes the document scanner through its two heavy screens: a grid of 1,000 photos, and the review
 * of a page for which a table of 100 lines is planned beforehand.
 */
import { readFileSync } from 'node:fs';
import { signedIn } from '../e2e/guide/way';
import { planPage } from '../suite/engines/analysis';

const picture = `data:image/png;base64,${readFileSync('assets/favicon.png', 'base64')}`;
/**
 * The part after the # makes the addresses differ while the picture itself stays the same.
 */
const photos = Array.from({ length: 1000 }, (_, index) => `${picture}#${index}`);
const lines = Array.from({ length: 100 }, (_, index) => [`Tea Sample ${index + 1}`, '2', '50.00', '100.00']);

export default {
  'scrolling 1,000 photos': signedIn().device({ picture: photos }).open('DocumentScannerStack').tap('image').scroll(),
  'opening the review of 100 lines': signedIn()
    .given(({ records }) => planPage(records, { table: [['Item', 'Qty', 'Rate', 'Amount'], ...lines] }))
    .device({ picture })
    .open('DocumentScannerStack')
    .tap('camera')
    .tap('process'),
};
