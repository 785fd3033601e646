import type { ReactElement, ReactNode } from 'react';
import { loadedWhenOpened } from '@/core/navigation/loadedWhenOpened';

export interface Release {
  /** How far the finger has moved since it touched down, in pixels; upwards is negative. */
  distance: number;
  /** In pixels a second; upwards is negative. */
  speed: number;
}

export interface DraggedSheetProps<Row> {
  /** The heights at which it rests, the lowest first: pixels, or parts of the parent's height. */
  snapPoints: (number | `${number}%`)[];
  /** The snap point at which it stands, by its place among them. When its owner changes this, the sheet moves there. */
  stop: number;
  /** It has come to rest at this snap point. */
  onStop(stop: number): void;
  /** Answers the snap point to go to when the finger lifts. Without it, the nearest in the direction of the throw. */
  release?(drag: Release): number;
  /** How long a movement takes, in milliseconds. */
  duration?: number;
  /** Stands below the handle and doesn't scroll. */
  header?: ReactNode;
  /** A list, which scrolls when the sheet stands at its highest. */
  list?: { rows: readonly Row[]; keyOf(row: Row, index: number): string | number; row(row: Row, index: number): ReactElement };
  /** Scrolls in place of a list. */
  children?: ReactNode;
  /** Of the handle with the header; what scrolls has it with "Content" added. */
  testID?: string;
}

/** A card that lies over the lower part of its parent and is dragged between heights. What it leaves free can still be touched. */
export const DraggedSheet = loadedWhenOpened(async () => ({ Body: (await import('@/component/dragged/dragged')).SheetBody })) as <Row>(
  props: DraggedSheetProps<Row>,
) => ReactNode;
