/*
 * Keeps the current page for a Pager and the dots below it. Pager is given the page and reports a
 * turn through `onPage`, which also moves the highlighted dot.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Pager } from '@/component/frame/Pager';

interface CarouselProps {
  pages: ReactNode[];
  height: number;
  dotColor: string;
  currentDotColor: string;
}

/** Pages to swipe through, with a dot for each. */
export function Carousel({ pages, height, dotColor, currentDotColor }: CarouselProps) {
  const [page, turn] = useState(0);
  // `Object.keys` yields the indexes as strings, "0", "1" and so on, hence the conversion before
  // comparing with `page`.
  return (
    <>
      <View style={{ height }}>
        <Pager pages={pages} page={page} onPage={turn} />
      </View>
      <View style={styles.dots}>
        {Object.keys(pages).map((place) => (
          <View key={place} style={[styles.dot, { backgroundColor: Number(place) === page ? currentDotColor : dotColor }]} />
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  dots: { flexDirection: 'row', justifyContent: 'center', paddingVertical: 8 },
  dot: { width: 6, height: 6, margin: 2, borderRadius: 3 },
});
