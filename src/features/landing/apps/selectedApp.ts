import { type DrawerApp, DrawerApps } from '@/core/constants/drawerApps';
import type { AppTiles } from './appTiles';

const { BOOKS, CRM, PEOPLE } = DrawerApps;

/** What to turn to when the chosen app has no tiles for the user, in this order. */
const alternatives: Record<DrawerApp, [DrawerApp, DrawerApp]> = { BOOKS: [CRM, PEOPLE], PEOPLE: [CRM, BOOKS], CRM: [PEOPLE, BOOKS] };

/** The app whose tiles to show now that these have arrived. */
export function getUpdatedSelectedApp(selected: DrawerApp, { businessApps, crmApps, peopleApps }: AppTiles) {
  const tiles = { BOOKS: businessApps, CRM: crmApps, PEOPLE: peopleApps };
  const [first, second] = alternatives[selected];
  if (tiles[selected].length) return selected;
  return tiles[first].length ? first : second;
}
