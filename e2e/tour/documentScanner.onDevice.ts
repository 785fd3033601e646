/*
 * Follows a scan on the device from the camera to a filled invoice, with the page read by
 * `readOnDevice` as the base for the later stops.
 */
import { readOnDevice } from '../documentScanner/printedPage';
import { signedIn } from '../guide/way';

const right = 'actionsHeaderRightButtonAction';
const stack = signedIn().open('DocumentScannerStack');
const camera = stack.open('DocumentScanner');
/**
 * The wait for 'scanZoom' keeps later steps from tapping before the snapshot is there.
 */
const snapshot = readOnDevice.tap(right).do((page) => page.getByTestId('scanZoom').waitFor());
const drawer = snapshot.tap('scanField_0');

/**
 * The override blurs the field after typing, so the stop also covers leaving the field with a
 * changed value.
 */
export default {
  camera,
  'camera, not allowed': stack.device({ permissions: { camera: 'denied' } }).open('DocumentScanner'),
  'nothing found': camera.tap('capture'),
  boxes: readOnDevice,
  parties: readOnDevice.scroll().tap('scanFields'),
  drawer,
  'drawer, open': drawer.tap('scanValue'),
  override: drawer.type('scanValue', 'B').do((page) => page.getByTestId('scanValue').blur()),
  invoice: snapshot.tap(right),
};
