import type { CustomFieldInput } from '@/component/customFields/data/records';

export type CrmContactType = 'person' | 'organization';

export interface CrmLabel {
  id: number;
  name?: string | null;
  color?: string | null;
}

/** A member of the organisation, as the CRM's records name their owners and assignees. */
export interface CrmUser {
  id: number;
  first_name?: string | null;
  last_name?: string | null;
  /** "Admin" marks the user whom forms take as the owner. */
  role?: string | null;
}

/** A person or an organisation. A copy that is still to be saved has no ids, and a name typed in a picker nothing else. */
export interface CrmContact {
  id?: number;
  _id?: string;
  type?: CrmContactType | null;
  name?: string | null;
  phone?: string | null;
  email?: string | null;
  address?: string | null;
  logo?: string | null;
  label?: CrmLabel | null;
  owner_id?: number | null;
  owner_details?: CrmUser | null;
  sub_owner_details?: CrmUser[] | null;
  /** "private", "team" or "everyone", in any letter case. */
  visibility_type?: string | null;
  /** Of a person. */
  organization?: CrmContact | null;
  organization_id?: number | null;
  /** Of an organisation; the first counts as its person. */
  persons?: CrmContact[] | null;
  custom_field?: CustomFieldInput[] | null;
  tenant_id?: number | null;
}

export interface CrmContactBody {
  name: string;
  type: CrmContactType;
  email?: string;
  phone?: string;
  address?: string;
  label_id?: number | '';
  visibility_type?: string;
  organization_id?: number;
  organization_name?: string;
  person_ids?: number[];
  person_names?: string[];
  owner_id?: number;
  sub_owner_ids?: number[];
  custom_field?: CustomFieldInput[];
}

export interface ImportedContact {
  name: string;
  phone?: string;
  type: 'person';
}
