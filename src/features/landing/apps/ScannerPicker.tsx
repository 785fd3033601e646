/*
 * Offers the choices of the two scanners in a popup list and opens the scanner's route on a tap.
 * Both pickers are drawn visible at once, so the owner shows one by mounting it and takes it away
 * in hide, which runs on a choice as well as on closing.
 */
import { SelectionPopupList } from '@/component/picker/SelectionPopupList';
import { strings } from '@/core/localisation/strings';
import { openRoute } from '@/core/navigation/navigation';
import { preferences } from '@/platform/preferences';
import { getDocumentScannerData, getUniversalScannerData } from './scannerChoices';

interface PickerProps {
  hide(): void;
}

/** Asks what the scanned paper is to become. The scanner reads the answer from the preferences. */
export const DocumentScannerPicker = ({ hide }: PickerProps) => (
  <SelectionPopupList
    visibility
    title={strings('document_scanner')}
    dataSource={getDocumentScannerData()}
    onItemClicked={async ({ type }) => {
      // Hidden first, so the popup doesn't wait for the write.
      hide();
      // The write is awaited because the scanner needs the answer when it opens. A failed write is
      // swallowed, and the scanner opens all the same.
      await preferences.set('DOC_SCANNER_MODULE', type).catch(() => {});
      openRoute('DocumentScannerStack');
    }}
    onPickerClosed={hide}
    testID="documentScanner"
  />
);

export const UniversalScannerPicker = ({ hide }: PickerProps) => (
  <SelectionPopupList
    visibility
    isUniversalScanner
    title={strings('universal_scanner')}
    dataSource={getUniversalScannerData()}
    onItemClicked={() => {
      // There is no choice to store here: whichever entry is tapped, the same screen opens.
      hide();
      openRoute('GlobalBarcodeScannerScreen');
    }}
    onPickerClosed={hide}
    testID="universalScanner"
  />
);
