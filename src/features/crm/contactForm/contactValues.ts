import type { CustomFieldInput } from '@/component/customFields/data/records';
import type { ContactFormLists } from '../data/CRMRepository';
import type { CrmContact, CrmContactBody, CrmContactType, CrmLabel } from '../data/CrmContact';
import { isNoLabel } from '../data/common';
import { type Choice, defaultOwner, typeOfVisibility, userChoice, visibilityOf } from '../form/choices';
import type { Ownership } from '../form/OwnershipRows';

export interface ContactValues extends Ownership {
  kind: CrmContactType;
  contactName: string;
  mobileNumber: string;
  /** Absent until they have had a value. */
  email?: string;
  address?: string;
  label?: Choice;
  /** A person's and an organisation's link; each outlasts a switch to the other kind. */
  organization?: CrmContact;
  person?: CrmContact;
  custom_field: CustomFieldInput[];
}

export const labelChoice = ({ id, name, color }: CrmLabel): Choice => ({ id, title: name ?? '', iconColor: color ?? undefined });

function organisationOf({ organization, organization_id }: CrmContact) {
  const id = organization?.id ?? organization_id ?? undefined;
  return organization || id !== undefined ? { ...organization, id } : undefined;
}

/** Those of the record that is edited or copied, or of a new person. */
export const contactValues = (record: CrmContact = {}): ContactValues => ({
  ...(record.type === 'organization' ? { kind: 'organization', person: record.persons?.[0] } : { kind: 'person', organization: organisationOf(record) }),
  contactName: record.name ?? '',
  mobileNumber: record.phone ?? '',
  email: record.email ?? undefined,
  address: record.address ?? undefined,
  label: record.label ? labelChoice(record.label) : undefined,
  owner: record.owner_details ? userChoice(record.owner_details) : undefined,
  subOwners: (record.sub_owner_details ?? []).map(userChoice),
  visibility: record.visibility_type ? visibilityOf(record.visibility_type) : undefined,
  custom_field: record.custom_field ?? [],
});

/** The choices that are still open get their usual values once the lists are there. */
export const defaultChoices = ({ label, owner, visibility }: ContactValues, { labelList, usersList }: ContactFormLists) => ({
  label: label ?? labelList.filter(isNoLabel).map(labelChoice).at(-1),
  owner: owner ?? defaultOwner(usersList),
  visibility: visibility ?? visibilityOf(),
});

function linksOfPerson({ organization }: ContactValues) {
  if (organization?.id) return { organization_id: organization.id, person_names: [] };
  return { organization_name: organization?.name ?? undefined, person_names: [] };
}

/** The server takes `person_ids` as the whole list, so an edit names all persons. */
function linksOfOrganisation({ person }: ContactValues, stored?: CrmContact) {
  const person_ids = (stored?.persons ?? [person]).flatMap((linked) => linked?.id ?? []);
  if (person_ids.length) return { person_ids };
  return person?.name ? { person_names: [person.name] } : {};
}

/** `stored` is the contact that is edited; a copy has none. */
export const contactBody = (values: ContactValues, stored?: CrmContact): CrmContactBody => ({
  name: values.contactName,
  email: values.email,
  // The server keeps what it isn't sent.
  phone: values.mobileNumber || (stored?.phone == null ? undefined : ''),
  address: values.address,
  label_id: values.label?.id ?? '',
  visibility_type: typeOfVisibility(values.visibility),
  type: values.kind,
  ...(values.kind === 'person' ? linksOfPerson(values) : linksOfOrganisation(values, stored)),
  owner_id: values.owner?.id,
  sub_owner_ids: values.subOwners.map(({ id }) => Number(id)),
  custom_field: values.custom_field,
});
