/*
 * Turns the user's tile lists into cards and draws them collapsed or expanded. getCards sorts the
 * lists into cards and drops those with nothing to show; AppsGrid then cuts each card to its
 * collapsed length or adds the further groups. Which cards are expanded is kept by the caller,
 * under their names.
 */
import { type DrawerApp, DrawerApps } from '@/core/constants/drawerApps';
import { device } from '@/platform/device';
import type { AppItem } from '../data/records';
import { AppsCard, type TileGroup } from './AppsCard';
import type { AppTiles } from './appTiles';
import type { GuidelineStep } from './useGuideline';

export type CardName = 'books' | 'accounting' | 'people' | 'organisation';

interface AppsGridProps {
  cards: Card[];
  expanded: Partial<Record<CardName, boolean>>;
  guideline?: GuidelineStep;
  onToggle(card: CardName): void;
  onItemClick(item: AppItem): void;
}

interface Card {
  name: CardName;
  /**
   * AppsGrid doesn't look at this, so the cards have to be chosen by app before they are passed
   * in.
   */
  app: DrawerApp;
  /** How many tiles show while the card is collapsed. */
  length: number;
  main: TileGroup;
  /** What only the expanded card shows. */
  further?: TileGroup[];
}

/** The cards of the chosen app. */
export function AppsGrid({ cards, expanded, guideline, onToggle, onItemClick }: AppsGridProps) {
  return cards.map(({ name, length, main, further = [] }) => {
    // With a length of 8, fifteen tiles give a toggle; four tiles at a length of 4 and no further
    // group give none. An expanded flag left over for such a card has no effect.
    const hasMore = main.tiles.length > length || further.length > 0;
    const isExpanded = hasMore && !!expanded[name];
    const groups = isExpanded ? [main, ...further] : [{ ...main, tiles: main.tiles.slice(0, length) }];
    return (
      <AppsCard
        key={name}
        name={name}
        groups={groups.filter((group) => group.tiles.length)}
        isExpanded={hasMore ? isExpanded : undefined}
        guideline={guideline?.card === name ? guideline : undefined}
        onToggle={() => onToggle(name)}
        onItemClick={onItemClick}
      />
    );
  });
}

/** Those that have something to open. */
export function getCards({ businessApps, bookKeeperApps, apps, finApps, peopleApps, orgApps }: AppTiles): Card[] {
  const { BOOKS, PEOPLE } = DrawerApps;
  const group = (title: TileGroup['title'], subtitle: TileGroup['subtitle'], tiles: AppItem[]) => ({ title, subtitle, tiles });
  const further = [group('book_keeper', 'manage_your_team_and_clients', bookKeeperApps), group('Apps', 'apps_sub_title', apps)];
  // The infinite length shows the organisation card whole, without a toggle. On a tablet its list
  // is empty and the last filter removes it.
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
  // A card without main tiles stays if it has further ones.
  return cards.filter(({ main, further: more }) => main.tiles.length || more?.length);
}
