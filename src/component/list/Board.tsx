import type { ReactNode } from 'react';
import { loadedWhenOpened } from '@/core/navigation/loadedWhenOpened';

export interface BoardProps<Row> {
  columns: { id: string; header: ReactNode; rows: Row[]; testID?: string }[];
  keyOf(row: Row): string | number;
  testIDOf(row: Row): string;
  card(row: Row): ReactNode;
  canDrag(row: Row): boolean;
  onPress(row: Row): void;
  /** A card has left its column, and was put down in this one. Its owner moves it there. */
  onDrop(row: Row, columnId: string): void;
}

/** Columns side by side, whose cards are picked up with a long press and dragged from one to another. */
export const Board = loadedWhenOpened(async () => ({ Body: (await import('@/component/dragged/dragged')).BoardBody })) as <Row>(
  props: BoardProps<Row>,
) => ReactNode;
