/*
 * Keeps the native pager and its owner's `page` in step: the effect sends the pager to a new
 * `page`, and `selected` reports swipes through `onPage`. Both compare with `shown`, the last
 * position known to either side, so that no change is echoed.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import PagerView from 'react-native-pager-view';
import { type PagerProps, pageKey } from './PagerProps';

/** The system's own pager. */
export function SwipedPages({ pages, page, onPage }: Required<PagerProps>) {
  const pager = useRef<PagerView>(null);
  const [first] = useState(page);
  const shown = useRef(page);
  useEffect(() => {
    if (shown.current === page) return;
    // Noted before the pager moves, so that `selected` takes its report of this page as known.
    shown.current = page;
    pager.current?.setPage(page);
  }, [page]);

  function selected(position: number) {
    // The pager also tells of its first page, and of those that it was sent to.
    if (position === shown.current) return;
    // When the owner answers with this same `page`, the effect finds nothing left to do.
    shown.current = position;
    onPage(position);
  }

  return (
    <PagerView ref={pager} style={styles.pager} initialPage={first} onPageSelected={({ nativeEvent }) => selected(nativeEvent.position)}>
      {Object.entries(pages).map(([place, content]) => (
        <View key={pageKey(content, place)} collapsable={false} aria-hidden={Number(place) !== page}>
          {content}
        </View>
      ))}
    </PagerView>
  );
}

const styles = StyleSheet.create({
  pager: { flex: 1 },
});
