import { memo, type ReactNode, useDeferredValue, useLayoutEffect, useRef, useState } from 'react';
import { FlatList, type FlatListProps, RefreshControl, StyleSheet, View } from 'react-native';
import { EmptyView } from '@/component/feedback/EmptyView';
import { getLoader } from '@/component/feedback/getLoader';
import { InScreenLoader } from '@/component/feedback/InScreenLoader';
import { LoaderAnimation } from '@/component/feedback/LoaderAnimation';
import { TryAgain } from '@/component/feedback/TryAgain';
import { pageColumn } from '@/component/styles/baseStyles';
import type { Searched } from '@/core/lists/ListPresenter';
import type { ListOnView } from '@/core/lists/usePagedList';
import { strings } from '@/core/localisation/strings';
import { ApplicationTheme } from '@/core/theme/ApplicationTheme';
import { ListSearchField } from './ListSearchField';
import type { SearchFieldProps } from './SearchField';
import { SteadyContent } from './SteadyContent';

type ToolkitProps<Row> = Pick<
  FlatListProps<Row>,
  | 'ListHeaderComponent'
  | 'ItemSeparatorComponent'
  | 'numColumns'
  | 'columnWrapperStyle'
  | 'contentContainerStyle'
  | 'keyboardDismissMode'
  | 'onScroll'
  | 'onEndReachedThreshold'
  | 'initialNumToRender'
  | 'maxToRenderPerBatch'
  | 'windowSize'
  | 'testID'
>;

interface RecordListProps<Row> extends ToolkitProps<Row> {
  /** To draw other rows than those loaded, hand over `{ ...list, rows }`. */
  list: Omit<ListOnView<Row>, 'ask' | 'renew' | 'reloadCovered' | 'changeRows'>;
  keyOf(row: Row): string | number;
  row(row: Row, index: number): ReactNode;
  /** Drawn above a row, such as the name of a section that begins with it. */
  heading?(row: Row, before: Row | undefined): ReactNode;
  /** There are no records at all. */
  empty?: ReactNode;
  /** A search has found none. */
  notFound?: ReactNode;
  /** What `TryAgain` says when no rows have arrived. */
  notLoadedMessage?: string;
  /** Puts the search field above the rows. In the title bar it is `searchOf={list}`. */
  searchable?: boolean | Pick<SearchFieldProps, 'placeholder' | 'autoFocus' | 'testID'>;
  /** Pulling down starts again at the first page. */
  refreshable?: boolean;
}

/** The rows of a paged list, and what stands in their place while they are loaded, when there are none, and when they couldn't be loaded. */
export function RecordList<Row>({ list, keyOf, row, heading, empty, notFound, notLoadedMessage, searchable, refreshable, ...toolkit }: RecordListProps<Row>) {
  const { waiting, failed, question, edition, next, refresh } = list;
  const rows = withoutRepeats(list.rows, keyOf);
  const [pulled, setPulled] = useState(false);
  if (pulled && !waiting) setPulled(false);
  const pull = () => {
    refresh();
    setPulled(true);
  };

  // The toolkit misses the end of a first page that is too short to be scrolled, and the list would stop there.
  // Nor does it notice an end that is within a list's own threshold from the start, until a row unfolds.
  // The two heights arrive in either order.
  const heights = useRef({ room: 0, rows: Number.POSITIVE_INFINITY });
  const fillRoom = (measured: { room: number } | { rows: number }) => {
    heights.current = { ...heights.current, ...measured };
    const reach = heights.current.room * (1 + (toolkit.onEndReachedThreshold ?? 0));
    if (rows.length && heights.current.rows <= reach && !failed) next();
  };

  // What a screen hides of a page must not pass for the end of the list.
  const lacksRows = !rows.length && !waiting && !failed;
  useLayoutEffect(() => {
    if (lacksRows) next();
  }, [lacksRows, next]);

  // When a page is asked for or arrives, only its own rows are drawn at once; the others are looked through between the frames.
  const progress = `${rows.length} ${waiting === 'more'}`;
  const paging = useDeferredValue(progress) !== progress;

  const nothing = () => {
    if (waiting && waiting !== 'refresh') return <InScreenLoader />;
    if (failed) return <TryAgain message={notLoadedMessage ?? strings('not_loaded')} onPress={failed === 'more' ? next : refresh} />;
    return ((question as Searched).search ? notFound : empty) ?? <EmptyView message={strings('no_records_found')} />;
  };

  return (
    <>
      {searchable && <ListSearchField list={list} aboveRows {...(searchable !== true && searchable)} />}
      <View style={styles.area}>
        <FlatList
          {...toolkit}
          // The rows of another question start at the top.
          key={Math.max(edition, 1)}
          data={rows}
          keyExtractor={(item) => String(keyOf(item))}
          renderItem={({ item, index }) => <Cell item={item} before={rows[index - 1]} index={index} row={row} heading={heading} paging={paging} />}
          ListEmptyComponent={<View style={styles.area}>{nothing()}</View>}
          ListFooterComponent={rows.length ? <Footer waiting={waiting === 'more'} retry={failed === 'more' ? next : undefined} /> : null}
          // A grid of pictures uses the width.
          contentContainerStyle={[(toolkit.numColumns ?? 1) === 1 && pageColumn, rows.length ? toolkit.contentContainerStyle : styles.empty]}
          refreshControl={refreshable ? <RefreshControl refreshing={pulled} onRefresh={pull} colors={[ApplicationTheme.secondary]} /> : undefined}
          onLayout={({ nativeEvent }) => fillRoom({ room: nativeEvent.layout.height })}
          onContentSizeChange={(_width, height) => fillRoom({ rows: rows.length && height ? height : Number.POSITIVE_INFINITY })}
          // The offer to try again changes the list's length, which the toolkit takes for its end being reached anew.
          onEndReached={failed ? undefined : next}
          onEndReachedThreshold={toolkit.onEndReachedThreshold ?? 0.5}
          initialNumToRender={toolkit.initialNumToRender ?? 20}
          // Three windows of rows above and below, in place of ten.
          windowSize={toolkit.windowSize ?? 7}
          keyboardShouldPersistTaps="handled"
        />
        {waiting === 'question' && rows.length > 0 && getLoader()}
      </View>
    </>
  );
}

interface CellProps<Row> extends Pick<RecordListProps<Row>, 'row' | 'heading'> {
  item: Row;
  before: Row | undefined;
  index: number;
  paging: boolean;
}

function CellContent<Row>({ item, before, index, row, heading }: CellProps<Row>) {
  const [content] = useState(() => new SteadyContent());
  const { drawn, handlers } = content.of(
    <>
      {heading?.(item, before)}
      {row(item, index)}
    </>,
  );
  useLayoutEffect(() => content.answerWith(handlers));
  return drawn;
}

/** A browser's list would ask for all its rows again at each step of scrolling. */
const Cell = memo(
  CellContent,
  (drawn, now) =>
    drawn.item === now.item &&
    drawn.before === now.before &&
    drawn.index === now.index &&
    (now.paging || (drawn.row === now.row && drawn.heading === now.heading)),
) as typeof CellContent;

function Footer({ waiting, retry }: { waiting: boolean; retry?: () => void }) {
  if (retry) return <TryAgain message={strings('more_not_loaded')} onPress={retry} />;
  // Its room is kept: a list whose length changed would take its end to be reached anew.
  return <View style={styles.footer}>{waiting && <LoaderAnimation size={28} />}</View>;
}

/** A record that was added meanwhile pushes the last row of one page onto the next. */
function withoutRepeats<Row>(rows: Row[], keyOf: (row: Row) => string | number) {
  const seen = new Set<string | number>();
  const single = rows.filter((row) => !seen.has(keyOf(row)) && seen.add(keyOf(row)));
  return single.length === rows.length ? rows : single;
}

const styles = StyleSheet.create({
  area: { flex: 1, alignSelf: 'stretch' },
  empty: { flexGrow: 1 },
  footer: { height: 72, justifyContent: 'center' },
});
