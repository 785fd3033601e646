import { camelCase } from '@/core/format/text';
import type { CrmLabel, CrmUser } from './CrmContact';

// The names of the labels as the server sends them, and the visibilities as the forms show them.

export const no_label = 'No Label';
export const cold_lead = 'Cold Lead';
export const warm_lead = 'Warm Lead';
export const hot_lead = 'Hot Lead';
export const customer = 'Customer';
export const personal = 'Private';
export const team = 'Team';
export const everyone = 'Everyone';

export const isNoLabel = ({ name }: CrmLabel) => name?.toLowerCase() === no_label.toLowerCase();

export const DealStatus = { NONE: 0, WON: 1, LOST: 2 } as const;
export type DealStatus = (typeof DealStatus)[keyof typeof DealStatus];

export function getDealStatusEnum(status?: number | string | null): DealStatus {
  return [DealStatus.WON, DealStatus.LOST].find((known) => known === Number(status)) ?? DealStatus.NONE;
}

/** For single words: blanks are dropped. */
export const toWordCase = (text?: string | null) => (text ?? '').split(' ').map(camelCase).join('');

/** Whether the text holds anything but the letters A to Z and blanks. */
export const containsNonCharacters = (text: string) => /[^A-Za-z ]/.test(text);

export const fullNameOf = (user?: Partial<CrmUser> | null) => [user?.first_name, user?.last_name].filter(Boolean).join(' ');
