/*
 * Loads a sale together with the warehouses that stock its products, shows each line beside what
 * the selected warehouse has, and on save asks the presenter to store a pick list. The draft and
 * the warehouse are screen state, and a reload replaces both through populateGeneratePickListData.
 * Choosing a warehouse sets the state first and asks for fresh stock only where the known stock
 * falls short. Saving checks the shown draft against the warehouse, then hands the presenter a
 * function that builds the pick list, because the presenter reads the sale again before it sends
 * anything.
 */
import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { SelectTextView } from '@/component/form/SelectTextView';
import { ScreenFrame } from '@/component/frame/ScreenFrame';
import { ColumnHeads } from '@/component/list/ColumnHeads';
import { ListRow } from '@/component/list/ListRow';
import { FilterSelectionMode, FilterSelectionView } from '@/component/picker/FilterSelectionView';
import { pageColumn } from '@/component/styles/baseStyles';
import { AppText } from '@/component/text/AppText';
import { Chip } from '@/component/text/Chip';
import { showAlertDialog, showApiError, showMessage } from '@/core/errors/showErrors';
import { getDateInDDMMYYYYFormat } from '@/core/format/dates';
import { toAmount } from '@/core/format/quantity';
import { withOwnPoint } from '@/core/format/withOwnPoint';
import { strings } from '@/core/localisation/strings';
import { useCloseScreen } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePresenter } from '@/core/screen/usePresenter';
import { dimension } from '@/core/theme/ThemeConstants';
import { alert } from '@/platform/alert';
import type { PPSDocumentItem, WarehouseProducts } from '../data/PickPackShip';
import { availableIn, hasSufficientQuantities, linesOf, neededOf, newPickList } from '../data/picking';
import { GeneratePickListPresenter, type PickListDraft } from './GeneratePickListPresenter';
import { ItemName, pickStyles, SaveOrCancel } from './pickViews';

/** Turns a sales document into a pick list, for a warehouse that holds enough. */
export function GeneratePickList({ route: { params } }: ScreenProps<'GeneratePickList'>) {
  const { code, type, documentSequenceCode } = params.pickPendingItemReceived;
  // The first load, the reload after a warehouse is chosen and the save all ask for this same
  // single sale.
  const requests = [{ documentCode: code, documentType: type }];
  const close = useCloseScreen();
  // Undefined until a load succeeds; the form is not drawn before that, and showError uses it to
  // tell a first load from a later one.
  const [draft, setDraft] = useState<PickListDraft>();
  const [warehouse, setWarehouse] = useState<WarehouseProducts>();
  const [choosing, setChoosing] = useState(false);

  const [presenter, work] = usePresenter(
    GeneratePickListPresenter,
    {
      populateGeneratePickListData(loaded) {
        setDraft(loaded);
        // A reload keeps the chosen warehouse by its code but takes the new object, so the stock
        // figures are the fresh ones. Without an earlier choice the primary warehouse is taken,
        // and Number() lets true and 1 count alike. If the new list lacks the chosen code, the
        // state becomes undefined and a save ends in the alert.
        setWarehouse((chosen) => loaded.warehouses.find(({ code, primary }) => (chosen ? code === chosen.code : Number(primary) === 1)));
      },
      // What is shown stays where a second look fails.
      showError: (retry) => draft || showAlertDialog(strings('alert'), strings('something_went_wrong'), strings('ok'), strings('cancel'), retry, close),
      tellChanged: () => showMessage(strings('pick_list_outdated')),
      pickListGeneratedSuccessfully() {
        // The pending list is told before the screen closes, and a caller may leave the callback
        // out.
        params.refreshPendingPickListCallback?.();
        close();
      },
      tellDropShipped: () => showApiError(strings('drop_ship'), strings('goods_have_their_way')),
      failedToGeneratePickList: () => alert(strings('alert'), strings('could_not_generate_picklist')),
    },
    (opened) => opened.getGeneratePickListData(requests),
  );

  // Holds the need per product rather than per line, since several lines may draw on the same
  // stock.
  const needed = draft && neededOf(draft.details);
  const saveButtonPressed = () => {
    // This check uses the stock that was last loaded. A missing warehouse takes the same way out
    // as a short one, so nothing is sent without a selection. The builder gets the newest details
    // from the presenter, not the shown ones, while the warehouse and the document number come
    // from this form and the date is that of the save.
    if (draft && warehouse && hasSufficientQuantities(draft.details, warehouse))
      presenter.generatePickList(requests, draft.details, (newest) =>
        newPickList(newest, warehouse, documentSequenceCode, getDateInDDMMYYYYFormat(new Date())),
      );
    else alert(strings('alert'), strings('insufficient_qty_to_generate_the_pick_list'));
  };

  // Rows are keyed by their place, because one product may stand on several lines and its code
  // would then not be unique.
  return (
    <ScreenFrame title={strings('generate_pick_list')} work={work} inScreenLoader>
      {draft && (
        <>
          <FlatList
            data={linesOf(draft.details)}
            extraData={warehouse}
            contentContainerStyle={pageColumn}
            keyExtractor={(_, place) => String(place)}
            renderItem={({ item }) => <GeneratePickListItemView line={item} needed={needed?.get(item.productCode)} selectedWarehouse={warehouse} />}
            ListHeaderComponent={
              <GeneratePickListHeaderView
                orderNumber={documentSequenceCode}
                selectedWareHouse={warehouse}
                warehouseSelectionClicked={() => setChoosing(true)}
              />
            }
          />
          <SaveOrCancel onSave={saveButtonPressed} onCancel={close} />
          <FilterSelectionView
            visibility={choosing}
            titleText={strings('select_named', { what: strings('warehouse') })}
            selectionMode={FilterSelectionMode.Single}
            listData={draft.warehouses.map((offered) => ({ value: offered.name, offered }))}
            delegate={{
              onDoneClicked([row]) {
                // An empty selection has no first row and clears the warehouse. The setter runs
                // before any reload, so populateGeneratePickListData finds the new choice and
                // swaps it for its fresh counterpart. Picking the same warehouse again is
                // therefore a way to look at its stock once more.
                setWarehouse(row?.offered);
                setChoosing(false);
                // Colleagues may have brought some in since.
                if (row && !hasSufficientQuantities(draft.details, row.offered)) presenter.getGeneratePickListData(requests);
              },
              onFilterPickerClosed: () => setChoosing(false),
            }}
          />
        </>
      )}
    </ScreenFrame>
  );
}

/**
 * Draws what stands above the lines and scrolls with them. It keeps no state: a press on the
 * warehouse only reports to the form, which opens the picker.
 */
function GeneratePickListHeaderView(props: { orderNumber?: string; selectedWareHouse?: WarehouseProducts; warehouseSelectionClicked(): void }) {
  return (
    <>
      <View style={pickStyles.head}>
        <SelectTextView label={strings('order_no')} value={props.orderNumber} disableIcon />
        <SelectTextView
          label={strings('select_warehouse')}
          value={props.selectedWareHouse?.name}
          iconName="expand-more"
          onClick={props.warehouseSelectionClicked}
          wholeTestID="warehouse"
        />
        <AppText kind="heading" role="heading" style={styles.title}>
          {strings('pick_list_items')}
        </AppText>
      </View>
      <ColumnHeads left={strings('item_name')} right={strings('warehouse')} />
    </>
  );
}

/**
 * The row gets its product's total need from outside, as it cannot see the other lines.
 */
interface ItemProps {
  line: PPSDocumentItem;
  /** What all lines of its product ask for. */
  needed?: number;
  selectedWarehouse?: WarehouseProducts;
}

/**
 * Compares the need of the whole product with the stock, so its lines turn red together. With
 * lines of 5, 3 and 1 and a stock of 8, the need is 9 and all three are marked short, though each
 * would fit alone. The printed quantity remains that of the single line.
 */
function GeneratePickListItemView({ line, needed, selectedWarehouse }: ItemProps) {
  // With no warehouse selected, or none of the product in it, the row counts 0 as available.
  const available = availableIn(selectedWarehouse, line.productCode) ?? 0;
  return (
    <ListRow testID={`pickItem_${line.productCode}`} style={pickStyles.row}>
      <View style={pickStyles.item}>
        <ItemName item={line} />
        <View style={pickStyles.line}>
          <AppText kind="label">{`${strings('Qty:')} ${withOwnPoint(toAmount(line.quantity))}`}</AppText>
          {(needed ?? line.quantity) <= available ? (
            <Chip colour="green" text={strings('available_count', { count: available })} />
          ) : (
            <Chip colour="red" text={`${strings('insufficient_quantity')} (${withOwnPoint(available)})`} />
          )}
        </View>
      </View>
      <AppText kind="detail" style={styles.warehouse}>
        {selectedWarehouse?.name}
      </AppText>
    </ListRow>
  );
}

const styles = StyleSheet.create({
  title: { marginTop: dimension.verticalLarge },
  warehouse: { maxWidth: '30%', textAlign: 'right' },
});
