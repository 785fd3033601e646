/*
 * Shows one carton of a document at a time and saves the edits to all of them together. `record`
 * stays as loaded while the form holds the edited cartons, so the presenter has both sides to
 * compare. Edits to one carton remain in the form while another is shown.
 */
import { useState } from 'react';
import { FormBlock } from '@/component/form/FormBlock';
import { FormScroll } from '@/component/form/FormScroll';
import { SheetRow } from '@/component/form/SheetRow';
import { useForm } from '@/component/form/useForm';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import type { ShipDetails, ShipmentPackage } from '../data/PickPackShip';
import { OrderBand } from '../packing/OrderBand';
import { CartonShipping } from './CartonShipping';
import { ShipItemPresenter, shownCartons } from './ShipItemPresenter';

/** Records how the cartons of one document leave, one carton at a time. */
export function ShipItemScreen({ route: { params } }: ScreenProps<'ShipItemScreen'>) {
  const close = useCloseScreen();
  // Serves both going back and a finished save, so the previous screen is told to refresh even
  // when nothing was saved.
  const leave = () => {
    params.refreshPreviousScreen?.();
    close();
  };
  const [record, setRecord] = useState<ShipDetails>();
  // A position rather than the carton itself, because each edit replaces the carton's object and a
  // kept one would go stale.
  const [place, select] = useState(0);
  const form = useForm({ start: { cartons: [] as ShipmentPackage[] } });
  const showRecord = (loaded: ShipDetails) => {
    setRecord(loaded);
    form.reset({ cartons: shownCartons(loaded) });
  };
  const [presenter, work] = usePresenter(ShipItemPresenter, { showRecord, onSaved: leave }, (opened) =>
    opened.getShipDataWith(params.documentType, params.documentId),
  );

  const { cartons } = form.values;
  // Undefined until cartons have arrived, or when there are none, which locks the selection row
  // and the fields below it.
  const selected = cartons[place];
  // Starts from the form's latest values, not from this render's `cartons`, so a second patch
  // before the next render does not undo the first.
  const changeSelected = (patch: Partial<ShipmentPackage>) =>
    form.change({ cartons: form.latest().cartons.map((carton, index) => (index === place ? { ...carton, ...patch } : carton)) });
  // Does nothing until a record with a document code has loaded.
  const save = () => record?.documentCode && form.submitTo((values) => presenter.updateShipDocument(record, values.cartons));

  return (
    <ScreenFrame title={strings('shiplist')} onBack={leave} work={work} rightButtonIconName="done" onRightButtonClick={save}>
      <FormScroll form={form}>
        <OrderBand order={record?.documentCode} warehouse={record?.warehouseName} />
        <FormBlock last>
          <SheetRow
            label={strings('select_carton')}
            value={selected?.label}
            placeholder={strings('select')}
            options={cartons}
            nameOf={({ label }) => label}
            isChosen={(carton) => carton === selected}
            onChosen={(carton) => select(cartons.indexOf(carton))}
            disabled={!selected}
            wholeTestID="select_carton"
          />
          <CartonShipping record={record} carton={selected} onChange={changeSelected} />
        </FormBlock>
      </FormScroll>
    </ScreenFrame>
  );
}
