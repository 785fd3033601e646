/*
 * Draws the columns of a board side by side and lets a card be carried from one to another after a
 * long press. One `Drag` object per board holds the state of the gesture: the pan of a card feeds
 * it start, move and end, and the moving copy subscribes to its store. The distance goes into an
 * animated value, and the store is written during a move only when the column under the card
 * changes. No row is moved here: a drop only calls `onDrop`, and the lists go on showing the rows
 * in the props.
 */
import { useState } from 'react';
import { Animated, FlatList, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import { Store, useStore } from '@/core/screen/Store';
import { useLatest } from '@/core/screen/useLatest';
import { colors, dimension } from '@/core/theme/ThemeConstants';
import { Touchable } from '../button/Touchable';
import type { BoardProps } from '../list/Board';
import { useNoPressAfterDrag } from './useNoPressAfterDrag';

/**
 * Shared by the pan and the `Touchable`, so that the card is lifted at the moment when the press
 * stops counting as a tap.
 */
const longPress = 300;
const gap = 4;

/** The card in hand. The columns are equally wide and all in view, so the distance dragged tells the column. */
class Drag<Row> {
  /**
   * `row` is set only while a card is held. `from` and `over` keep their last values after the
   * drop, so ask `row` whether a drag is going on.
   */
  readonly held = new Store<{ row?: Row; from: number; over: number; top: number }>({ from: 0, over: 0, top: 0 });
  readonly offset = new Animated.ValueXY();
  /**
   * The width starts at 1, not 0, because `move` divides by it.
   */
  private board = { top: 0, width: 1 };
  /**
   * Stays true once the card has been over another column. A card carried away and back is thus
   * dropped on its own column, while one that never left calls nothing.
   */
  private hasLeft = false;

  constructor(private readonly props: () => BoardProps<Row>) {}

  place(top: number, width: number) {
    this.board = { top, width };
  }

  /** `top` is the card's, in the window. */
  start(row: Row, from: number, top: number) {
    this.hasLeft = false;
    this.offset.setValue({ x: 0, y: 0 });
    this.held.set({ row, from, over: from, top: top - this.board.top });
  }

  move(x: number, y: number) {
    const { from, over: before } = this.held.get();
    const count = this.props().columns.length;
    // With three columns on a board 360 wide, a card from column 0 dragged by 130 gives 1.08, so
    // column 1. The change comes after half a column, here 60. Beyond the outer columns the result
    // is held at 0 or `count - 1`.
    const over = Math.min(Math.max(from + Math.round((x * count) / this.board.width), 0), count - 1);
    this.offset.setValue({ x, y });
    this.hasLeft ||= over !== from;
    if (over !== before) this.held.set({ over });
  }

  end(dropped: boolean) {
    const { row, over } = this.held.get();
    const { columns, onDrop } = this.props();
    const column = columns[over];
    // Clearing the row takes the copy away, after a cancelled drag too.
    this.held.set({ row: undefined });
    if (dropped && this.hasLeft && row && column) onDrop(row, column.id);
  }
}

export function BoardBody<Row>(props: BoardProps<Row>) {
  const { columns, keyOf, card, canDrag, onPress, testIDOf } = props;
  const latest = useLatest(props);
  // The `Drag` outlives the render that creates it, so it gets a function to ask for the props and
  // not the props themselves.
  const [drag] = useState(() => new Drag(latest));
  const area = useNoPressAfterDrag();

  // Measured in the window, because `onLayout` gives a place relative to the parent, and the
  // card's top comes from the window as well.
  return (
    <View ref={area} collapsable={false} style={styles.board} onLayout={() => area.current?.measureInWindow((_x, top, width) => drag.place(top, width))}>
      <GestureHandlerRootView style={styles.columns}>
        {columns.map(({ id, header, rows, testID }, column) => (
          <View key={id} style={styles.column} testID={testID}>
            {header}
            <FlatList
              data={rows}
              keyExtractor={(row) => String(keyOf(row))}
              renderItem={({ item }) => (
                <Card row={item} column={column} drag={drag} draggable={canDrag(item)} card={card} onPress={onPress} testID={testIDOf(item)} />
              )}
              initialNumToRender={3}
              maxToRenderPerBatch={2}
              windowSize={3}
              showsVerticalScrollIndicator={false}
            />
          </View>
        ))}
      </GestureHandlerRootView>
      <MovingCopy drag={drag} card={card} count={columns.length} />
    </View>
  );
}

interface CardProps<Row> extends Pick<BoardProps<Row>, 'card' | 'onPress'> {
  row: Row;
  column: number;
  drag: Drag<Row>;
  draggable: boolean;
  testID: string;
}

function Card<Row>({ row, column, drag, draggable, card, onPress, testID }: CardProps<Row>) {
  const [lifted, setLifted] = useState(false);
  const pan = Gesture.Pan()
    .runOnJS(true)
    .enabled(draggable)
    .activateAfterLongPress(longPress)
    .onStart(({ absoluteY, y }) => {
      setLifted(true);
      // A finger at 300 in the window and 20 below the card's top gives 280. On a board that
      // begins at 100, the copy then starts at 180.
      drag.start(row, column, absoluteY - y);
    })
    .onUpdate(({ translationX, translationY }) => drag.move(translationX, translationY))
    .onEnd((_event, dropped) => {
      setLifted(false);
      drag.end(dropped);
    });

  return (
    <GestureDetector gesture={pan} touchAction="pan-y">
      <View collapsable={false} style={[styles.card, lifted && styles.lifted]}>
        {/* A card that was held and put down again has not been tapped. */}
        <Touchable onPress={() => onPress(row)} onLongPress={draggable ? () => {} : undefined} delayLongPress={longPress} testID={testID}>
          {card(row)}
        </Touchable>
      </View>
    </GestureDetector>
  );
}

/** Above the columns, whose lists would cut the card off. */
function MovingCopy<Row>({ drag, card, count }: { drag: Drag<Row>; card: BoardProps<Row>['card']; count: number }) {
  // The copy stays anchored to the column it came from, and the transform carries it. Only the
  // coloured target jumps to `over`.
  const { row, from, over, top } = useStore(drag.held);
  if (!row) return null;
  const place = (column: number) => ({ left: `${(column * 100) / count}%`, width: `${100 / count}%` }) as const;
  return (
    <View style={StyleSheet.absoluteFill} pointerEvents="none">
      <View style={[styles.target, place(over)]} />
      <Animated.View style={[styles.copy, place(from), { top, transform: drag.offset.getTranslateTransform() }]}>{card(row)}</Animated.View>
    </View>
  );
}

/**
 * A lifted card turns invisible but keeps its room, so the list doesn't close up under the finger.
 * The copy's padding equals the column's margin plus the card's, 4 + 4, which makes it as wide as
 * the card.
 */
const styles = StyleSheet.create({
  board: { flex: 1, backgroundColor: '#E0E8EF' },
  columns: { flex: 1, flexDirection: 'row', paddingVertical: gap },
  column: { flex: 1, margin: gap, overflow: 'hidden', borderRadius: dimension.border.normal, backgroundColor: '#F8FAFB' },
  card: { marginHorizontal: gap, marginTop: 2 * gap },
  lifted: { opacity: 0 },
  target: { position: 'absolute', top: 0, bottom: 0, backgroundColor: `${colors.shopblue}18` },
  copy: { position: 'absolute', paddingHorizontal: 2 * gap },
});
