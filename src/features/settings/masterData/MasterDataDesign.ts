import type { ReactNode } from 'react';
import type { ListOptions } from '@/core/lists/ListPresenter';
import type { Page, PageQuery } from '@/core/lists/PagedList';
import type { TextKey } from '@/core/localisation/strings';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import type { Result } from '@/core/network/result';
import type { OnError } from '@/core/screen/Presenter';
import type { BottomListAction } from '../data/listActions';

export type MasterDataQuestion = { search: string } & PageQuery;

/** What a row shows: its first text, those below it, and what stands at the right. */
export interface RowContent {
  title: string;
  details: (string | null | undefined)[];
  aside?: ReactNode;
}

/** What tells one list of master data from the others. */
export interface MasterDataDesign<Row> {
  /** The list's test id; those of its rows add "_" and their key. */
  name: string;
  title: TextKey;
  options: Pick<ListOptions, 'limit' | 'searchDelay' | 'onError'>;
  getPage(question: MasterDataQuestion, showCached: (page: Page<Row>) => void): Promise<Result<Page<Row>>>;
  /** By the server, not at all, or on the device among these texts of a row. */
  search: 'server' | 'none' | ((row: Row) => (string | null | undefined)[]);
  /** Without rows the list says nothing. */
  isBlankWhenEmpty?: boolean;

  keyOf(row: Row): string | number;
  content(row: Row): RowContent;
  /** Why a row can't be changed, if so. */
  lock?(row: Row): TextKey | false | undefined;
  actions(row: Row): BottomListAction[];

  deletion?: { question: TextKey; keepsSheetOnNo?: boolean; request(row: Row): Promise<Result<unknown>> };
  changeStatus?(row: Row, active: boolean): Promise<Result<unknown>>;
  /** How a refused deletion or change of status is shown. */
  onRefused?: OnError;

  form: MasterDataForm<Row>;
}

interface MasterDataForm<Row> {
  route: RouteName;
  params(onSaved: () => void, edited?: Row): object;
}

/** The form that adds and edits, with params that its route is known to take. */
export const formAt = <Row, Name extends RouteName>(
  route: Name,
  params: (onSaved: () => void, edited?: Row) => RouteParams<Name> & object,
): MasterDataForm<Row> => ({
  route,
  params,
});
