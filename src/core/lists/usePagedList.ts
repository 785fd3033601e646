import { useLayoutEffect } from 'react';
import type { Work } from '@/core/screen/Presenter';
import { useStore } from '@/core/screen/Store';
import { type PresenterSource, usePresenter } from '@/core/screen/usePresenter';
import type { ListPresenter, ListState, Searched } from './ListPresenter';

type Commands = 'ask' | 'search' | 'next' | 'reload' | 'reloadCovered' | 'refresh' | 'renew' | 'changeRows' | 'typed';

/** A paged list as its screen has it. */
export type ListOnView<Row, Question extends object = object, Answer = unknown> = ListState<Row, Question, Answer> &
  Pick<ListPresenter<Row, Question, Answer>, Commands>;

interface AnyList {
  list: { get(): { rows: unknown[]; question: object; answer?: unknown } };
}
type StateOf<Made extends AnyList> = ReturnType<Made['list']['get']>;
type ListOf<Made extends AnyList> = ListOnView<StateOf<Made>['rows'][number], StateOf<Made>['question'], NonNullable<StateOf<Made>['answer']>>;

/** A list that loads its first page at once. `work` tells of what else its presenter loads and sends, which answers through `view`. */
export function usePagedList<View extends object, Made extends AnyList>(
  source: PresenterSource<View, Made>,
  question: NoInfer<StateOf<Made>['question']>,
  ...[view]: object extends View ? [view?: NoInfer<View>] : [view: NoInfer<View>]
): ListOf<Made> & { presenter: Made; work: Work; isEmpty: boolean } {
  const [presenter, work] = usePresenter(
    { create: (own: View) => (('create' in source ? source.create(own) : new source(own)) as unknown as ListPresenter<unknown, object>).prepare(question) },
    view ?? ({} as View),
  );
  const list = useListOnView(presenter);
  useLayoutEffect(() => presenter.ask(), [presenter]);
  return { ...list, presenter, work, isEmpty: isEmpty(list) } as never;
}

/** For a screen with several lists, whose own presenter keeps them and says when each is asked. */
export function useListOnView<Row, Question extends object, Answer>(presenter: ListPresenter<Row, Question, Answer>): ListOnView<Row, Question, Answer> {
  const { ask, search, next, reload, reloadCovered, refresh, renew, changeRows, typed } = presenter;
  return { ...useStore(presenter.list), ask, search, next, reload, reloadCovered, refresh, renew, changeRows, typed };
}

/** There are no records at all: `RecordList` shows its `empty`. */
function isEmpty({ rows, question, waiting, failed }: ListState<unknown, Searched, unknown>) {
  return !rows.length && !question.search && !failed && (!waiting || waiting === 'refresh');
}
