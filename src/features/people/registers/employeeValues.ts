import type { Form } from '@/component/form/useForm';
import type { PeopleId } from '@/core/session/records';
import type { ChosenNumber } from '@/features/product/data/NumberPickerPresenter';
import type { Employee } from '../data/peopleRecords';

/** The form's values, under the names that the record has for them. */
export function employeeValues(record: Partial<Employee> = {}) {
  const { address, teams } = record;
  const team = teams?.find(({ teamId }) => String(teamId) === String(record.department)) ?? teams?.[0];
  return {
    firstName: record.firstName ?? '',
    lastName: record.lastName ?? '',
    emailId: record.emailId ?? '',
    dateOfJoining: record.dateOfJoining ?? '',
    dateOfConfirmation: record.dateOfConfirmation ?? '',
    designation: record.designation ?? '',
    city: record.city || address?.city || '',
    role: record.roles?.[0]?.name ?? '',
    maritalStatus: record.maritalStatus ?? '',
    residentialStatus: record.residentialStatus ?? '',
    nationality: record.nationality ?? '',
    teamId: (team?.teamId ?? '') as PeopleId,
    contact: record.contact ?? '',
    gender: record.gender ?? '',
    addressLine1: address?.addressLine1 ?? '',
    addressLine2: address?.addressLine2 ?? '',
    country: address?.country ?? '',
    state: address?.state ?? '',
    zipCode: address?.zipCode ?? '',
  };
}

export type EmployeeValues = ReturnType<typeof employeeValues>;
export type EmployeeForm = Form<EmployeeValues>;

const newcomer = { name: '', employeeType: 0, status: 'active', isDuplicateEmail: false, userImagePath: '', yearOfServiceInCompany: '0 Days' };

export function newEmployeeBody(values: EmployeeValues, { source, code, formatId }: ChosenNumber): Partial<Employee> {
  return { ...newcomer, ...(source === 'typed' ? { employeeId: code } : { documentSequenceId: formatId }), ...fieldsOf(values, !!values.country) };
}

/** The service replaces the record, so all of it is sent as it came, but for what the user has changed. */
export function changedEmployeeBody(values: EmployeeValues, stored: Employee): Partial<Employee> {
  const before = employeeValues(stored);
  const changed = Object.entries(values).filter(([name, value]) => String(value) !== String(before[name as keyof EmployeeValues]));
  const fields = fieldsOf(Object.fromEntries(changed), !!values.country);
  return { ...stored, ...fields, ...(fields.address && { address: { city: values.city, ...stored.address, ...fields.address } }) };
}

/** The record's fields for those of the values that are given. There is no address without a country. */
function fieldsOf(given: Partial<EmployeeValues>, hasCountry: boolean): Partial<Employee> {
  const { role, teamId, addressLine1, addressLine2, country, state, zipCode, ...plain } = given;
  const address = Object.entries({ addressLine1, addressLine2, city: given.city, country, state, zipCode }).filter(([, part]) => part !== undefined);
  return {
    ...plain,
    ...(role !== undefined && { roles: [{ name: role }] }),
    ...(teamId !== undefined && { teams: [{ teamId }], department: teamId }),
    ...(hasCountry && address.length > 0 && { address: Object.fromEntries(address) }),
  };
}

/** The service answers those whose address is like the one asked for, or only their number. */
export function isEmailTaken(found: Employee[] | number | null | undefined, email: string, stored?: Employee) {
  const isSame = (other?: string | null) => other?.toLowerCase() === email.toLowerCase();
  if (Array.isArray(found)) return found.some(({ emailId, userId }) => isSame(emailId) && String(userId) !== String(stored?.userId));
  return Number(found) > 0 && !isSame(stored?.emailId);
}
