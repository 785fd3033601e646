import { cleanup } from '@testing-library/react';
import { afterAll, afterEach, beforeAll, vi } from 'vitest';
import { setLocal } from '@/core/localisation/strings';
import { CurrencyManager } from '@/core/session/CurrencyManager';
import { dropLeftovers } from '@/core/session/leftovers';
import { clearAuthData, PreferenceKeys, saveTokens } from '@/core/session/storedSession';
import { TokenManager } from '@/core/session/TokenManager';
import { addressesBelow, settings } from '@/core/settings';
import { alertGate, closeAlerts } from '@/platform/alert.web';
import { cookies } from '@/platform/cookies';
import { preferences } from '@/platform/preferences';
import { protectedStore } from '@/platform/protectedStore';
import { type DemoPersonName, demoPassword, people } from './demo/demo';
import { iamUserId } from './engines/people';
import { requestsEnd } from './openRequests';
import { type Suite, startSuite } from './suite';

/**
 * Call it at the top of a test file: `const { suite } = useSuite()`. Its tests then share a copy of the suite on a port of its
 * own. After each of them the copy starts anew, and the app has forgotten its session.
 */
export function useSuite(): { suite: Suite } {
  const addresses = { ...settings };
  let running: Suite;

  beforeAll(async () => {
    running = await startSuite();
    Object.assign(settings, addressesBelow(running.url));
    for (const name of ['USER_MANAGEMENT', 'BOOKKEEPER_CLIENT', 'BOOKKEEPER_TEAM'] as const) settings[`${name}_INITIAL_PASSWORD`] ||= demoPassword;
  });

  afterEach(async () => {
    cleanup();
    vi.useRealTimers();
    await requestsEnd(() => running.releaseHeld());
    await forgetSession();
    running.reset();
  });

  afterAll(async () => {
    Object.assign(settings, addresses);
    await running.close();
  });

  // There is no copy yet while the file is read, so this stands for it.
  const suite = new Proxy({} as Suite, {
    get(_, name) {
      const value = Reflect.get(running, name, running);
      return typeof value === 'function' ? value.bind(running) : value;
    },
  });
  return { suite };
}

/** Leaves the app as it is once the home has loaded: tokens, user, organisation, rights, currencies. The suite's log stays empty. */
export async function signIn(suite: Suite, name: DemoPersonName) {
  const person = suite.sessions.called(people[name].email);
  const tokens = suite.sessions.open(person);
  await saveTokens(tokens);

  const ask = async (path: string, body?: unknown) => {
    const headers = { 'x-access-token': tokens.idToken, 'Content-Type': 'application/json' };
    const answer = await fetch(`${suite.url}/api/v1/${path}`, { headers, ...(body !== undefined && { method: 'POST', body: JSON.stringify(body) }) });
    return answer.ok ? answer.json() : undefined;
  };
  const [user, tenant, status, roles, permissions, iamUser, hr, tables, currencies, team] = await Promise.all([
    ask(`users/${person.id}`),
    ask('tenants/details'),
    ask('tenants/setup/status'),
    ask('users/roles'),
    ask('tenants/permissions/users', [person.id]),
    ask(`iam/users/${iamUserId(person)}`),
    ask('people/tenants'),
    ask('crm/core/table?databaseName=books'),
    ask('multicurrency/getCurrencyConfigurations?query=currencyStatus=ACTIVE'),
    ask(`tenants/bookkeeper/team-user-detail?userId=${person.id}`),
  ]);
  suite.seen.length = 0;

  const session = TokenManager.shared();
  session.setZelkUser(user);
  session.setSelectedTenant(tenant);
  session.setTenantSetupState(status?.orgSetupCompleted);
  session.setTenantIsComplianceSaved(status?.onboardingStatusInfo.isComplianceSaved);
  session.setUserRolesPermission(roles.permissions);
  session.setUserPermissions(permissions[0].apps);
  session.setIamUser(iamUser);
  session.setPeopleTenant(hr?.tenant);
  session.setTableConfiguration(tables.data);
  if (session.isTenantBookKeeper()) session.setBookKeeperUserInfo(team);
  CurrencyManager.getCurrencyInstance().setCurrencyConfig(currencies.content);
  await preferences.set(PreferenceKeys.ZELK_USER, JSON.stringify(user));
  if (tenant) await preferences.set(PreferenceKeys.SELECTED_TENANT, JSON.stringify(tenant));
}

/** Signs in to a new organisation in a country ("MY"), which has only what every new one starts with. Answers its id. */
export async function signInFrom(suite: Suite, country: string, form: object = {}) {
  const owner = suite.sessions.called(people.unitedStates.email);
  const { id } = suite.organisations.create(owner, { name: 'New Ventures', country, currency: 'USD', gstRegistered: true, ...form });
  owner.memberships = owner.memberships.filter(({ tenantId }) => tenantId === id);
  await signIn(suite, 'unitedStates');
  return id;
}

async function forgetSession() {
  await clearAuthData();
  dropLeftovers('user');
  await Promise.all([protectedStore.remove('TWO_FA_KEY'), cookies.remove('Cookie', []), cookies.remove('x-access-token', []), setLocal('en')]);
  alertGate.release();
  closeAlerts();
  delete window.simulatedDevice;
}
