/*
 * Translates between an activity as the server keeps it and the values that the form edits.
 * `activityValues` makes the starting values, from a stored activity if there is one and else from
 * defaults with the preset of the opener, and `activityBody` turns values into a request. Saving
 * an edit runs the stored activity through both, so a change to one direction has to fit the
 * other.
 */
import { getBase64DecStr, getBase64EncStr } from '@/core/format/text';
import type { RouteParams } from '@/core/navigation/routes';
import { TokenManager } from '@/core/session/TokenManager';
import { device } from '@/platform/device';
import { durationOf, HOUR, lengthOf, startOf, wholeHours } from '../data/activityTypes';
import type { CrmContact } from '../data/CrmContact';
import { wordFor } from '../data/common';
import type { Activity, ActivityBody, Deal, Named } from '../data/records';
import { type Choice, userChoice } from '../form/choices';
import type { DurationEntry } from '../routes';

type Params = RouteParams<'SaveDealActivity'>;

export interface ActivityValues {
  /**
   * Null or undefined stands for the tenant that is selected when the body is built.
   */
  tenantId?: number | null;
  tag?: { id: string; title: string };
  activityName: string;
  startDateTime: Date;
  duration: DurationEntry;
  notes: string;
  user: Choice[];
  deal?: Named;
  person: CrmContact[];
  organisation: CrmContact[];
  is_status: boolean;
  is_send_invitation: boolean;
}

const MINUTE = 60_000;

/**
 * The id is in lower case, so "Call" from a record and "call" from a list give the same choice.
 * This id is also what is sent as the type.
 */
export const typeChoice = (type: string) => ({ id: type.toLowerCase(), title: wordFor(type) });

// Both count elapsed time: setting the clock's fields goes wrong in the hour that is repeated.
const toTheMinute = (date: Date) => new Date(Math.floor(date.getTime() / MINUTE) * MINUTE);
/**
 * At 10:20:35 the time is cut to 10:20 and 40 minutes are added, which gives 11:00. At exactly
 * 10:00 it also gives 11:00, a full hour on.
 */
const nextWholeHour = (now: Date) => new Date(toTheMinute(now).getTime() + HOUR - now.getMinutes() * MINUTE);

/**
 * An unreadable start falls back to `now`, a deal without an id counts as none, and notes that
 * can't be decoded are shown as they are.
 */
function storedValues(activity: Activity, now: Date): ActivityValues {
  const start = startOf(activity);
  // The exact length is kept beside the whole hours on display, so a 90-minute activity still
  // lasts 90 minutes when it is saved with its length untouched.
  const length = lengthOf(activity);
  return {
    tenantId: activity.tenant_id,
    tag: activity.activity_type ? typeChoice(activity.activity_type) : undefined,
    activityName: activity.name ?? '',
    startDateTime: toTheMinute(Number.isNaN(start.getTime()) ? now : start),
    duration: { ...durationOf(wholeHours(length)), length, isSelected: true },
    notes: getBase64DecStr(activity.notes ?? '') ?? activity.notes ?? '',
    user: (activity.assignee_details ?? []).map(userChoice),
    deal: activity.deal_details?.id ? activity.deal_details : undefined,
    person: activity.contact_details ?? [],
    organisation: activity.organization_details ?? [],
    is_status: !!activity.is_status,
    is_send_invitation: !!activity.is_send_invitation,
  };
}

/**
 * From a deal's page `contact` holds a deal. Otherwise its type decides whether it fills the
 * organisation or the person.
 */
function presetOf({ contact, isFromActivity }: Params): Partial<ActivityValues> {
  if (!contact) return {};
  if (isFromActivity) return { deal: contact as Deal };
  const { type, persons, organization } = contact as CrmContact;
  // An organisation brings along its first person at most; a person brings the organisation only
  // if that has an id.
  if (type?.toLowerCase() === 'organization') return { organisation: [contact], person: (persons ?? []).slice(0, 1) };
  return { person: [contact], organisation: organization?.id ? [organization] : [] };
}

/**
 * The preset is spread last so that it overrides the empty defaults.
 */
export function activityValues(params: Params, now = new Date()): ActivityValues {
  if (params.activity) return storedValues(params.activity, now);
  return {
    tenantId: params.isBrandNew ? undefined : params.contact?.tenant_id,
    activityName: '',
    startDateTime: nextWholeHour(now),
    duration: durationOf(1),
    notes: '',
    user: [],
    person: [],
    organisation: [],
    is_status: false,
    is_send_invitation: true,
    ...presetOf(params),
  };
}

export function activityBody(values: ActivityValues): ActivityBody {
  const { startDateTime, duration } = values;
  // An entry without an exact length is read by its leading number: a value that starts with "2"
  // gives two hours.
  const length = duration.length ?? Number.parseInt(duration.value, 10) * HOUR;
  return {
    name: values.activityName,
    activity_type: values.tag?.id ?? '',
    availability: true,
    start: startDateTime.toISOString(),
    end: new Date(startDateTime.getTime() + length).toISOString(),
    user_timezone: device.timeZone(),
    is_send_invitation: values.is_send_invitation,
    is_status: values.is_status,
    notes: values.notes ? getBase64EncStr(values.notes) : undefined,
    tenant_id: values.tenantId ?? TokenManager.shared().getSelectedTenant()?.id,
    contact_ids: values.person.flatMap(({ id }) => id ?? []),
    organization_ids: values.organisation.map(({ id }) => id ?? null),
    assignee_ids: values.user.map(({ id }) => id),
    linked_to: values.deal?.id,
  };
}
