/*
 * Signs up a user against the simulated services and checks the form that reaches the marketing
 * service.
 */
import { afterEach, expect, test } from 'vitest';
import { useSuite } from '@/../suite/testing';
import { TokenManager } from '@/core/session/TokenManager';
import { sendFormDataForActiveCampaign } from './marketing';

const use = useSuite();
afterEach(() => TokenManager.shared().forgetUser());

test('the marketing service hears who signed up', async () => {
  TokenManager.shared().setZelkUser({ firstName: 'Asha' });
  TokenManager.shared().setSelectedTenant({ name: 'Rao & Co' });
  await sendFormDataForActiveCampaign('asha@example.com', '+919800000000', 'India');
  const [sent] = use.suite.sent('POST proc.php');
  // The user has no last name, so the field is sent as an empty text and not left out.
  expect(sent?.body).toMatchObject({ f: '17', firstname: 'Asha', lastname: '', 'field[1]': 'Rao & Co', 'field[4]': 'mobilesignup', 'field[9]': 'India' });
});
