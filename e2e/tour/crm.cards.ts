/*
 * Ways through the campaigns and the business card camera. The camera either reads the card given
 * as a scan and leads to a filled form, or has no scan and shows a card it can't read.
 */
import { signedIn } from '../guide/way';

const card = 'Leela Nair\nPurchase Manager\nHarbour Foods Pvt Ltd\n14 Marine Drive\nKochi 682031\n+91 98470 12399\nleela@harbour.example';
const save = 'actionsHeaderRightButtonAction';

const dashboard = signedIn().open('CrmStack');
const campaigns = dashboard.tap('count_published');
const camera = dashboard.tap('camera');
/**
 * The device gets its scan before capture is tapped. Without it, the same tap gives 'card,
 * unreadable'.
 */
const form = camera.device({ scans: [card] }).tap('capture');

export default {
  campaigns,
  'campaigns, none': campaigns.given(({ records, tenantId }) => void records.collection('campaigns', tenantId).rows.splice(0)),
  recipients: campaigns.tap('campaigns_10'),
  'card camera': camera.tap('flash'),
  'card, unreadable': camera.tap('capture'),
  'card, read': form,
  'card, no name': dashboard.open('AddContactScreen', { data: { phone: '+919847012399' } }).tap(save),
  'card, saved': form.tap(save),
};
