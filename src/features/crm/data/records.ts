import type { CustomFieldInput } from '@/component/customFields/data/records';
import type { CrmContact, CrmLabel, CrmUser } from './CrmContact';

/** A list that comes whole. */
export interface Rows<Row> {
  data?: Row[] | null;
}

/** A page of contacts, activities or campaigns, counted from 1. */
export interface CrmPage<Row> extends Rows<Row> {
  paginationInfo?: { page?: number; totalRecords?: number } | null;
}

/** A page of a contact's deals or of a campaign's recipients, counted from 1. */
export interface CountedPage<Row> extends Rows<Row> {
  page?: number;
  number_of_records?: number;
}

export interface Named {
  id: number;
  name?: string | null;
}

export interface Deal extends Named {
  amount?: number | string | null;
  currency_code?: string | null;
  /** Read it with `getDealStatusEnum`. */
  status?: number | string | null;
  stage?: Named | null;
  pipeline_id?: number | null;
  visibility_type?: string | null;
  owner_id?: number | null;
  owner_info?: CrmUser | null;
  sub_owners_info?: CrmUser[] | null;
  contact_info?: CrmContact | null;
  organization_info?: CrmContact | null;
  email?: string | null;
  mobile?: string | null;
  closing_date?: string | null;
  created_at?: string | null;
  custom_field?: CustomFieldInput[] | null;
  tenant_id?: number | null;
  /** Of the deals in a stage. */
  total_activities?: number | null;
  contact?: { label?: (Partial<CrmLabel> & { label?: string | null }) | null } | null;
}

export interface Stage extends Named {
  /** "won", "lost", or anything else for a working stage. */
  won_lost_status?: string | null;
  deals?: Deal[] | null;
}

export interface Pipeline extends Named {
  stages?: Stage[] | null;
}

export interface DealBody {
  id?: number;
  name: string;
  contact_id?: number;
  organization_id?: number;
  email?: string;
  mobile?: string;
  currency_code?: string;
  amount: number;
  pipeline_id?: number;
  closing_date?: string;
  owner_id?: number;
  sub_owner_ids?: number[];
  visibility_type?: string;
  stage_id?: number;
  custom_field?: CustomFieldInput[];
  status?: number;
  contact_name?: string;
}

export interface StageMove {
  ids: number[];
  stage_id: number;
  pipeline_id?: number | null;
}

export interface DealClosing extends StageMove {
  status: number;
  reason?: string;
}

export interface Activity extends Named {
  _id?: string;
  tenant_id?: number | null;
  activity_type?: string | null;
  /** An ISO text or seconds since 1970: read it with `startOf`. */
  start?: string | number | null;
  end?: string | null;
  /** Seconds since 1970. */
  date?: number | null;
  /** The time of the start, ready to be shown. */
  time?: string | null;
  /** Whole hours. */
  duration?: number | null;
  /** Done. */
  is_status?: boolean | number | null;
  is_send_invitation?: boolean | null;
  /** Base64. */
  notes?: string | null;
  deal_details?: Named | null;
  assignee_details?: CrmUser[] | null;
  contact_details?: Named[] | null;
  organization_details?: Named[] | null;
}

export interface ActivityBody {
  name: string;
  activity_type: string;
  availability: true;
  start: string;
  end: string;
  user_timezone: string;
  is_send_invitation: boolean;
  is_status: boolean;
  notes?: string;
  tenant_id?: number | null;
  contact_ids: number[];
  /** Null stands for an organisation whose name was typed. */
  organization_ids: (number | null)[];
  assignee_ids: number[];
  linked_to?: number;
}

export interface DoneFlag {
  ids: number[];
  is_status: boolean;
}

export type NoteComponent = 'deal' | 'contact';

export interface Note {
  id: number;
  /** May hold HTML, when it was written elsewhere. */
  note?: string | null;
  component_id?: number;
  component_name?: NoteComponent;
  owner_details?: Partial<CrmUser> | null;
  createdAt?: string | null;
  updated_at?: string | null;
}

export interface NoteBody {
  component_id?: number;
  component_name?: NoteComponent;
  note: string;
  attachments: [];
}

export interface CrmUserEntry {
  user: CrmUser;
}

export interface DashboardCounts {
  dealWon: number;
  dealLost: number;
  organisation: number;
  person: number;
}

/** What the activity form offers to pick from. A list that has never been loaded is missing. */
export interface ActivityFormLists {
  userList?: CrmUserEntry[];
  contactList?: CrmContact[];
  organisationList?: CrmContact[];
  dealList?: Deal[];
}

export interface Campaign {
  id: number;
  title?: string | null;
  /** Spelled so by the server. */
  catergory_detail?: { name?: string | null } | null;
  publish_dt?: string | null;
  /** "PUBLISH", "PUBLISH_SCHEDULE", or another state. */
  publish_status?: string | null;
  email_read?: number | null;
  email_sent?: number | null;
}

/** What became of a campaign's mail to one recipient. */
export interface EmailTracking {
  contact_details?: { email?: string | null } | null;
  sent_date?: string | null;
  read_date?: string | null;
  read_count?: number | null;
}
