import { useForm } from '@/component/form/useForm';
import { askToConfirm } from '@/core/errors/askToConfirm';
import { showMessage } from '@/core/errors/showErrors';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import { mayChange } from '@/core/permissions/permissions';
import { usePresenter } from '@/core/screen/usePresenter';
import type { WarehouseStock } from '@/features/product/data/Warehouse';
import type { StockProductEntry } from '../data/StockProductEntry';
import type { StockKind } from '../data/stockTypes';
import type { StockFormParams } from '../routes';
import { type SaveRequest, StockManagementPresenter } from './StockManagementPresenter';
import { emptyValues, overStock, type StockValues } from './stockValues';

export type ChangeValues = (patch: Partial<StockValues> | ((latest: StockValues) => Partial<StockValues>)) => void;

/** What an adjustment, a transfer and an audit differ in, new or stored, apart from the rows above their lines. */
export interface StockDesign {
  kind: StockKind;
  /** What is known before anything has loaded. */
  start?: Partial<StockValues>;
  load(presenter: StockManagementPresenter, fill: ChangeValues, close: () => void): void;
  faultOf?(values: StockValues): string | undefined;
  /** Saves a new record, or what can be changed of a stored one. Without it the form is only read. */
  requestFor?(values: StockValues): SaveRequest;
}

export type StockForm = ReturnType<typeof useStockForm>;

export function useStockForm(design: StockDesign, { stock, saveStockCallback }: StockFormParams<unknown>) {
  const close = useCloseScreen();
  const form = useForm<StockValues>({
    start: () => ({ ...emptyValues(), ...design.start }),
    checks: { lines: (_, values) => design.faultOf?.(values) },
    faults: 'alert',
    alertTitle: strings('alert'),
  });
  const onStockSaved = () => {
    saveStockCallback?.();
    close();
  };
  /** Something has moved since the form was opened. A stored record tells of its own day. */
  const onStockRenewed = (warehouses: WarehouseStock[]) => !stock && form.change((values) => overStock(values, warehouses));
  const onCountsRenewed = (lines: StockProductEntry[], moved: StockProductEntry[]) => {
    form.change({ lines });
    showMessage(strings('stock_moved_meanwhile', { products: moved.map(({ name }) => name).join(', ') }));
  };
  const [presenter, work] = usePresenter(StockManagementPresenter, { onStockSaved, onStockRenewed, onCountsRenewed }, (opened) =>
    design.load(opened, form.fill, close),
  );
  /** Another warehouse or day has other stock and prices, so the lines start anew. What is typed goes only after a question. */
  const startLinesAnew = (isSame: boolean, change: () => void) => {
    const { lines } = form.latest();
    if (isSame && lines.length) return;
    if (lines.some(({ physicalCount }) => physicalCount)) askToConfirm({ title: strings('confirm'), message: strings('discard_stock_lines'), onYes: change });
    else change();
  };
  const { requestFor } = design;
  const send = (values: StockValues) => {
    const request = requestFor?.(values);
    if (!request) return false;
    if (stock) return presenter.change(request);
    const { lines, warehouse, destination } = values;
    return design.kind === 'INVENTORY_AUDIT' ? presenter.saveCount(lines, warehouse?.code ?? '', request) : presenter.save(request, [warehouse, destination]);
  };
  const isSaved = !!requestFor && (!stock || mayChange('stock'));
  const save = isSaved ? () => void form.submitTo(send) : undefined;
  return { form, presenter, work, save, startLinesAnew, close, kind: design.kind, isStored: !!stock };
}
