/*
 * Connects the shipment screens to the repository: one presenter lists orders, one stores a
 * tracking entry and one fetches its events. Results go back through the view methods, except for
 * the order list, which changes its own rows.
 */
import { getDateFromEventString } from '@/core/format/dates';
import { ListPresenter } from '@/core/lists/ListPresenter';
import { Presenter } from '@/core/screen/Presenter';
import { ShipmentTrackingRepository } from '../data/ShipmentTrackingRepository';
import type { ShipmentOrder, ShipmentOrderType, TrackingDetailsDto, TrackingEvent, TrackingRequest, TrackingResult } from '../data/shipments';

export class ShipmentOrderPresenter extends ListPresenter<ShipmentOrder, { shipmentType: ShipmentOrderType }, ShipmentOrder[]> {
  private readonly repository = new ShipmentTrackingRepository();

  getPage({ shipmentType }: { shipmentType: ShipmentOrderType }) {
    return this.repository.getAllOrders(shipmentType);
  }

  /**
   * Replaces the matching row with a copy and leaves the others as the same objects. The new entry
   * goes last, and a row whose list is null or undefined ends up with [entry].
   */
  addEntry(order: ShipmentOrder, entry: TrackingDetailsDto) {
    this.changeRows((rows) => rows.map((row) => (row === order ? { ...row, trackingDetailsDtos: [...(row.trackingDetailsDtos ?? []), entry] } : row)));
  }
}

export class ShipmentTrackingActionPresenter extends Presenter<{ onSaved(entry: TrackingDetailsDto): void }> {
  private readonly repository = new ShipmentTrackingRepository();

  updateTracking(orderType: ShipmentOrderType, documentNumber: string, entry: TrackingDetailsDto) {
    return this.send(
      () => this.repository.updateTracking(orderType, documentNumber, entry),
      () => this.view.onSaved(entry),
      { creates: true },
    );
  }
}

const timeOf = ({ eventTime, eventDate }: TrackingEvent) => getDateFromEventString(`${eventTime}, ${eventDate}`).getTime();
/**
 * Sorts a copy, since sort would otherwise reorder the array it was given. Null or undefined gives
 * an empty list.
 */
const oldestFirst = (events?: TrackingEvent[] | null) => [...(events ?? [])].sort((one, other) => timeOf(one) - timeOf(other));

export class ShipmentTrackingEventPresenter extends Presenter<{ showTrackingEvent(result: TrackingResult): void }> {
  private readonly repository = new ShipmentTrackingRepository();

  getTrackingEvent(request: TrackingRequest) {
    // Just the first result is used. An empty answer never reaches the view, so the screen keeps
    // no result and falls back to its empty message.
    this.load(
      () => this.repository.getTrackingEvent(request),
      ([result]: TrackingResult[]) => result && this.view.showTrackingEvent({ ...result, trackingEventList: oldestFirst(result.trackingEventList) }),
      { key: 'events' },
    );
  }
}
