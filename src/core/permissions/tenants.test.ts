/*
 * Checks which single role is shown for a list of role groups, how organisations are sorted by it,
 * which organisation the country checks go by, and which months are the last three. The selected
 * organisation and the clock are shared between tests, so both are reset after each.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { TokenManager } from '@/core/session/TokenManager';
import {
  getLastThreeMonth,
  getOrgRoleFromRoleGroupsForTenant,
  groupUserTenantByRole,
  isIndiaTenantAndGstRegistered,
  isUsTenant,
  peopleSupportedCountries,
} from './tenants';

afterEach(() => {
  TokenManager.shared().forgetUser();
  vi.useRealTimers();
});

// A held group matches if it is part of a role's name, so "Admin" shows as "Organisation Admin".
// With "Business" the first group of the list is shown, here "Organisation User".
test.each([
  [['Business', 'Owner'], 'Owner'],
  [['Admin'], 'Organisation Admin'],
  [['Organisation User', 'Business'], 'Organisation User'],
  [['Auditor'], 'Auditor'],
  [['Manager'], 'Manager'],
  [[], 'Organisation User'],
  [undefined, 'Organisation User'],
])('%o shows as %s', (groups, role) => expect(getOrgRoleFromRoleGroupsForTenant(groups)).toBe(role));

test('organizations are grouped by role, administrators before all others', () => {
  const tenants = [['Organisation User'], ['Owner'], ['Auditor'], ['Organisation Admin'], undefined].map((roleGroups, id) => ({ id, roleGroups, role: '' }));
  const { asOwner, asMember } = groupUserTenantByRole(tenants);
  // The administrator, 3, moves to the front; 0, 2 and 4 keep their order.
  expect([asOwner.map(({ id }) => id), asMember.map(({ id }) => id)]).toEqual([[1], [3, 0, 2, 4]]);
  expect(tenants[2]?.role).toBe('Auditor');
  expect(groupUserTenantByRole(undefined)).toEqual({ asOwner: [], asMember: [] });
});

test('the selected organization decides unless another is given', () => {
  expect([isUsTenant(), peopleSupportedCountries(), isIndiaTenantAndGstRegistered()]).toEqual([false, false, false]);
  TokenManager.shared().setSelectedTenant({ country: 'IN', gstRegistered: true });
  expect([isUsTenant(), peopleSupportedCountries(), isIndiaTenantAndGstRegistered()]).toEqual([false, true, true]);
  expect([isUsTenant({ country: 'US' }), isIndiaTenantAndGstRegistered({ country: 'IN' })]).toEqual([true, false]);
});

test.each([
  [2, ['MARCH', 'FEBRUARY', 'JANUARY']],
  [0, ['JANUARY', 'DECEMBER', 'NOVEMBER']],
])('the last three months of month %d', (month, names) => {
  // Months count from 0. For January the indexes are 0, -1 and -2, which wrap round to December
  // and November.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, month, 15) });
  expect(getLastThreeMonth()).toEqual(names);
});
