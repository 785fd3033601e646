import type { CrmUser } from '../data/CrmContact';
import { everyone, personal, team } from '../data/common';
import type { CrmUserEntry } from '../data/records';

/** What a form holds of something that was chosen from a sheet. */
export interface Choice {
  id: number;
  title: string;
  iconColor?: string;
}

export const visibilityList: [Choice, Choice, Choice] = [
  { id: 0, title: personal },
  { id: 1, title: team },
  { id: 2, title: everyone },
];

/** Without a text the team, for an unknown one everyone. */
export const visibilityOf = (type?: string | null): Choice =>
  type ? (visibilityList.find(({ title }) => title.toLowerCase() === type.toLowerCase()) ?? visibilityList[2]) : visibilityList[1];

export const userChoice = ({ id, first_name }: CrmUser): Choice => ({ id, title: first_name ?? '' });

export const userChoices = (users: CrmUserEntry[]) => users.map(({ user }) => userChoice(user));

/** The owner of a new record. */
export const defaultOwner = (users: CrmUserEntry[]) => userChoices(users.filter(({ user }) => user.role === 'Admin'))[0];
