/*
 * Builds the four lists by joining a presenter, a design, a row view and, except for the pending
 * list, a table of actions, and passes them to the one `GoodsList`. The presenter does the
 * requests, and the components here turn taps into navigation or presenter calls. Screens opened
 * from a row get a callback, through which the list catches up with what was done there.
 * `actionsOf` says which actions a row offers, and `actions` what each of them does, so an offered
 * action needs an entry in both.
 */
import { ActionType } from '@/core/constants/AppModules';
import { usePagedList } from '@/core/lists/usePagedList';
import { whenBack } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import type { PickList, PPSDocument } from '../data/PickPackShip';
import { GoodsList } from './GoodsList';
import { listDesigns } from './listDesigns';
import { PackListPresenter, PendingPickListPresenter, PickingPickListPresenter, ShipListScreenPresenter } from './presenters';
import { PackRow, PendingPickItemView, PickItemView, ShipRow } from './rows';
import { documentActions, pickListActions } from './statuses';

export interface TabProps {
  /**
   * Asks for just two functions of the dashboard's navigation, so that a screen showing a list on
   * its own can pass its navigation as well.
   */
  navigation: Pick<ScreenProps<'PickPackShipDashboard'>['navigation'], 'navigate' | 'addListener'>;
}

/**
 * One object outside the components, so each render hands the hook the same starting question.
 */
const unfiltered = { values: {} };
/**
 * Joins type and code, so two documents with the same code but different types still get different
 * keys.
 */
const keyOfDocument = ({ documentType, documentCode }: PPSDocument) => `${documentType} ${documentCode}`;

export function PendingPickList({ navigation }: TabProps) {
  const list = usePagedList(PendingPickListPresenter, unfiltered);
  // Can be passed on without its presenter, because it is an arrow function held in a field and
  // keeps its `this`.
  const refreshPendingPickListCallback = list.presenter.refreshPendingPickListOnUpdate;
  return (
    <GoodsList
      design={listDesigns.pending}
      list={list}
      keyOf={({ type, code }) => `${type} ${code}`}
      row={(document) => (
        <PendingPickItemView
          pendingPickItem={document}
          onPress={() => navigation.navigate('GeneratePickList', { pickPendingItemReceived: document, refreshPendingPickListCallback })}
        />
      )}
    />
  );
}

export function PickingPickList({ navigation }: TabProps) {
  const list = usePagedList(PickingPickListPresenter, unfiltered);
  const { presenter, renew } = list;
  // On the old row what was just picked seems still to do, and would be added once more.
  const pick = (pickList: PickList) =>
    navigation.navigate('PickDetailScreen', {
      zelkPickDetails: pickList,
      // The row is recognised by its code, which is also its key in this list.
      refreshData: () => whenBack(navigation, () => renew(({ code }) => code === pickList.code)),
    });
  return (
    <GoodsList
      design={listDesigns.picking}
      list={list}
      keyOf={({ code }) => code}
      row={(pickList, offerActions) => <PickItemView pickItem={pickList} onPick={() => pick(pickList)} onMore={offerActions} />}
      actionsOf={pickListActions}
      actions={{ [ActionType.Void]: (pickList) => presenter.makeVoid(pickList), [ActionType.Print]: (pickList) => presenter.getPrintDocument(pickList) }}
    />
  );
}

export function PackList({ navigation }: TabProps) {
  const list = usePagedList(PackListPresenter, unfiltered);
  const { presenter } = list;
  // Reached in two ways: from the row's own button while the document has no actions, and from the
  // Pack action once packing has begun.
  const pack = ({ documentType, documentCode }: PPSDocument) =>
    navigation.navigate('PackItemScreen', { documentType, documentId: documentCode, refreshPreviousScreen: presenter.reloadCovered });
  return (
    <GoodsList
      design={listDesigns.packing}
      list={list}
      keyOf={keyOfDocument}
      row={(document, offerActions) => <PackRow document={document} onPack={() => pack(document)} onMore={offerActions} />}
      actionsOf={documentActions}
      actions={{
        [ActionType.Pack]: pack,
        // The presenter's methods are wrapped in arrow functions because they use `this`, which a
        // bare reference would lose.
        [ActionType.ReadyToShip]: (document) => presenter.readyToShip(document),
        [ActionType.Void]: (document) => presenter.voidPack(document),
      }}
    />
  );
}

export function ShipList({ navigation }: TabProps) {
  const list = usePagedList(ShipListScreenPresenter, unfiltered);
  const { presenter } = list;
  // The row has no button for shipping, so this is reached through the Ship action alone.
  const ship = (document: PPSDocument) =>
    navigation.navigate('ShipItemScreen', {
      documentType: document.documentType,
      documentId: document.documentCode,
      refreshPreviousScreen: presenter.reloadCovered,
      // Prints the labels of the document that was opened, through the same method as the action
      // below. A falsy answer sends no request.
      isPrintShippingLabel: (wanted) => wanted && presenter.printShippingLabels(document),
    });
  return (
    <GoodsList
      design={listDesigns.shipping}
      list={list}
      keyOf={keyOfDocument}
      row={(document, offerActions) => <ShipRow document={document} onMore={offerActions} />}
      actionsOf={documentActions}
      actions={{
        [ActionType.Ship]: ship,
        [ActionType.Void]: (document) => presenter.voidShip(document),
        [ActionType.PrintPackingSlip]: (document) => presenter.printPackingSlips(document),
        [ActionType.PrintShippingLabels]: (document) => presenter.printShippingLabels(document),
      }}
    />
  );
}
