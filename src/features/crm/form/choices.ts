import type { CrmUser } from '../data/CrmContact';
import { wordFor } from '../data/common';
import type { CrmUserEntry } from '../data/records';

/** What a form holds of something that was chosen from a sheet. */
export interface Choice {
  id: number;
  title: string;
  iconColor?: string;
  /** By which its icon is found, where that isn't the title. */
  iconName?: string;
}

/** Who may see a record, as the server names it. Choices have their places here as ids. */
const visibilities = ['private', 'team', 'everyone'] as const;

const visibilityChoice = (type: (typeof visibilities)[number]): Choice => ({ id: visibilities.indexOf(type), title: wordFor(type), iconName: type });

export const visibilityList = () => visibilities.map(visibilityChoice);

/** Without a text the team, for an unknown one everyone. */
export const visibilityOf = (type?: string | null): Choice =>
  visibilityChoice(type ? (visibilities.find((known) => known === type.toLowerCase()) ?? 'everyone') : 'team');

export const typeOfVisibility = (choice?: Choice) => choice && visibilities[choice.id];

export const userChoice = ({ id, first_name }: CrmUser): Choice => ({ id, title: first_name ?? '' });

export const userChoices = (users: CrmUserEntry[]) => users.map(({ user }) => userChoice(user));

/** The owner of a new record. */
export const defaultOwner = (users: CrmUserEntry[]) => userChoices(users.filter(({ user }) => user.role === 'Admin'))[0];
