/*
 * Posts a sign-up as a form to the marketing service, combining the arguments with the user and
 * organisation that the session holds at that moment. Both must therefore be set before the call,
 * or their fields go out empty.
 */
import { TokenManager } from '@/core/session/TokenManager';
import { settings } from '@/core/settings';
import { send } from '@/platform/http';

const formId = '17';

/** Tells the marketing service of somebody who signed up. Whatever comes back, the user is not bothered with it. */
export async function sendFormDataForActiveCampaign(email: string, phone: string, countryName: string): Promise<void> {
  const user = TokenManager.shared().getZelkUser();
  const organisation = TokenManager.shared().getSelectedTenant();
  const form = new FormData();
  const fields = {
    u: formId,
    f: formId,
    c: '0',
    m: '0',
    act: 'sub',
    v: '2',
    firstname: user?.firstName,
    lastname: user?.lastName,
    email,
    'field[1]': organisation?.name,
    phone,
    'field[4]': 'mobilesignup',
    'field[9]': countryName,
  };
  // `FormData` would write a missing value as the word 'undefined', so it becomes an empty text
  // first.
  for (const [name, value] of Object.entries(fields)) form.append(name, value ?? '');
  // The caught failure keeps the promise from rejecting, so a caller can await it without handling
  // errors.
  await send({ method: 'POST', url: `${settings.MARKETING_FORM_URL}/proc.php`, headers: {}, body: form, timeout: 60_000 }).catch(() => {});
}
