/*
 * Reads shipment orders, saves an order's tracking details and asks for tracking events. The order
 * calls get their path from `ordersOf`, while events come from one path for both order types. Both
 * reads turn missing data into an empty list and pass a failure on unchanged, so callers check
 * `success` and needn't handle null.
 */
import { BaseApiClient } from '@/core/network/BaseApiClient';
import type { Result } from '@/core/network/result';
import { settings } from '@/core/settings';
import { type ShipmentOrder, ShipmentOrderType, type TrackingDetailsDto, type TrackingRequest, type TrackingResult } from './shipments';

class ShipmentApiClient extends BaseApiClient {
  getBaseUrl() {
    return settings.SHIPMENT_URL;
  }

  getPath() {
    return 'shipping/';
  }
}

/**
 * Only DIRECT_ORDER gives "direct"; any other type falls to "pps".
 */
const ordersOf = (type: ShipmentOrderType) => `zelkora/${type === ShipmentOrderType.DIRECT_ORDER ? 'direct' : 'pps'}/orders`;

/** The shipment service. Nothing is cached. */
export class ShipmentTrackingRepository {
  private readonly apiClient = new ShipmentApiClient();

  /** The first page, which is all that the app shows. */
  async getAllOrders(orderType: ShipmentOrderType): Promise<Result<ShipmentOrder[]>> {
    // `content` may be null or absent even in a successful answer, hence the fallback to an empty
    // list.
    const answer = await this.apiClient.get<{ content?: ShipmentOrder[] | null }>(`${ordersOf(orderType)}?page=0`);
    return answer.success ? { ...answer, data: answer.data.content ?? [] } : answer;
  }

  /** The order's number goes into the body: it may hold a "/". */
  updateTracking(orderType: ShipmentOrderType, documentNumber: string, { carrier, trackingId }: TrackingDetailsDto) {
    return this.apiClient.post<unknown>(`${ordersOf(orderType)}/tracking`, { documentNumber, carrier, trackingId }, { mayBeEmpty: true });
  }

  /**
   * A successful answer without a body gives an empty list, not a failure.
   */
  async getTrackingEvent(request: TrackingRequest): Promise<Result<TrackingResult[]>> {
    const answer = await this.apiClient.post<TrackingResult[] | null>('track', request, { list: true, mayBeEmpty: true });
    return answer.success ? { ...answer, data: answer.data || [] } : answer;
  }
}
