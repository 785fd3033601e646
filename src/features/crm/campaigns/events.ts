/*
 * Binds the taps on the campaign screens to their analytics actions and provides the function that
 * reports them.
 */
import { namedAsKeys } from '@/core/analytics/events';
import { tapsOf } from '@/core/analytics/FirebaseAnalyticsUtil';

const Action = { navBackButtonTapped: 'Show_InvoiceSummary_Screen', invoiceTableCellTapped: 'Show_InvoiceView_Screen' } as const;

export const CampaignEventsAnalyticsConstants = { Name: namedAsKeys(Action), Action };

export const track = tapsOf(CampaignEventsAnalyticsConstants);
