import type { PictureSize, Pixels, Rectangle } from './pictureSizes';

export interface Point {
  x: number;
  y: number;
}

/** Clockwise from the top left. */
export type Corners = [Point, Point, Point, Point];

/** Where a card or page lies, in the pixels of a picture of this size. */
export interface Outline extends PictureSize {
  corners: Corners;
}

/** A pixel's grey is multiplied by `contrast`, and `brightness` is added, before it is looked at. */
export interface Exposure {
  brightness?: number;
  contrast?: number;
}

/** The longest side of the pictures that are searched: enough for four corners, and quick to go through. */
export const searchedSide = 160;

/** By how much, of 255, paper must be brighter than its ground. */
const leastContrast = 30;
/** How much of the picture a card takes: less is a reflection, more is the table itself. */
const share = { least: 0.06, most: 0.92 };
/** The patch against the area between its corners. Print leaves holes in it; a round patch bulges out. */
const filling = { least: 0.65, most: 1.2 };
/** What is cut out beyond the corners, of the longer side. */
const margin = 0.04;

/** The largest bright patch, if it has four corners. */
export function findOutline({ width, height, data }: Pixels, { brightness = 0, contrast = 1 }: Exposure = {}): Outline | undefined {
  const greys = new Uint8ClampedArray(width * height).map((_, at) => {
    const [red = 0, green = 0, blue = 0] = [data[at * 4], data[at * 4 + 1], data[at * 4 + 2]];
    return (0.3 * red + 0.59 * green + 0.11 * blue) * contrast + brightness;
  });
  const threshold = thresholdOf(greys);
  if (threshold === undefined) return;

  const bright = greys.map((grey) => Number(grey > threshold));
  const patch = largestPatch(bright, width).map((at) => ({ x: (at % width) + 0.5, y: Math.floor(at / width) + 0.5 }));
  const corners = cornersOf(patch);
  const area = areaOf(corners);
  const isCard = isWithin(area / greys.length, share) && isWithin(patch.length / area, filling);
  return isCard ? { corners, width, height } : undefined;
}

const isWithin = (value: number, { least, most }: typeof share) => value >= least && value <= most;

/** Otsu's method: the grey that parts dark from bright best. None where the two are too much alike. */
function thresholdOf(greys: Uint8ClampedArray) {
  const counts = new Array<number>(256).fill(0);
  let sum = 0;
  for (const grey of greys) {
    counts[grey] = (counts[grey] ?? 0) + 1;
    sum += grey;
  }
  const dark = { count: 0, sum: 0 };
  let best = { grey: 0, spread: 0, gap: 0 };
  for (const [grey, count] of counts.entries()) {
    dark.count += count;
    dark.sum += grey * count;
    const others = greys.length - dark.count;
    if (!dark.count || !others) continue;
    const gap = (sum - dark.sum) / others - dark.sum / dark.count;
    const spread = dark.count * others * gap ** 2;
    if (spread > best.spread) best = { grey, spread, gap };
  }
  return best.gap >= leastContrast ? best.grey : undefined;
}

/** The places of the most set pixels that hang together. Clears each pixel that it has been to. */
function largestPatch(set: Uint8ClampedArray, width: number) {
  let largest: number[] = [];
  for (let start = 0; start < set.length; start++) {
    if (!set[start]) continue;
    const patch: number[] = [];
    const take = (at: number) => {
      if (!set[at]) return;
      set[at] = 0;
      patch.push(at);
    };
    take(start);
    for (const at of patch) {
      if (at % width > 0) take(at - 1);
      if (at % width < width - 1) take(at + 1);
      take(at - width);
      take(at + width);
    }
    if (patch.length > largest.length) largest = patch;
  }
  return largest;
}

/** The points that lie furthest towards each corner of the picture. */
function cornersOf(points: Point[]): Corners {
  const towards = (right: number, down: number) => points.reduce((best, point) => ((point.x - best.x) * right + (point.y - best.y) * down > 0 ? point : best));
  return [towards(-1, -1), towards(1, -1), towards(1, 1), towards(-1, 1)];
}

const areaOf = ([a, b, c, d]: Corners) => Math.abs((c.x - a.x) * (d.y - b.y) - (d.x - b.x) * (c.y - a.y)) / 2;

/** The corners on something of another size that the picture covers: the camera's view, or the photo itself at full size. */
export function cornersOn({ corners, width, height }: Outline, cover: PictureSize) {
  const scale = Math.max(cover.width / width, cover.height / height);
  return corners.map(({ x, y }) => ({ x: (x - width / 2) * scale + cover.width / 2, y: (y - height / 2) * scale + cover.height / 2 })) as Corners;
}

/** What a view shows of a picture that covers it. */
export function visiblePart({ width, height }: PictureSize, view: PictureSize): Rectangle {
  const scale = Math.min(width / view.width, height / view.height);
  const part = { width: Math.floor(view.width * scale), height: Math.floor(view.height * scale) };
  return { x: Math.floor((width - part.width) / 2), y: Math.floor((height - part.height) / 2), ...part };
}

/** By how many degrees to turn a picture clockwise so that the card lies level, and the card's part of the turned picture, which has grown to hold all of it. */
export function cutOf(outline: Outline, picture: PictureSize): { degrees: number; part: Rectangle } {
  const corners = cornersOn(outline, picture);
  const [a, b, c, d] = corners;
  const angle = -Math.atan2(b.y - a.y + c.y - d.y, b.x - a.x + c.x - d.x);
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  const width = picture.width * Math.abs(cos) + picture.height * Math.abs(sin);
  const height = picture.width * Math.abs(sin) + picture.height * Math.abs(cos);

  const centred = corners.map(({ x, y }) => ({ x: x - picture.width / 2, y: y - picture.height / 2 }));
  const xs = centred.map(({ x, y }) => x * cos - y * sin + width / 2);
  const ys = centred.map(({ x, y }) => x * sin + y * cos + height / 2);
  const room = margin * Math.max(Math.max(...xs) - Math.min(...xs), Math.max(...ys) - Math.min(...ys));
  const from = (values: number[]) => Math.max(0, Math.round(Math.min(...values) - room));
  const to = (values: number[], end: number) => Math.min(Math.floor(end), Math.round(Math.max(...values) + room));
  return { degrees: (angle * 180) / Math.PI, part: { x: from(xs), y: from(ys), width: to(xs, width) - from(xs), height: to(ys, height) - from(ys) } };
}
