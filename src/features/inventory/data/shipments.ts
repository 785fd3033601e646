/** The values are both the names shown and the keys of a tracking request. */
export const ShipmentCarrier = { Fedex: 'Fedex', USPS: 'USPS' } as const;
/**
 * Shares its name with the constant. As each key equals its value, the keys serve as the type of
 * the values too.
 */
export type ShipmentCarrier = keyof typeof ShipmentCarrier;

export const ShipmentOrderType = { DIRECT_ORDER: 'DIRECT_ORDER', PPS_ORDER: 'PPS_ORDER' } as const;
export type ShipmentOrderType = keyof typeof ShipmentOrderType;

export interface TrackingDetailsDto {
  carrier?: string | null;
  trackingId: string;
}

export interface ShipmentOrder {
  documentType: string;
  documentNumber: string;
  documentDate?: string | null;
  shipByDate?: string | null;
  /**
   * Order matters: `currentEntry` takes the last one.
   */
  trackingDetailsDtos?: TrackingDetailsDto[] | null;
}

export interface TrackingRequest {
  /**
   * Once present, it needs a list for both carriers, even an empty one.
   */
  trackingData?: Record<ShipmentCarrier, string[]>;
}

export interface TrackingEvent {
  event: string;
  /** "MMMM DD, YYYY" */
  eventDate: string;
  /** "hh:mm A" */
  eventTime: string;
}

export interface TrackingResult {
  carrierType?: string | null;
  trackingNumber?: string | null;
  summary?: string | null;
  trackingEventList?: TrackingEvent[] | null;
  trackingUrl?: string | null;
}

/** The one that was added last. */
export const currentEntry = (entries?: TrackingDetailsDto[] | null) => entries?.at(-1);

/**
 * Builds the request for a single entry. No entry, a null carrier or one outside the two gives an
 * empty object without `trackingData`.
 */
export function trackingRequest(entry?: TrackingDetailsDto): TrackingRequest {
  if (entry?.carrier !== ShipmentCarrier.Fedex && entry?.carrier !== ShipmentCarrier.USPS) return {};
  // The computed key comes last and replaces that carrier's empty list: USPS with "123" gives an
  // empty Fedex list and ["123"] under USPS.
  return { trackingData: { Fedex: [], USPS: [], [entry.carrier]: [entry.trackingId] } };
}
