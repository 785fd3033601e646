import type { PeopleId, PeopleTeam, PeopleTeamMember, PeopleUser } from '@/core/session/records';

export interface EmployeeAddress {
  addressLine1?: string | null;
  addressLine2?: string | null;
  city?: string | null;
  /** The country's code. */
  country?: string | null;
  state?: string | null;
  zipCode?: string | null;
}

export interface Employee extends PeopleUser {
  userId: PeopleId;
  /** The number that people know them by, "EMP-0007". */
  employeeId?: string | null;
  erpTenantId?: number | string;
  name?: string | null;
  emailId?: string | null;
  contact?: string | null;
  designation?: string | null;
  dateOfJoining?: string | null;
  /** The format that numbers a new employee. */
  documentSequenceId?: number | string;
  city?: string | null;
  employeeType?: number;
  /** By its English name. */
  gender?: string | null;
  maritalStatus?: string | null;
  residentialStatus?: string | null;
  nationality?: string | null;
  status?: string;
  isDuplicateEmail?: boolean;
  userImagePath?: string | null;
  yearOfServiceInCompany?: string | null;
  /** The id of a team. */
  department?: PeopleId | null;
  address?: EmployeeAddress | null;
}

/** The signed-in user. Somebody who is no employee has no `user`. */
export interface PeopleAccount {
  user?: PeopleUser | null;
  users?: PeopleUser[] | null;
}

/** What the HR service's pages tell besides their rows. */
export interface PeoplePaging {
  filterConfig?: { totalPage?: number | string | null } | null;
}

export type EmployeePage = PeoplePaging & { users?: Employee[] | null };
export type TeamPage = PeoplePaging & { teams?: PeopleTeam[] | null };

export interface TeamRequest {
  teamId?: PeopleId;
  name: string;
  members: PeopleTeamMember[];
}

export interface Holiday {
  id: PeopleId;
  /** Its name. */
  holidayType?: string | null;
  /** A date or a date-time; `holidayDay` tells the day. */
  holidayDate: string;
  dayName?: string | null;
  holidayDescription?: string | null;
  /** "Recurring" or "Onetime". */
  recurringType?: string | null;
}

export type HolidayRequest = Omit<Holiday, 'id'> & { id?: PeopleId; TenantId: null };

/** "YYYY-MM-DD". A holiday is the same day in every time zone, so a time behind its date means nothing. */
export const holidayDay = ({ holidayDate }: Pick<Holiday, 'holidayDate'>) => (holidayDate ?? '').slice(0, 10);

export const fullNameOf = (person?: Pick<PeopleUser, 'firstName' | 'lastName'> | null) => [person?.firstName, person?.lastName].filter(Boolean).join(' ');

export interface Paystub {
  _id: string;
  workPeriod?: { to?: string | null } | null;
  netPay?: number | null;
}

export interface Paystubs {
  paystubs?: Paystub[] | null;
}

export interface PaystubPrintInfo {
  code: string;
  defaultTemplateMapping?: { templateId?: number | string | null } | null;
}
