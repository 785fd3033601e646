/*
 * Edits one transfer between two warehouses, stored or new depending on the route. The rows open
 * up in order: first the source, then the destination and notes, and the lines once both ends are
 * known. Another source goes through startLinesAnew, while another day or destination changes the
 * form directly.
 */
import { WarehouseRow } from '@/component/form/WarehouseRow';
import { getDefaultMaxDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { StockFormPage } from './StockFormPage';
import { fromSource, newTransfer, storedTransfer } from './stockDesigns';
import { DayRow, NotesRow, PlaceRow } from './stockRows';
import { toDestination } from './stockValues';
import { useStockForm } from './useStockForm';

/** Moves stock from one warehouse to another. Of a stored transfer, the notes can change. */
export function SaveStockTransfer({ route }: ScreenProps<'SaveStockTransfer'>) {
  const params = route.params ?? {};
  const stockForm = useStockForm(params.stock ? storedTransfer(params.stock) : newTransfer(params.items), params);
  const { form, startLinesAnew, isStored } = stockForm;
  const { date, warehouses, warehouse, place, destination, destinationPlace, notes } = form.values;

  // The source is taken out of the destination options, so stock can't be sent to where it already
  // is: with A, B and C on offer and A as the source, B and C remain. The destination block also
  // shows for a stored transfer whose source is unset, and the filter then removes nothing. Place
  // rows are for new transfers, as a stored one has its day and both warehouses locked.
  return (
    <StockFormPage stockForm={stockForm} withoutLines={!warehouse || !destination}>
      <DayRow date={date} latest={getDefaultMaxDate} onChosen={(day) => form.change({ date: day })} disabled={isStored} />
      <WarehouseRow
        label={strings('source_warehouse')}
        warehouse={warehouse}
        options={warehouses}
        onChosen={(source) => startLinesAnew(source.code === warehouse?.code, () => form.change((values) => fromSource(values, source, params.items)))}
        disabled={isStored}
        testIdPrefix="stockSource"
      />
      {!isStored && <PlaceRow warehouse={warehouse} place={place} onChosen={(chosen) => form.change({ place: chosen })} testID="stockSourcePlace" />}
      {(warehouse || isStored) && (
        <>
          <WarehouseRow
            label={strings('destination_warehouse')}
            warehouse={destination}
            options={warehouses.filter(({ code }) => code !== warehouse?.code)}
            onChosen={(chosen) => form.change((values) => toDestination(values, chosen))}
            disabled={isStored}
            testIdPrefix="stockDestination"
          />
          {!isStored && (
            <PlaceRow
              warehouse={destination}
              place={destinationPlace}
              onChosen={(chosen) => form.change({ destinationPlace: chosen })}
              testID="stockDestinationPlace"
            />
          )}
          <NotesRow notes={notes} lines={2} required onChange={(text) => form.change({ notes: text })} />
        </>
      )}
    </StockFormPage>
  );
}
