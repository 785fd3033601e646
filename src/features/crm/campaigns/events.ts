import { namedAsKeys } from '@/core/analytics/events';
import { FirebaseAnalyticsUtil } from '@/core/analytics/FirebaseAnalyticsUtil';

const Action = { navBackButtonTapped: 'Show_InvoiceSummary_Screen', invoiceTableCellTapped: 'Show_InvoiceView_Screen' } as const;

export const CampaignEventsAnalyticsConstants = { Name: namedAsKeys(Action), Action };

export const track = (event: keyof typeof Action) => FirebaseAnalyticsUtil.trackActionEvent(CampaignEventsAnalyticsConstants.Name[event], Action[event]);
