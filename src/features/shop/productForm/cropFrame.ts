import type { PictureSize, Rectangle } from '@/platform/pictureSizes';

/** What the finger holds: one edge of each direction, or with both the whole frame. */
export interface Grip {
  across: 'start' | 'end' | 'both';
  down: 'start' | 'end' | 'both';
}

const within = (value: number, least: number, most: number) => Math.round(Math.min(Math.max(value, least), most));

function moved(from: number, length: number, edge: Grip['across'], by: number, room: number) {
  const least = Math.max(Math.ceil(room / 8), 1);
  if (edge === 'both') return [within(from + by, 0, room - length), length] as const;
  if (edge === 'end') return [from, within(length + by, least, room - from)] as const;
  const start = within(from + by, 0, from + length - least);
  return [start, from + length - start] as const;
}

/** The frame after a drag, in the picture's pixels. It stays inside the picture and never collapses. */
export function dragFrame(frame: Rectangle, { across, down }: Grip, right: number, lower: number, picture: PictureSize): Rectangle {
  const [x, width] = moved(frame.x, frame.width, across, right, picture.width);
  const [y, height] = moved(frame.y, frame.height, down, lower, picture.height);
  return { x, y, width, height };
}
