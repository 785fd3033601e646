/*
 * Holds the entered goods, the loaded request and the assembly dialog, and connects them to the
 * presenter. On opening, the presenter loads the request and fills the form; later answers about
 * stock only supplement it, so that typed values are kept where they still fit. Saving runs
 * through form.submitTo and send, which checks the entry, renews the stock if it seems short, and
 * only then builds the body. Building a product has its own path: the count opens the dialog, and
 * a finished build changes the stock and closes it.
 */
import { useState } from 'react';
import { useForm } from '@/component/form/useForm';
import { isRefusal } from '@/core/errors/BaseException';
import { displayError, showAlertDialog, showMessage } from '@/core/errors/showErrors';
import { asDay } from '@/core/format/dates';
import { toAmount } from '@/core/format/quantity';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { isValidAdvancedTrackingQty } from '@/features/product/data/tracking';
import { alert } from '@/platform/alert';
import { faultsOf, type GoodsEntry, goodsBody, type Movement, usualWarehouse, withBuilt } from '../data/goodsEntry';
import { directions, enteredOf, type GoodsLine, isTracked, overPending } from '../data/goodsLine';
import { type GoodsRequest, linesIn } from '../data/goodsRequest';
import { FulfillmentAndReceiveGoodsEntryFormPresenter } from './FulfillmentAndReceiveGoodsEntryFormPresenter';
import { lineActions } from './lineActions';

/** The product that is being assembled: how many can be built, and how many the user has typed. */
interface Assembly {
  line: GoodsLine;
  count: number;
  buildQty: string;
}

/**
 * With a count of 5, "5" passes while "0" and "6" do not. With a count of 0, "0" passes here, but
 * build still refuses it.
 */
const isValidAssembleQty = ({ count, buildQty }: Assembly) => (toAmount(buildQty) !== 0 || count === 0) && toAmount(buildQty) <= count;

/** The state of the form, and all that it does. */
export function useGoodsForm({ navigation, route }: ScreenProps<'FRGEntryForm'>) {
  const { isTypeFulfill, isDropShipFulfillment, receivedFRGRequest: input, callbackPayment } = route.params;
  const close = useCloseScreen();
  // Kept in state because lineActions and the presenter's view refer to it: it is worked out once,
  // from the params of the first render.
  const [movement] = useState<Movement>(() => ({ ...directions[isTypeFulfill ? 'sales' : 'purchase'], isDropShip: !!isDropShipFulfillment }));
  const [request, setRequest] = useState<GoodsRequest>();
  const [assembly, setAssembly] = useState<Assembly>();
  const form = useForm<GoodsEntry>({ start: () => ({ date: asDay(), lines: [], warehouses: [] }) });

  const [presenter, work] = usePresenter(
    FulfillmentAndReceiveGoodsEntryFormPresenter,
    {
      displayFRGDetails({ request: loaded, warehouses }) {
        form.fill({ lines: linesIn(loaded), warehouses });
        setRequest(loaded);
      },
      displayRenewed({ request: latest, warehouses }, isOwn) {
        const renew = (lines: GoodsLine[]) => overPending(lines, linesIn(latest), movement, isOwn);
        const entered = form.latest().lines;
        // A quantity that had to be lowered is no longer what the user has typed.
        const sameIn = (lines: GoodsLine[], line: GoodsLine) => lines.find(({ documentItemCode }) => documentItemCode === line.documentItemCode) ?? line;
        // Compares each renewed line with the same line as entered. If 5 was entered and the
        // renewal leaves 3, the line counts as lowered, and its version with 3 is used in the
        // supplement below.
        const lowered = renew(entered).filter((line) => enteredOf(line, movement) !== enteredOf(sameIn(entered, line), movement));
        form.supplement(({ lines }) => ({ warehouses, lines: renew(lines).map((line) => sameIn(lowered, line)) }));
      },
      displayStock: (warehouses) => form.supplement(() => ({ warehouses })),
      displayError(error, retry, closesForm) {
        const { title, message } = error;
        // The same once more would be refused again: first something has to change.
        if (!closesForm && (isRefusal(error) || error.code === 409)) displayError(error);
        else showAlertDialog(title, message, strings('Retry'), strings('Cancel'), retry, closesForm ? close : undefined);
      },
      notifyFRGCreationSuccess() {
        callbackPayment?.();
        close();
      },
      tellMoved: (text) => showMessage(strings(text)),
      notifyBomAssembleCount: (count, line) => setAssembly({ line, count, buildQty: String(count) }),
      // A count that arrives after the dialog was closed must not open it again, so undefined
      // stays undefined. The typed quantity is kept: if the count falls from 5 to 3, a typed "5"
      // becomes invalid.
      renewBomAssembleCount: (count) => setAssembly((open) => open && { ...open, count }),
      notifyBomAssemble({ productCode }, warehouseCode, quantity) {
        form.supplement(({ warehouses }) => ({ warehouses: withBuilt(warehouses, warehouseCode, productCode, quantity) }));
        setAssembly(undefined);
      },
    },
    (opened) => (isTypeFulfill ? opened.getWarehouseProductsAndFRGDetails(input) : opened.getAllWarehouses(input)),
  );
  const [actions] = useState(() => lineActions(form, movement, navigation, presenter));

  const faultsNow = () => faultsOf(form.latest(), movement, presenter.allowsNegativeStock);

  async function send({ lines }: GoodsEntry) {
    if (!request || !lines.filter(isTracked).every(isValidAdvancedTrackingQty)) return alert(strings('Error'), strings('goods_invalid'));
    let faults = faultsNow();
    // The shortage may come from stock figures that are out of date, so they are fetched once more
    // and the faults are worked out anew. Other faults do not depend on that and are told at once.
    if (faults.some(({ text }) => text === 'quantity_should_not_be_more_than_available')) {
      await presenter.renewStock();
      faults = faultsNow();
    }
    for (const { productName, text } of faults) alert(productName ?? strings('alert'), strings(text));
    if (faults.length) return;
    // Reads the form again instead of using the lines passed in, because the renewal above may
    // have lowered some of them.
    const body = goodsBody(request, form.latest(), movement);
    return isTypeFulfill ? presenter.createFulfillment(body) : presenter.createReceiveGoods(body);
  }

  function build({ line, count, buildQty }: Assembly) {
    const quantity = toAmount(buildQty);
    if (quantity <= 0 || quantity > count) alert(strings('Error'), strings('unable_to_build_the_assemble_quantity'));
    else presenter.processAssembleBom(line, usualWarehouse(form.latest().warehouses)?.code ?? '', quantity);
  }

  const assembleDialog = assembly && {
    ...assembly,
    visible: true,
    isValid: isValidAssembleQty(assembly),
    isBuilding: work.sending,
    onChangeQty: (buildQty: string) => setAssembly({ ...assembly, buildQty }),
    onBuildClicked: () => build(assembly),
    onCloseClicked: () => setAssembly(undefined),
  };

  return { form, movement, work, actions, assembleDialog, close, save: () => form.submitTo(send) };
}
