/*
 * Takes a document from camera or gallery through the preview to the review of what was read, and
 * on to a bill. The ways build on one another: camera, preview, review. What the analysis answers
 * is planned in the demo's records before 'process' is tapped, which is how the unreadable page
 * and the GST page come about.
 */
import { readFileSync } from 'node:fs';
import { plannedAnalyses, planPage } from '../../suite/engines/analysis';
import { signedIn } from '../guide/way';

/**
 * The files are read while the module loads, relative to the working directory, so a missing asset
 * fails the import.
 */
const picture = ['icon', 'google', 'logo', 'favicon', 'icon'].map((name) => `data:image/png;base64,${readFileSync(`assets/${name}.png`, 'base64')}`);

const camera = signedIn().device({ picture }).open('DocumentScannerStack');
const preview = camera.tap('camera');
const review = preview.tap('process');

/**
 * In `table` the first row holds the headings and the next row must keep their order: '9%' in
 * fourth place is the CGST.
 */
const withGst = {
  above: { 'PO No': 'PO-118', Discount: '50.00' },
  table: [
    ['Item', 'HSN', 'Qty', 'CGST', 'SGST', 'Amount'],
    ['Gift Carton', '4819', '30', '9%', '9%', '1,000.00'],
  ],
};

export default {
  camera: camera.tap('flash-off'),
  'camera, not allowed': signedIn()
    .device({ permissions: { camera: 'denied' } })
    .open('DocScannerScreen'),
  gallery: camera.tap('image'),
  'gallery, several': camera.open('Gallery', { multiple: true, maxFiles: 2, callBackGallery() {} }).tap('galleryPhoto_1'),
  'gallery, empty': camera.device({ picture: [] }).tap('image'),
  preview,
  unreadable: preview.given(({ records }) => void plannedAnalyses(records).add({ answer: {} })).tap('process'),
  review,
  'review, with GST': preview.given(({ records }) => planPage(records, withGst)).tap('process'),
  'review, new product': review.scroll().tap('add_product'),
  'bill, with another total': review.tap('actionsHeaderRightButtonAction'),
  bill: review.tap('actionsHeaderRightButtonAction', 'OK'),
};
