/*
 * Follows one person through creating an organisation, switching away and back, renaming it and
 * deleting it. After each of these steps the same helper checks that the session, currencies,
 * roles and title all belong to the organisation that is then current. The steps share one running
 * app and depend on their order, as the later ones use the organisation created first.
 */
import { render, screen, waitFor } from '@testing-library/react';
import { expect, test } from 'vitest';
import { signIn, useSuite } from '@/../suite/testing';
import { App } from '@/App';
import { strings } from '@/core/localisation/strings';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import { TokenManager } from '@/core/session/TokenManager';
import { enterTaxes, goHome, last, save, startOrganisation, tap, tapText, type } from './organisationForm.test.steps';

const { suite } = useSuite();

/** All that the app goes by, in the session and on the screen. */
async function expectOrganisation(name: string, country: string, currency: string, role: string) {
  const session = TokenManager.shared();
  // Repeated as a whole until it all holds, because the session and the screen don't change at the
  // same moment.
  await waitFor(() => {
    expect(session.getSelectedTenant()).toMatchObject({ id: session.getIdTokenDecoded().tenantId, name, country, currency });
    expect(session.getTaxComplianceCode()).toBe(country.toLowerCase());
    expect(session.getPeopleTenant()).toMatchObject({ countryCode: country });
    const active = CurrencyManager.getCurrencyInstance().currencyConfig();
    // A rate of 1 marks the organisation's own currency, against which the others are measured.
    expect(active.find(({ currencyExchangeRate }) => currencyExchangeRate === 1)?.currencyCode).toBe(currency);
    const roles = session.getZelkUser()?.appUserRoleXrefs ?? [];
    expect(roles.find(({ appName }) => appName === 'ORGANISATION')?.roleGroup).toBe(role);
    expect(screen.getByTestId('appsTitleText').textContent).toBe(name);
  });
}

async function openDrawer() {
  await tap('appsMenuAction');
  await tapText('Change Company');
}

test('the whole app goes on in the organization that was created, switched to, changed or is left after a deletion', async () => {
  await signIn(suite, 'india');
  render(<App />);
  await goHome();
  await startOrganisation('AU');
  await enterTaxes('AU', { australianBusinessNo: '51824753556' });
  await save();
  await tapText('OK');
  await expectOrganisation('Round & Trip', 'AU', 'AUD', 'Owner');
  // Read while the new organisation is still the selected one. The later steps find its rows by
  // this id.
  const { id } = TokenManager.shared().getSelectedTenant() as { id: number };

  await openDrawer();
  await tapText('Fern & Field Ltd');
  // Country, currency and role all differ from the organisation before, so a value left over from
  // it would show.
  await expectOrganisation('Fern & Field Ltd', 'UK', 'GBP', 'Organisation User');

  await openDrawer();
  await tap(`drawerTenant_${id}`);
  await expectOrganisation('Round & Trip', 'AU', 'AUD', 'Owner');

  await tap('appsMenuAction');
  await tap('drawerTenantLogo');
  await screen.findByText(strings('save'));
  await type('tenantName', 'Trip & Round');
  await save();
  await tapText('OK');
  await expectOrganisation('Trip & Round', 'AU', 'AUD', 'Owner');
  await openDrawer();
  expect((await last(`drawerTenant_${id}`)).textContent).toContain('Trip & Round');

  await tap('homeTab_profile');
  await tap('accountInfo_OWNER');
  await tap(`userTenants_${id}`);
  await tapText(strings('delete'));
  await type('textInputView', 'Demo@1234');
  await tap('positiveButton');
  // With the current organisation deleted, the app has to go on in another one without being told
  // which.
  await expectOrganisation('Malabar Chai House', 'IN', 'INR', 'Owner');
  await openDrawer();
  expect(screen.queryByTestId(`drawerTenant_${id}`)).toBeNull();
});
