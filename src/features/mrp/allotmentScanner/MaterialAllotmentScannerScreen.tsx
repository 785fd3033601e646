/*
 * Joins the camera, the sheet of materials and the product choice to the presenter, whose store
 * holds the work order. A read goes to the presenter, and the store's new state decides what is
 * drawn and whether the camera pauses. Only `raised` is kept here, as it concerns both the sheet
 * and the camera.
 */
import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { BarcodeScannerView } from '@/component/scanning/BarcodeScannerView';
import { ProductChoice } from '@/component/scanning/ProductChoice';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useEdited } from '@/core/navigation/useUnsaved';
import { useStore } from '@/core/screen/Store';
import { usePresenter } from '@/core/screen/usePresenter';
import { openAllocation } from '../allocation/openAllocation';
import { MaterialAllotmentScannerPresenter, type ScannerView, stockOf } from './MaterialAllotmentScannerPresenter';
import { MaterialSheet } from './MaterialSheet';

/** Where an allotment starts: each code that is read allots a piece, or opens the choice that its material needs. */
export function MaterialAllotmentScannerScreen({ route, navigation }: ScreenProps<'MaterialAllotmentScannerScreen'>) {
  const { data, onSave } = route.params;
  const close = useCloseScreen();
  // False while an allocation or the review lies on top, which pauses the camera underneath.
  const isOnTop = useIsFocused();
  const [raised, setRaised] = useState(false);
  const view: ScannerView = {
    openAllocation: (offer, barcode, onAllocated) => openAllocation(navigation, offer, onAllocated, { barcode }),
    openAllotment(allotment, onChange) {
      // The review gets this screen's `close`, so that it can close both.
      navigation.push('MaterialAllotmentsScreen', { data: allotment, onChange, onSave, onClose: close });
    },
  };
  const [presenter, work] = usePresenter({ create: (linked: ScannerView) => new MaterialAllotmentScannerPresenter(linked, data) }, view, (made) =>
    made.loadStock(),
  );
  const state = useStore(presenter.state);
  const { workOrder, code, choices } = state;
  // Nothing is handed over until the warehouses are there, because their arrival itself replaces
  // the work order.
  useEdited(state.warehouseProducts && workOrder);
  // Both header buttons lead here.
  const finish = () => presenter.finish();

  // Any one of four things pauses the camera: a code in hand, the raised sheet, loading, or
  // another screen on top.
  return (
    <ScreenFrame
      title={workOrder.documentSequenceCode || strings('scan_barcode')}
      rightButtonTextName={strings('Done')}
      onRightButtonClick={finish}
      rightButton2TextName={strings('skip')}
      onRightButton2Click={finish}
      work={{ ...work, retry: undefined }}
    >
      <BarcodeScannerView vibrate maskVisible paused={!!code || raised || work.loading || !isOnTop} onBarcodeRead={(text) => presenter.read(text)} />
      {!work.loading && <MaterialSheet workOrder={workOrder} stock={stockOf(state)} raised={raised} onRaised={setRaised} />}
      <ProductChoice products={choices} onChoose={({ id }) => presenter.choose(id)} onDismiss={presenter.resume} />
    </ScreenFrame>
  );
}
