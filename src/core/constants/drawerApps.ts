/** The suite's apps among which the drawer of the home switches. */
export const DrawerApps = { BOOKS: 'BOOKS', CRM: 'CRM', PEOPLE: 'PEOPLE' } as const;
/**
 * Taken from the keys, which fit as `id` because each key equals its value.
 */
export type DrawerApp = keyof typeof DrawerApps;

export interface DrawerEntry {
  id: DrawerApp;
  name: string;
  icon: string;
  isSelected: boolean;
  isVisible: boolean;
}

/**
 * Each call builds new entries with none selected, so marking one leaves the lists of other
 * callers alone.
 */
export const getDrawerApps = (): DrawerEntry[] => [
  { id: DrawerApps.BOOKS, name: 'Radoz', icon: 'md-documents-outline', isSelected: false, isVisible: true },
  { id: DrawerApps.CRM, name: 'CRM', icon: 'business-outline', isSelected: false, isVisible: true },
  { id: DrawerApps.PEOPLE, name: 'People', icon: 'md-people-outline', isSelected: false, isVisible: true },
];
