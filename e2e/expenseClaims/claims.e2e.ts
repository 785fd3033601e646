import { expect } from '@playwright/test';
import { receipts } from '../../suite/demo/expenseClaims';
import { planPage } from '../../suite/engines/analysis';
import { test } from '../guide/test';
import { signedIn } from '../guide/way';

const picture = receipts.map(({ bytes }) => `data:image/png;base64,${Buffer.from(bytes).toString('base64')}`);

test('three receipts are filed as a group, one is approved and one rejected, and the figures move', async ({ guide }) => {
  const { page, demo } = await guide.walk(
    signedIn('employee')
      .device({ picture })
      .given(({ records, tenantId }) => {
        // Emptied in place, so that no earlier claim adds to the figures.
        records.collection('expenseClaims', tenantId).rows.splice(0);
        // All pages have the same total, so with one claim approved, one rejected and one
        // untouched, each status shows 250.00.
        for (const _ of picture) planPage(records, { heading: ['Kochi City Cabs'], below: { Total: '250.00' } });
      })
      .tap('appsMenuAction', 'drawerApp_PEOPLE', 'appGridItem_19')
      .tap('photo-camera', 'multiple_claims', 'camera', 'camera', 'camera')
      .type('textInputViewClaimGroup', 'Spice fair')
      .tap('actionsHeaderRightButtonAction')
      .as('india')
      .open('ExpenseClaimsStack')
      .tap('review_now', 'start_approving')
      .do((pager) => expect(pager.getByTestId('claimReceipt_0')).toHaveCount(3))
      .tap('check-circle', 'cancel')
      .as('employee')
      .open('ExpenseClaimsStack'),
  );
  for (const status of ['PENDING', 'APPROVED', 'REJECTED']) await expect(page.getByTestId(`claimStatus_${status}`)).toContainText(/1₹\s?250\.00/);
  const [filed] = demo.suite.sent('POST v1/expenses/multi');
  expect(filed?.body).toMatchObject({ expneseGroupName: 'Spice fair' });
  expect(JSON.stringify(filed?.body)).not.toContain('data:');
});
