import { strings } from '@/core/localisation/strings';
import type { OrganisationEntry } from './records';

/** "3 members", as lists of organisations show it. */
export const memberCount = ({ memberCount: count = 0 }: OrganisationEntry) => (count === 1 ? strings('member') : strings('member_count', { count }));
