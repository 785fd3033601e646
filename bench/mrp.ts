/*
 * Loads production with many job cards or with one work order of many materials, and narrows the
 * job card scenarios to a phone or a tablet.
 */
import { signedIn } from '../e2e/guide/way';

const statuses = ['OPEN', 'IN_PROGRESS', 'ON_HOLD', 'CANCELLED', 'COMPLETED'];
/**
 * The statuses take turns, so 1,000 cards make 200 of each; index 6 gives JC-5006, IN_PROGRESS.
 */
const card = (index: number) => ({ jobCardCode: `JCB${index}`, documentSequenceCode: `JC-${5000 + index}`, status: statuses[index % statuses.length] });
const jobCards = (count: number) =>
  signedIn('unitedStates')
    .given(({ multiply }) => multiply('jobCards', count, card))
    .open('MRPStack', {})
    .tap('MRPItemJOB_CARDS');

const hundredMaterials = signedIn('unitedStates')
  .given(({ first }) => {
    const order = first<{ workOrderItems: object[] }>('workOrders', { documentSequenceCode: 'WO-1012' });
    // Each round clones the items, so no two lines share an object. Twenty rounds turn five items
    // into 100.
    order.workOrderItems = Array.from({ length: 20 }, () => structuredClone(order.workOrderItems)).flat();
  })
  .open('MRPStack', {})
  .tap('MRPItemWORK_ORDERS', 'WO-1012', 'Allocate material');

export default {
  'scrolling 1,000 job cards': jobCards(1000).only('phone').scroll(),
  'opening the board with 500 cards': jobCards(500).only('tablet'),
  'opening the scanner with 100 materials': hundredMaterials,
  'opening the allotment of 100 materials': hundredMaterials.tap('Skip'),
};
