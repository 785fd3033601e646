import { type DrawerApp, DrawerApps } from '@/core/constants/drawerApps';
import { MRP } from '@/core/constants/gridItems';
import type { AppTiles } from './appTiles';

const { BOOKS, CRM, PEOPLE } = DrawerApps;

/** What to turn to when the chosen app has no tiles for the user, in this order. */
const alternatives: Record<DrawerApp, [DrawerApp, DrawerApp]> = { BOOKS: [CRM, PEOPLE], PEOPLE: [CRM, BOOKS], CRM: [PEOPLE, BOOKS] };

/** The app whose tiles to show now that these have arrived. */
export function getUpdatedSelectedApp(selected: DrawerApp, { businessApps, crmApps, peopleApps, ...further }: AppTiles) {
  // Everybody has the tile of manufacturing. Who has nothing else there works in another app, and only without one starts with it.
  const isForAll = businessApps.every(({ id }) => id === MRP) && Object.values(further).every(({ length }) => !length);
  const tiles = { BOOKS: isForAll && (crmApps.length || peopleApps.length) ? [] : businessApps, CRM: crmApps, PEOPLE: peopleApps };
  const [first, second] = alternatives[selected];
  if (tiles[selected].length) return selected;
  return tiles[first].length ? first : second;
}
