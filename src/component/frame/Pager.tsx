import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { draggable, slideTo, useHorizontalDrag } from '@/component/list/useHorizontalDrag';

interface PagerProps {
  pages: ReactNode[];
  /** The page on view. Its owner changes it, also after a swipe. */
  page: number;
  /** The user has swiped to another page. Without it the pages can't be swiped, and each is drawn when it is first on view. */
  onPage?(page: number): void;
}

/** Pages side by side, one on view. */
export function Pager({ pages, page, onPage }: PagerProps) {
  return onPage ? <SwipedPages pages={pages} page={page} onPage={onPage} /> : <TurnedPages pages={pages} page={page} />;
}

function TurnedPages({ pages, page }: PagerProps) {
  const [seen, see] = useState([page]);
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

function SwipedPages({ pages, page, onPage }: Required<PagerProps>) {
  const [width, measure] = useState(useWindowDimensions().width);
  const [position] = useState(() => new Animated.Value(page));
  useEffect(() => slideTo(position, page), [position, page]);

  const last = pages.length - 1;
  const drag = useHorizontalDrag({
    threshold: width / 3,
    onMove(distance) {
      const to = page - distance / width;
      const inside = Math.min(Math.max(to, 0), last);
      // Beyond the first and the last page the finger pulls against a resistance.
      position.setValue(inside + (to - inside) / 4);
    },
    onRelease(direction) {
      const to = Math.min(Math.max(page - direction, 0), last);
      slideTo(position, to);
      if (to !== page) onPage(to);
    },
  });

  return (
    <View style={[styles.window, draggable]} onLayout={({ nativeEvent }) => measure(nativeEvent.layout.width)} {...drag}>
      <Animated.View style={[styles.row, { transform: [{ translateX: position.interpolate({ inputRange: [0, 1], outputRange: [0, -width] }) }] }]}>
        {Object.entries(pages).map(([place, content]) => (
          <View key={place} style={{ width }} aria-hidden={Number(place) !== page}>
            {content}
          </View>
        ))}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  row: { flex: 1, flexDirection: 'row' },
  page: { flex: 1 },
  hidden: { display: 'none' },
});
