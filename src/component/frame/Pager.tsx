/*
 * Picks how pages change: with `onPage` the user can swipe them, without it they follow `page`
 * alone. Turned pages stay mounted once seen and are merely hidden, which keeps their state.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PagerProps } from './PagerProps';
import { SwipedPages } from './SwipedPages';

/** Pages side by side, one on view. */
export function Pager({ pages, page, onPage }: PagerProps) {
  return onPage ? <SwipedPages pages={pages} page={page} onPage={onPage} /> : <TurnedPages pages={pages} page={page} />;
}

function TurnedPages({ pages, page }: PagerProps) {
  const [seen, see] = useState([page]);
  // Set while drawing, so React draws again at once with the new page: [0] becomes [0, 2] when
  // page 2 comes on view. The check ends the repetition.
  if (!seen.includes(page)) see([...seen, page]);
  return (
    <View style={styles.window}>
      {Object.entries(pages).map(
        ([place, content]) =>
          seen.includes(Number(place)) && (
            <View key={place} style={Number(place) === page ? styles.page : styles.hidden}>
              {content}
            </View>
          ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  page: { flex: 1 },
  hidden: { display: 'none' },
});
