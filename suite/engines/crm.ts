import type { Engines } from './engines';
import { membershipOf } from './people';
import { found, Refusal } from './refusal';
import { hasRole } from './roles';
import type { Fields, Row } from './store';

// Records are kept as they were sent, with ids; the views below turn these into what is answered.

interface Stamped extends Fields {
  created_at?: string;
  updated_at?: string;
}

export interface CrmContact extends Stamped {
  name: string;
  type: string;
  label_id?: number | '';
  organization_id?: number;
  owner_id?: number;
  sub_owner_ids?: number[];
}

/** A link comes as an id, or as the name of a record that is still to be made. */
export interface SentContact extends CrmContact {
  organization_name?: string;
  person_ids?: number[];
  person_names?: string[];
}

export interface Deal extends Stamped {
  name: string;
  pipeline_id?: number;
  stage_id?: number;
  status?: number;
  contact_id?: number;
  contact_name?: string;
  organization_id?: number;
  owner_id?: number;
  sub_owner_ids?: number[];
}

export interface Activity extends Stamped {
  name: string;
  start: string;
  end?: string;
  user_timezone?: string;
  linked_to?: number;
  contact_ids?: number[];
  organization_ids?: (number | null)[];
  assignee_ids?: number[];
}

interface Stage {
  name: string;
  pipeline_id: number;
  won_lost_status: string;
}

const statusOfStage: Record<string, number> = { won: 1, lost: 2 };
const clocks = new Map<string, Intl.DateTimeFormat>();

function timeIn(timeZone: string, date: Date) {
  const clock = clocks.get(timeZone) ?? new Intl.DateTimeFormat('en-US', { timeZone, hour: '2-digit', minute: '2-digit', hour12: true });
  clocks.set(timeZone, clock);
  return clock.format(date).replace(/\s/, ' ');
}

/** The times of a record that is saved now. */
export function stamps(old?: Stamped) {
  const now = new Date().toISOString();
  return { created_at: old?.created_at ?? now, updated_at: now };
}

/** The CRM of one organisation. */
export class Crm {
  readonly contacts;
  readonly labels;
  readonly pipelines;
  readonly stages;
  readonly deals;
  readonly activities;
  readonly notes;
  readonly campaigns;

  constructor(
    private readonly engines: Engines,
    readonly tenantId: number,
  ) {
    const { records } = engines;
    this.contacts = records.collection<CrmContact>('crmContacts', tenantId);
    this.labels = records.collection<{ name: string; color: string }>('crmLabels', tenantId);
    this.pipelines = records.collection<{ name: string }>('pipelines', tenantId);
    this.stages = records.collection<Stage>('stages', tenantId);
    this.deals = records.collection<Deal>('deals', tenantId);
    this.activities = records.collection<Activity>('activities', tenantId);
    this.notes = records.collection('crmNotes', tenantId);
    this.campaigns = records.collection('campaigns', tenantId);
  }

  /** The organisation's members, the earliest first. */
  users() {
    const members = this.engines.sessions.membersOf(this.tenantId).toSorted((one, other) => one.id - other.id);
    return members.map((person) => {
      const owns = hasRole(membershipOf(person, this.tenantId)?.roles ?? [], 'ORGANISATION', 'Owner');
      return { id: person.id, first_name: person.firstName, last_name: person.lastName, role: owns ? 'Admin' : 'User' };
    });
  }

  private known?: ReturnType<Crm['users']>;

  usersWith(ids: (number | undefined)[] = []) {
    this.known ??= this.users();
    return this.known.filter(({ id }) => ids.includes(id));
  }

  contactView(contact: Row<CrmContact>) {
    const links =
      contact.type === 'organization'
        ? { persons: this.contacts.rows.filter(({ organization_id }) => organization_id === contact.id).reverse() }
        : { organization: contact.organization_id ? this.contacts.find(contact.organization_id) : undefined };
    return {
      ...contact,
      ...links,
      _id: contact.code,
      tenant_id: this.tenantId,
      label: this.labels.find(contact.label_id),
      owner_details: this.usersWith([contact.owner_id])[0],
      sub_owner_details: this.usersWith(contact.sub_owner_ids),
    };
  }

  dealView(deal: Row<Deal>) {
    const person = this.contacts.find(deal.contact_id);
    const label = this.labels.find(person?.label_id);
    return {
      ...deal,
      tenant_id: this.tenantId,
      stage: this.stages.find(deal.stage_id),
      contact_info: person,
      organization_info: this.contacts.find(deal.organization_id),
      owner_info: this.usersWith([deal.owner_id])[0],
      sub_owners_info: this.usersWith(deal.sub_owner_ids),
      total_activities: this.activities.rows.filter(({ linked_to }) => linked_to === deal.id).length,
      contact: person && { label: label && { label: label.name, color: label.color } },
    };
  }

  pipelineView(pipeline: Row<{ name: string }>) {
    const stages = this.stages.rows.filter(({ pipeline_id }) => pipeline_id === pipeline.id).reverse();
    const dealsIn = (id: number) => this.deals.rows.filter(({ stage_id }) => stage_id === id).map((deal) => this.dealView(deal));
    return { ...pipeline, stages: stages.map((stage) => ({ ...stage, deals: dealsIn(stage.id) })) };
  }

  activityView(activity: Row<Activity>) {
    const start = new Date(activity.start);
    const deal = this.deals.find(activity.linked_to);
    const named = (ids: (number | null)[] = []) => ids.flatMap((id) => this.contacts.find(id) ?? []).map(({ id, name }) => ({ id, name }));
    return {
      ...activity,
      _id: activity.code,
      tenant_id: this.tenantId,
      date: Math.floor(start.getTime() / 1000),
      time: timeIn(activity.user_timezone ?? 'UTC', start),
      duration: activity.end ? Math.floor((Date.parse(activity.end) - start.getTime()) / 3_600_000) : undefined,
      deal_details: deal && { id: deal.id, name: deal.name },
      assignee_details: this.usersWith(activity.assignee_ids),
      contact_details: named(activity.contact_ids),
      organization_details: named(activity.organization_ids),
    };
  }

  /** A person from an address book or a business card. */
  addPerson(person: Fields & { name: string }) {
    return this.contacts.add({ ...person, type: 'person', ...stamps() });
  }

  /** An update keeps the keys that it doesn't name, and replaces lists. */
  saveContact({ organization_name, person_ids, person_names = [], ...sent }: SentContact, id?: string) {
    const old = id === undefined ? undefined : found(this.contacts.find(id), 'This contact does not exist.');
    const fields = { ...old, ...sent };
    if (!fields.name?.trim()) throw new Refusal(400, 'A contact needs a name.');
    if (fields.type !== 'person' && fields.type !== 'organization') throw new Refusal(400, 'A contact is a person or an organisation.');

    const isFirm = fields.type === 'organization';
    if (isFirm) fields.organization_id = undefined;
    else if (organization_name && !sent.organization_id) {
      fields.organization_id = this.contacts.add({ name: organization_name, type: 'organization', ...stamps() }).id;
    }
    const typed = isFirm ? person_names.map((name) => this.addPerson({ name }).id) : [];
    const contact = { ...fields, ...stamps(old) };
    const saved = (old && this.contacts.replace(old.id, contact)) ?? this.contacts.add(contact);
    if (!isFirm) this.setPersons(saved.id, []);
    else if (person_ids || typed.length) this.setPersons(saved.id, [...(person_ids ?? []), ...typed]);
    return saved;
  }

  removeContact(key: string) {
    const { id } = found(this.contacts.find(key), 'This contact does not exist.');
    this.setPersons(id, []);
    this.contacts.remove(id);
    return { id };
  }

  private setPersons(organisationId: number, ids: number[]) {
    for (const contact of this.contacts.rows) {
      if (contact.type === 'person' && ids.includes(contact.id)) contact.organization_id = organisationId;
      else if (contact.organization_id === organisationId) contact.organization_id = undefined;
    }
  }

  /** Without a pipeline it goes into the first, and without a stage to the first of its pipeline. A person who comes by name alone is a new one. */
  saveDeal({ ...sent }: Deal, id?: string) {
    const old = id === undefined ? undefined : found(this.deals.find(id), 'This deal does not exist.');
    if (!sent.name?.trim()) throw new Refusal(400, 'A deal needs a name.');
    sent.pipeline_id ??= this.pipelines.rows[0]?.id;
    sent.stage_id ??= this.stages.rows.findLast(({ pipeline_id }) => pipeline_id === sent.pipeline_id)?.id;
    const status = this.statusAt(sent);
    const { contact_name: name, organization_id, owner_id, email, mobile: phone } = sent;
    const typed = !sent.contact_id && name ? this.contacts.add({ name, type: 'person', organization_id, owner_id, email, phone, ...stamps() }) : undefined;
    const deal = { ...sent, contact_id: sent.contact_id ?? typed?.id, status, ...stamps(old) };
    return (old && this.deals.replace(old.id, deal)) ?? this.deals.add(deal);
  }

  moveDeal(id: number, move: Partial<Deal>) {
    const deal = found(this.deals.find(id), 'This deal does not exist.');
    this.deals.replace(id, { ...deal, ...move, status: this.statusAt(move), ...stamps(deal) });
  }

  saveActivity(sent: Activity, id?: string) {
    const old = id === undefined ? undefined : found(this.activities.find(id), 'This activity does not exist.');
    if (!sent.name?.trim() || Number.isNaN(Date.parse(sent.start))) throw new Refusal(400, 'An activity needs a name and a start.');
    const activity = { ...sent, ...stamps(old) };
    return (old && this.activities.replace(old.id, activity)) ?? this.activities.add(activity);
  }

  addNote(sent: Fields, userId?: number) {
    const { created_at, updated_at } = stamps();
    return this.notes.add({ ...sent, owner_details: this.usersWith([userId])[0], createdAt: created_at, updated_at });
  }

  private statusAt({ status, stage_id, pipeline_id }: Partial<Deal>) {
    const stage = this.stages.find(stage_id);
    if (stage && stage.pipeline_id !== pipeline_id) throw new Refusal(400, 'This stage belongs to another pipeline.');
    return status ?? statusOfStage[stage?.won_lost_status ?? ''] ?? 0;
  }
}
