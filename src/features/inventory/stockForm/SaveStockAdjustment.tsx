/*
 * Edits one stock adjustment: day, warehouse, place, direction, reason and notes, above the lines
 * that StockFormPage draws. The route decides whether the form starts from a stored record or from
 * new values. Changing the day or the warehouse goes through startLinesAnew, because prices depend
 * on the one and stock on the other.
 */
import { SheetRow } from '@/component/form/SheetRow';
import { WarehouseRow } from '@/component/form/WarehouseRow';
import { getDisplayDate, getTodayDate } from '@/core/format/dates';
import { strings } from '@/core/localisation/strings';
import type { ScreenProps } from '@/core/navigation/routes';
import { alert } from '@/platform/alert';
import { type Direction, StockType } from '../data/stockTypes';
import { ReasonRow } from '../stockLine/ReasonRow';
import { StockFormPage } from './StockFormPage';
import { inDirection, newAdjustment, storedAdjustment } from './stockDesigns';
import { DayRow, NotesRow, PlaceRow } from './stockRows';
import { inWarehouse } from './stockValues';
import { useStockForm } from './useStockForm';

const directions: Direction[] = ['STOCK_IN', 'STOCK_OUT'];
/**
 * Used for both the chosen value and the options, so the two read the same.
 */
const nameOf = (direction: Direction) => strings(direction === 'STOCK_IN' ? StockType.StockIn : StockType.StockOut);
const askForWarehouse = () => alert(strings('select_warehouse'));

/** Books stock into or out of one warehouse. Of a stored adjustment, the reason and the notes can change. */
export function SaveStockAdjustment({ route }: ScreenProps<'SaveStockAdjustment'>) {
  const params = route.params ?? {};
  const stockForm = useStockForm(params.stock ? storedAdjustment(params.stock) : newAdjustment(params.items), params);
  const { form, presenter, startLinesAnew, isStored } = stockForm;
  // These are the values of this render. priceOn reads form.latest() for its request and merges
  // into the values current when the prices arrive, so notes typed while it runs are not
  // overwritten by older ones.
  const { date, warehouses, warehouse, place, direction, reason, notes } = form.values;

  // The day is taken together with its prices, or not at all.
  const priceOn = (day: Date) =>
    presenter.getProductsValuation(form.latest().products, day, (products) =>
      form.change((values) => ({ date: day, products, ...inWarehouse({ ...values, products }, values.warehouse) })),
    );

  // Days are compared by their display text, since two Date objects for the same day are never
  // equal by ===. The place row is left out for a stored record, and the reason row waits for a
  // direction because its choices depend on it. While no warehouse is chosen, the type row is
  // handed askForWarehouse.
  return (
    <StockFormPage stockForm={stockForm}>
      <DayRow
        date={date}
        latest={getTodayDate}
        onChosen={(day) => startLinesAnew(getDisplayDate(day) === getDisplayDate(date), () => void priceOn(day))}
        disabled={isStored}
      />
      <WarehouseRow
        warehouse={warehouse}
        options={warehouses}
        onChosen={(chosen) => startLinesAnew(chosen.code === warehouse?.code, () => form.change((values) => inWarehouse(values, chosen)))}
        disabled={isStored}
        testIdPrefix="stockWarehouse"
      />
      {!isStored && <PlaceRow warehouse={warehouse} place={place} onChosen={(chosen) => form.change({ place: chosen })} testID="stockPlace" />}
      <SheetRow
        label={strings('type')}
        value={direction && nameOf(direction)}
        options={directions}
        nameOf={nameOf}
        isChosen={(option) => option === direction}
        onChosen={(chosen) => form.change((values) => inDirection(values, chosen))}
        reload={warehouse ? undefined : askForWarehouse}
        disabled={isStored}
        disableIcon={isStored}
        testIdPrefix="stockType"
      />
      {direction && <ReasonRow direction={direction} reason={reason} onChosen={(chosen) => form.change({ reason: chosen })} testIdPrefix="stockReason" />}
      <NotesRow notes={notes} lines={4} onChange={(text) => form.change({ notes: text })} />
    </StockFormPage>
  );
}
