/*
 * Answers what the signed-in user may do in MRP and which operator is theirs. Each check reads the
 * user from TokenManager when it is called, so nothing is remembered here between sessions.
 */
import { MRP_PERMISSIONS_BY_MODULE } from '@/core/permissions/permissions';
import { hasMRPAdminRole, hasOwnerRole } from '@/core/permissions/roles';
import { TokenManager } from '@/core/session/TokenManager';

const user = () => TokenManager.shared().getZelkUser();

/**
 * An owner passes without a look at the permissions. For others a missing MRP list means no.
 */
export const hasMRPPermissionFor = (code: string) => hasOwnerRole(user()) || !!TokenManager.shared().getUserRolesPermission()?.MRP?.includes(code);
export const allowViewJobCard = () => hasMRPPermissionFor(MRP_PERMISSIONS_BY_MODULE.JOB_CARDS.VIEW);
export const allowEditJobCard = () => hasMRPPermissionFor(MRP_PERMISSIONS_BY_MODULE.JOB_CARDS.EDIT);
export const isMRPOwnerOrAdmin = () => hasOwnerRole(user()) || hasMRPAdminRole(user());

const plain = (email?: string | null) => email?.trim().toLowerCase();

/** Who has signed up by mobile number has no address, and is nobody's operator. */
export const isOwnEmail = (email?: string | null) => !!plain(email) && plain(email) === plain(user()?.email);

/**
 * The first match wins, and -1 stands for no operator.
 */
export const findOwnOperatorId = (operators: { id: number | string; email?: string | null }[]) => operators.find(({ email }) => isOwnEmail(email))?.id ?? -1;
