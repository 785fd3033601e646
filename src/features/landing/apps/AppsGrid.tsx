import { type DrawerApp, DrawerApps } from '@/core/constants/drawerApps';
import { device } from '@/platform/device';
import type { AppItem } from '../data/records';
import { AppsCard, type TileGroup } from './AppsCard';
import type { AppTiles } from './appTiles';
import { canOpen } from './tileActions';

export type CardName = 'books' | 'accounting' | 'people' | 'organisation';

interface AppsGridProps {
  selectedApp: DrawerApp;
  tiles: AppTiles;
  expanded: Partial<Record<CardName, boolean>>;
  onToggle(card: CardName): void;
  onItemClick(item: AppItem): void;
}

interface Card {
  name: CardName;
  app: DrawerApp;
  /** How many tiles show while the card is collapsed. */
  length: number;
  main: TileGroup;
  /** What only the expanded card shows. */
  further?: TileGroup[];
}

/** The cards of the chosen app. */
export function AppsGrid({ selectedApp, tiles, expanded, onToggle, onItemClick }: AppsGridProps) {
  return getCards(tiles)
    .filter(({ app }) => app === selectedApp)
    .map(({ name, length, main, further = [] }) => {
      const hasMore = main.tiles.length > length || further.length > 0;
      const isExpanded = hasMore && !!expanded[name];
      const groups = isExpanded ? [main, ...further] : [{ ...main, tiles: main.tiles.slice(0, length) }];
      return (
        <AppsCard
          key={name}
          name={name}
          groups={groups.filter((group) => group.tiles.length)}
          isExpanded={hasMore ? isExpanded : undefined}
          onToggle={() => onToggle(name)}
          onItemClick={onItemClick}
        />
      );
    });
}

/** Those that have something to open. */
export function getCards({ businessApps, bookKeeperApps, apps, finApps, peopleApps, orgApps }: AppTiles): Card[] {
  const { BOOKS, PEOPLE } = DrawerApps;
  const group = (title: TileGroup['title'], subtitle: TileGroup['subtitle'], all: AppItem[]) => ({
    title,
    subtitle,
    tiles: all.filter(({ id }) => canOpen(id)),
  });
  const further = [group('book_keeper', 'manage_your_team_and_clients', bookKeeperApps), group('Apps', 'apps_sub_title', apps)];
  const cards: Card[] = [
    {
      name: 'books',
      app: BOOKS,
      length: 8,
      main: group('zelkora_books', 'run_your_business_msg', businessApps),
      further: further.filter(({ tiles }) => tiles.length),
    },
    { name: 'accounting', app: BOOKS, length: 4, main: group('accounting', 'track_your_business_accounting_msg', finApps) },
    { name: 'people', app: PEOPLE, length: 4, main: group('zelkora_people', 'run_your_people_msg', peopleApps) },
    {
      name: 'organisation',
      app: BOOKS,
      length: Number.POSITIVE_INFINITY,
      main: group('organisation_administration', 'manage_your_organisation', device.tablet ? [] : orgApps),
    },
  ];
  return cards.filter(({ main, further: more }) => main.tiles.length || more?.length);
}
