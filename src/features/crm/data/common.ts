import { camelCase } from '@/core/format/text';
import { strings, type TextKey } from '@/core/localisation/strings';
import type { CrmLabel, CrmUser } from './CrmContact';

// The names of the labels as the server sends them.

export const no_label = 'No Label';
export const cold_lead = 'Cold Lead';
export const warm_lead = 'Warm Lead';
export const hot_lead = 'Hot Lead';
export const customer = 'Customer';

export const isNoLabel = ({ name }: CrmLabel) => name?.toLowerCase() === no_label.toLowerCase();

export const DealStatus = { NONE: 0, WON: 1, LOST: 2 } as const;
export type DealStatus = (typeof DealStatus)[keyof typeof DealStatus];

export function getDealStatusEnum(status?: number | string | null): DealStatus {
  return [DealStatus.WON, DealStatus.LOST].find((known) => known === Number(status)) ?? DealStatus.NONE;
}

const words: Record<string, TextKey> = {
  // Types of activities
  all: 'All',
  call: 'activity_call',
  meeting: 'activity_meeting',
  task: 'activity_task',
  deadline: 'activity_deadline',
  email: 'email',
  lunch: 'activity_lunch',

  // Who may see a record
  private: 'visible_private',
  team: 'team',
  everyone: 'visible_everyone',
};

/** The user's word for one of the server's. One that the app doesn't know is shown with a capital, and without blanks. */
export function wordFor(text?: string | null) {
  const key = words[text?.toLowerCase() ?? ''];
  return key ? strings(key) : (text ?? '').split(' ').map(camelCase).join('');
}

/** Whether the text holds what no person's name has: a digit, or a sign other than the apostrophe, hyphen and full stop. */
export const containsNonCharacters = (text: string) => /[!-&(-,/-@[-`{-~]/.test(text);

export const fullNameOf = (user?: Partial<CrmUser> | null) => [user?.first_name, user?.last_name].filter(Boolean).join(' ');
