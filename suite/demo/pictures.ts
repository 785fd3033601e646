/*
 * Paints square PNG pictures out of simple shapes, without an image library. A shape is a test of
 * whether a point lies inside it, in coordinates from 0 to 1 with y growing downwards, and a layer
 * pairs a shape with its colour. Layers are listed from the back to the front. pictureOf holds on
 * to them until the bytes are wanted; then pngOf asks colourAt for each pixel and wraps the result
 * in PNG chunks.
 */
import { crc32, deflateSync } from 'node:zlib';

export type Colour = [red: number, green: number, blue: number];
type Shape = (x: number, y: number) => boolean;
export type Layer = [shape: Shape, colour: Colour];

const size = 192;
/**
 * The middles of the three thirds of a pixel. Used both across and down they give nine points,
 * which smooths the edges.
 */
const samples = [1 / 6, 1 / 2, 5 / 6];

export const all: Shape = () => true;
export const disc =
  (left: number, top: number, radius: number): Shape =>
  (x, y) =>
    Math.hypot(x - left, y - top) <= radius;
/**
 * The width is shared equally by both sides of the radius: radius 0.1 and width 0.05 cover
 * distances from 0.075 to 0.125.
 */
export const ring =
  (left: number, top: number, radius: number, width: number): Shape =>
  (x, y) =>
    Math.abs(Math.hypot(x - left, y - top) - radius) <= width / 2;
export const box =
  (left: number, top: number, right: number, bottom: number): Shape =>
  (x, y) =>
    x >= left && x <= right && y >= top && y <= bottom;
export const both =
  (one: Shape, other: Shape): Shape =>
  (x, y) =>
    one(x, y) && other(x, y);

/** A line through all the points. */
export function line(width: number, ...points: [number, number][]): Shape {
  // Pairs each point with the one before it, so three points make two parts. A single point makes
  // none and covers nothing.
  const parts = points.slice(1).map((to, index) => ({ from: points[index] ?? to, to }));
  return (x, y) =>
    parts.some(({ from, to }) => {
      const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
      // How far along the part the nearest point lies, held between 0 and 1 so that the ends come
      // out round. Neighbouring points must differ, or this is 0 / 0 and the part covers nothing.
      const along = Math.max(0, Math.min(1, ((x - from[0]) * dx + (y - from[1]) * dy) / (dx * dx + dy * dy)));
      return Math.hypot(x - from[0] - along * dx, y - from[1] - along * dy) <= width / 2;
    });
}

export const cream: Colour = [255, 244, 226];
export const white: Colour = [255, 255, 255];

const logos = {
  cup: [
    [all, [122, 62, 29]],
    [ring(0.7, 0.57, 0.1, 0.05), cream],
    [both(disc(0.45, 0.5, 0.26), box(0, 0.5, 1, 1)), cream],
    [box(0.24, 0.8, 0.66, 0.84), cream],
    [line(0.035, [0.37, 0.42], [0.34, 0.34], [0.39, 0.27], [0.36, 0.19]), cream],
    [line(0.035, [0.52, 0.42], [0.49, 0.34], [0.54, 0.27], [0.51, 0.19]), cream],
  ],
  bicycle: [
    [all, [14, 77, 100]],
    [ring(0.28, 0.6, 0.15, 0.04), white],
    [ring(0.72, 0.6, 0.15, 0.04), white],
    [line(0.035, [0.28, 0.6], [0.4, 0.4], [0.63, 0.4], [0.48, 0.6], [0.28, 0.6]), [255, 183, 77]],
    [line(0.035, [0.48, 0.6], [0.38, 0.35]), [255, 183, 77]],
    [line(0.035, [0.72, 0.6], [0.61, 0.32], [0.69, 0.3]), [255, 183, 77]],
    [line(0.04, [0.33, 0.34], [0.43, 0.34]), white],
  ],
  leaf: [
    [all, [47, 107, 58]],
    [both(disc(0.38, 0.62, 0.38), disc(0.68, 0.32, 0.38)), [214, 236, 178]],
    [line(0.025, [0.24, 0.78], [0.64, 0.36]), [47, 107, 58]],
    [line(0.025, [0.2, 0.82], [0.33, 0.69]), [214, 236, 178]],
  ],
  ledger: [
    [all, [59, 53, 97]],
    [box(0.24, 0.52, 0.36, 0.76), [197, 186, 245]],
    [box(0.44, 0.38, 0.56, 0.76), [197, 186, 245]],
    [box(0.64, 0.24, 0.76, 0.76), white],
  ],
} satisfies Record<string, Layer[]>;

export type Logo = keyof typeof logos;

export function logo(name: Logo) {
  return pictureOf(`${name}.png`, logos[name]);
}

export interface Look {
  background: Colour;
  clothes: Colour;
  hair: Colour;
  skin: Colour;
  longHair?: boolean;
}

/** A head and shoulders. */
export function portrait(name: string, { background, clothes, hair, skin, longHair }: Look) {
  // Long hair stands before the clothes and skin in the list, so it shows only where they leave it
  // uncovered.
  const falling: Layer = [both(box(0.28, 0.4, 0.72, 0.66), disc(0.5, 0.5, 0.26)), hair];
  return pictureOf(`${name}.png`, [
    [all, background],
    [disc(0.5, 0.4, longHair ? 0.22 : 0.19), hair],
    ...(longHair ? [falling] : []),
    [disc(0.5, 1.02, 0.36), clothes],
    [box(0.44, 0.55, 0.56, 0.7), skin],
    [disc(0.5, 0.44, 0.16), skin],
    [both(disc(0.5, 0.3, 0.17), box(0.3, 0, 0.7, 0.33)), hair],
  ]);
}

/** Painted when somebody first looks at it. */
export function pictureOf(name: string, layers: Layer[]) {
  let painted: Uint8Array<ArrayBuffer> | undefined;
  return {
    name,
    type: 'image/png',
    get bytes() {
      // Later reads get the same array, so a caller that changes it changes the picture for
      // everyone holding it.
      painted ??= pngOf(layers);
      return painted;
    },
  };
}

function pngOf(layers: Layer[]) {
  // Each row is one filter byte and three bytes a pixel, 577 in all. The filter bytes stay at the
  // zero that alloc gives them, which means no filter.
  const pixels = Buffer.alloc(size * (size * 3 + 1));
  for (let row = 0; row < size; row++) {
    for (let column = 0; column < size; column++) pixels.set(colourAt(layers, column, row), row * (size * 3 + 1) + 1 + column * 3);
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(size, 0);
  header.writeUInt32BE(size, 4);
  header.set([8, 2], 8); // eight bits each of red, green and blue
  return new Uint8Array(
    Buffer.concat([Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'), chunk('IHDR', header), chunk('IDAT', deflateSync(pixels)), chunk('IEND', Buffer.alloc(0))]),
  );
}

function colourAt(layers: Layer[], column: number, row: number): Colour {
  const sum: Colour = [0, 0, 0];
  for (const right of samples) {
    for (const down of samples) {
      // The last layer that covers the point is the one in front. Where no layer does, the point
      // is white.
      const colour = layers.findLast(([shape]) => shape((column + right) / size, (row + down) / size))?.[1] ?? white;
      // Each point adds a ninth of its colour: three white points and six black ones give 255 * 3
      // / 9 = 85.
      for (const part of [0, 1, 2] as const) sum[part] += colour[part] / samples.length ** 2;
    }
  }
  return sum;
}

function chunk(name: string, content: Buffer) {
  const named = Buffer.concat([Buffer.from(name), content]);
  const [length, check] = [Buffer.alloc(4), Buffer.alloc(4)];
  // The length counts the content alone, while the checksum also covers the name. PNG readers
  // expect exactly that.
  length.writeUInt32BE(content.length);
  check.writeUInt32BE(crc32(named));
  return Buffer.concat([length, named, check]);
}
