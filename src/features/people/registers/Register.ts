import type { ReactNode } from 'react';
import type { ListOnView } from '@/core/lists/usePagedList';
import type { TextKey } from '@/core/localisation/strings';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import type { Result } from '@/core/network/result';
import type { OnError } from '@/core/screen/Presenter';

/** A route with its params. */
export type Destination = { [Name in RouteName]: [Name, RouteParams<Name>] }[RouteName];

export interface RegisterPage<Row> {
  rows: Row[];
  last: boolean;
}

export const registerPageSize = 10;

/** What tells one of the administrator's lists from the others. */
export interface Register<Row, Question extends object = object> {
  /** The list's test id, and the start of its rows'. */
  name: string;
  title: TextKey;
  /** What is asked first, such as the order. */
  question: Question;
  /** Pages count from 1. */
  getPage(question: Question & { page: number }): Promise<Result<RegisterPage<Row>>>;
  /** How a failed load shows, in place of `handleError`. */
  onError?: OnError;
  keyOf(row: Row): string | number;
  /** What stands side by side in a row. */
  row(row: Row): ReactNode;
  /** Stands between the title bar and the rows. */
  header?(list: ListOnView<Row, Question>): ReactNode;
  empty(): ReactNode;
  /** Where "add" leads. */
  add(list: ListOnView<Row, Question>): Destination;
  /** Where a row leads. Its `list` reloads for a change to this row. */
  open?(row: Row, list: ListOnView<Row, Question>): Destination;
  deletion?: {
    isOffered(row: Row): boolean;
    question: TextKey;
    request(row: Row): Promise<Result<unknown>>;
  };
}

/** A service's answer as a register's page. */
export async function pageOf<Answer, Row>(request: Promise<Result<Answer>>, read: (answer: Answer) => RegisterPage<Row>): Promise<Result<RegisterPage<Row>>> {
  const result = await request;
  return result.success ? { ...result, data: read(result.data) } : result;
}
