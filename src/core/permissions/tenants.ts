import { MonthNameType } from '@/core/constants/AppModules';
import { offersIn } from '@/core/constants/countryRules';
import { COUNTRY_CODE_INDIA, COUNTRY_CODE_US } from '@/core/constants/gridItems';
import type { Tenant } from '@/core/session/records';
import { TokenManager } from '@/core/session/TokenManager';
import { RL_ERP_ACCOUNTING, RL_ERP_ADMIN, RL_ERP_AUDITOR, RL_ERP_BUSINESS, RL_MANAGER, RL_ORG_ADMIN, RL_ORG_OWNER, RL_ORG_USER } from './roles';

const selected = () => TokenManager.shared().getSelectedTenant();

export const isIndiaTenantAndGstRegistered = (tenant: Tenant | undefined = selected()) =>
  tenant?.country === COUNTRY_CODE_INDIA && tenant.gstRegistered === true;
export const isUsTenant = (tenant: Tenant | undefined = selected()) => tenant?.country === COUNTRY_CODE_US;

/** Whether payroll is offered in the organisation's country. */
export const peopleSupportedCountries = () => offersIn(selected()?.country).payroll;

/** The one role to show for a user in an organisation. Servers shorten the names of roles: "Admin" also stands for the organisation's administrator. */
export function getOrgRoleFromRoleGroupsForTenant(given?: string[] | null): string {
  const roleGroups = given ?? [];
  const holds = (role: string) => roleGroups.some((group) => role.includes(group));
  if (holds(RL_ORG_OWNER)) return RL_ORG_OWNER;
  if (holds(RL_ORG_ADMIN)) return RL_ORG_ADMIN;
  if ([RL_ERP_AUDITOR, RL_ERP_ACCOUNTING, RL_ERP_ADMIN, RL_ERP_BUSINESS].some(holds)) return roleGroups[0] ?? RL_ORG_USER;
  return holds(RL_MANAGER) ? RL_MANAGER : RL_ORG_USER;
}

/** The user's organisations: those that are the user's own, and the others, administrators first. Each entry is given its `role`. */
export function groupUserTenantByRole<Entry extends { roleGroups?: string[] | null; role?: string }>(tenants?: Entry[] | null) {
  for (const tenant of tenants ?? []) tenant.role = getOrgRoleFromRoleGroupsForTenant(tenant.roleGroups);
  const having = (passes: (role?: string) => boolean) => (tenants ?? []).filter(({ role }) => passes(role));
  return {
    asOwner: having((role) => role === RL_ORG_OWNER),
    asMember: [...having((role) => role === RL_ORG_ADMIN), ...having((role) => role !== RL_ORG_OWNER && role !== RL_ORG_ADMIN)],
  };
}

/** This month and the two before it, newest first, under the names that servers use. */
export function getLastThreeMonth(): string[] {
  const months = Object.keys(MonthNameType);
  const current = new Date().getMonth();
  return [0, 1, 2].map((back) => months.at(current - back) as string);
}
