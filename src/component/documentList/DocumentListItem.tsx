import type { ComponentProps } from 'react';
import { RecordList } from '@/component/list/RecordList';
import { Store } from '@/core/screen/Store';
import { DocumentItem } from './DocumentItem';
import { type DocumentRow, type DocumentRowOptions, keyOfDocumentRow } from './DocumentRow';
import { getEmptyDocumentListView } from './getEmptyDocumentListView';

type Listed<Row> = ComponentProps<typeof RecordList<Row>>;

interface DocumentListItemProps<Row> extends DocumentRowOptions<Row>, Pick<Listed<Row>, 'empty' | 'refreshable'> {
  /** The rows. One that stays the same object isn't drawn again, so make them in the presenter's `read`. */
  documents: Row[];
  /** What `usePagedList` answers: brings the paging, the loaders and `TryAgain`. */
  list?: Omit<Listed<Row>['list'], 'rows'>;
  /** For rows that come from no such list. */
  onLoadMore?(): void;
}

const atRest = { question: {}, edition: 0, typed: new Store({ text: '' }), search() {}, next() {}, reload() {}, refresh() {} };

/** The rows of documents, expenses, deposits or notes. */
export function DocumentListItem<Row extends DocumentRow>({
  documents,
  list,
  onLoadMore,
  empty,
  refreshable,
  clickListener,
  cashType,
  type,
}: DocumentListItemProps<Row>) {
  const paging = list ?? atRest;
  return (
    <RecordList
      list={{ ...paging, rows: documents, next: onLoadMore ?? paging.next }}
      keyOf={keyOfDocumentRow}
      row={(document) => <DocumentItem document={document} clickListener={clickListener} cashType={cashType} type={type} />}
      empty={empty ?? getEmptyDocumentListView()}
      notFound={getEmptyDocumentListView()}
      refreshable={refreshable}
      initialNumToRender={12}
      testID="documentList"
    />
  );
}
