/*
 * Declares the routes of the team and client screens with their parameters, and registers them as
 * one nested stack that starts at the list. The declarations give navigation its types, while the
 * screens' code is imported by the functions below.
 */
import { registered, screens } from '@/core/navigation/routes';
import { nestedStack } from '@/core/navigation/ScreenStack';
import type { BookKeeperCallbacks, BookKeeperListType, BookKeeperRecord } from './data/bookKeeperRecords';

interface ListParams extends BookKeeperCallbacks {
  listType: BookKeeperListType;
  /** The list is a picker. */
  isSearch?: boolean;
  initialSelectedItems?: BookKeeperRecord[];
  onSearchSelect?(records: BookKeeperRecord[]): void;
}

export interface BookKeeperFormParams {
  /** Absent for a new one. */
  user?: BookKeeperRecord;
  callback?(): void;
}

/**
 * Merges these names into the shared route table, so that their parameters are checked wherever a
 * route is opened.
 */
declare module '@/core/navigation/routes' {
  interface AppRoutes {
    BookKeeperNavigator: ListParams;
    BookKeeperListScreen: ListParams;
    AddClientScreen: BookKeeperFormParams | undefined;
    AddTeamScreen: BookKeeperFormParams | undefined;
    TransferOwnerScreen: { callback?(): void } | undefined;
  }
}

/**
 * Each import runs only when its function is called.
 */
const stack = screens({
  BookKeeperListScreen: () => import('./bookkeeperList/BookKeeperListScreen'),
  TransferOwnerScreen: () => import('./bookkeeperList/TransferOwnerScreen'),
  AddClientScreen: () => import('./bookkeeperForm/AddClientScreen'),
  AddTeamScreen: () => import('./bookkeeperForm/AddTeamScreen'),
});

export const bookKeeperScreens = registered({ BookKeeperNavigator: nestedStack(stack, 'BookKeeperListScreen') });
