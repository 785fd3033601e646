/*
 * Lays the pages in one row and shifts it by `position`, which counts in pages and not in points.
 * A drag sets it directly, a release slides it to the page chosen, and a change of `page` by the
 * owner slides it through the effect.
 */
import { type ReactNode, useDeferredValue, useEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { draggable, slideTo, useHorizontalDrag } from '@/component/list/useHorizontalDrag';
import { type PagerProps, pageKey } from './PagerProps';

/** Browsers have no pager of their own. */
export function SwipedPages({ pages, page, onPage }: Required<PagerProps>) {
  // The window's width serves for the first drawing, until the layout tells the pager's own.
  const [width, measure] = useState(useWindowDimensions().width);
  const [position] = useState(() => new Animated.Value(page));
  useEffect(() => slideTo(position, page), [position, page]);

  const last = pages.length - 1;
  const drag = useHorizontalDrag({
    threshold: width / 3,
    onMove(distance) {
      // On page 0 with a width of 300, a drag of 150 to the right gives -0.5; `inside` is 0, and
      // the row stands at -0.125.
      const to = page - distance / width;
      const inside = Math.min(Math.max(to, 0), last);
      // Beyond the first and the last page the finger pulls against a resistance.
      position.setValue(inside + (to - inside) / 4);
    },
    onRelease(direction) {
      // On page 0 a direction of 1 would lead to -1 and is held at 0: the row slides back and the
      // owner hears nothing.
      const to = Math.min(Math.max(page - direction, 0), last);
      slideTo(position, to);
      if (to !== page) onPage(to);
    },
  });

  return (
    <View style={[styles.window, draggable]} onLayout={({ nativeEvent }) => measure(nativeEvent.layout.width)} {...drag}>
      <Animated.View style={[styles.row, { transform: [{ translateX: position.interpolate({ inputRange: [0, 1], outputRange: [0, -width] }) }] }]}>
        {Object.entries(pages).map(([place, content]) => (
          <View key={pageKey(content, place)} style={{ width }} aria-hidden={Number(place) !== page}>
            <Page content={content} isOnView={Number(place) === page} />
          </View>
        ))}
      </Animated.View>
    </View>
  );
}

/** What changes on a page out of sight is drawn between the frames of the one on view. */
function Page({ content, isOnView }: { content: ReactNode; isOnView: boolean }) {
  const later = useDeferredValue(content);
  return isOnView ? content : later;
}

const styles = StyleSheet.create({
  window: { flex: 1, overflow: 'hidden' },
  row: { flex: 1, flexDirection: 'row' },
});
