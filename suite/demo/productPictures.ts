/*
 * Draws a product picture from a name made of a colour and a shape, such as "red tin". Each entry
 * in shapes is a function that takes the colour and returns layers, so any shape can be had in any
 * colour. productPicture splits the name, puts a pale ground behind the layers and hands them to
 * pictureOf. The finished picture objects are shared through one map.
 */
import { all, both, box, type Colour, cream, disc, type Layer, line, pictureOf, ring, white } from './pictures';

const dark: Colour = [52, 52, 60];
const steel: Colour = [168, 176, 186];
const leaf: Colour = [64, 140, 78];

const shapes = {
  tin: (colour) => [
    [box(0.3, 0.28, 0.7, 0.82), colour],
    [box(0.28, 0.2, 0.72, 0.3), steel],
    [disc(0.5, 0.55, 0.12), cream],
  ],
  // The body is one very thick line whose strokes overlap until they fill it.
  pouch: (colour) => [
    [line(0.2, [0.4, 0.3], [0.37, 0.72], [0.63, 0.72], [0.6, 0.3], [0.5, 0.3], [0.5, 0.7]), colour],
    [box(0.29, 0.18, 0.71, 0.25), dark],
    [box(0.38, 0.44, 0.62, 0.64), cream],
  ],
  // The handle comes first, so that the bowl covers the part of the ring that reaches into it.
  cup: (colour) => [
    [ring(0.7, 0.5, 0.1, 0.05), colour],
    [both(disc(0.46, 0.42, 0.28), box(0, 0.36, 1, 1)), colour],
    [line(0.04, [0.24, 0.76], [0.68, 0.76]), colour],
  ],
  gift: (colour) => [
    [box(0.24, 0.4, 0.76, 0.8), colour],
    [box(0.2, 0.32, 0.8, 0.43), colour],
    [box(0.46, 0.32, 0.54, 0.8), cream],
    [ring(0.42, 0.25, 0.06, 0.035), dark],
    [ring(0.58, 0.25, 0.06, 0.035), dark],
  ],
  bicycle: (colour) => [
    [ring(0.26, 0.6, 0.16, 0.035), dark],
    [ring(0.74, 0.6, 0.16, 0.035), dark],
    [line(0.035, [0.26, 0.6], [0.4, 0.39], [0.64, 0.39], [0.48, 0.6], [0.26, 0.6]), colour],
    [line(0.035, [0.48, 0.6], [0.38, 0.34]), colour],
    [line(0.035, [0.74, 0.6], [0.62, 0.31], [0.7, 0.29]), colour],
    [line(0.04, [0.33, 0.33], [0.43, 0.33]), dark],
  ],
  // All the spokes are one line that keeps returning through the centre. The rims and the hub come
  // later and cover its ends and its middle.
  wheel: (colour) => [
    [
      line(0.012, [0.22, 0.5], [0.78, 0.5], [0.5, 0.5], [0.5, 0.22], [0.5, 0.78], [0.5, 0.5], [0.3, 0.3], [0.7, 0.7], [0.5, 0.5], [0.7, 0.3], [0.3, 0.7]),
      steel,
    ],
    [ring(0.5, 0.5, 0.31, 0.06), dark],
    [ring(0.5, 0.5, 0.27, 0.025), colour],
    [disc(0.5, 0.5, 0.04), dark],
  ],
  // The box cuts the disc off at 0.58 and leaves the upper half as the shell, in front of the
  // strap.
  helmet: (colour) => [
    [line(0.02, [0.36, 0.58], [0.5, 0.78], [0.62, 0.58]), dark],
    [both(disc(0.5, 0.58, 0.32), box(0, 0, 1, 0.58)), colour],
    [line(0.04, [0.36, 0.44], [0.46, 0.36]), white],
    [line(0.04, [0.52, 0.46], [0.62, 0.38]), white],
  ],
  plant: (colour) => [
    [both(disc(0.24, 0.5, 0.24), disc(0.5, 0.28, 0.24)), leaf],
    [both(disc(0.76, 0.5, 0.24), disc(0.5, 0.28, 0.24)), leaf],
    [line(0.025, [0.5, 0.6], [0.5, 0.2]), leaf],
    [box(0.38, 0.6, 0.62, 0.84), colour],
    [box(0.34, 0.56, 0.66, 0.64), colour],
  ],
  can: (colour) => [
    [ring(0.68, 0.54, 0.13, 0.04), colour],
    [line(0.06, [0.38, 0.68], [0.18, 0.4]), colour],
    [box(0.36, 0.36, 0.68, 0.76), colour],
    [disc(0.17, 0.38, 0.06), steel],
  ],
  mower: (colour) => [
    [line(0.03, [0.56, 0.56], [0.76, 0.24], [0.85, 0.24]), dark],
    [line(0.16, [0.26, 0.62], [0.6, 0.62]), colour],
    [box(0.34, 0.46, 0.5, 0.56), dark],
    [disc(0.27, 0.72, 0.07), dark],
    [disc(0.6, 0.71, 0.08), dark],
  ],
} satisfies Record<string, (colour: Colour) => Layer[]>;

const colours = {
  red: [196, 62, 52],
  amber: [222, 148, 40],
  green: [58, 122, 88],
  blue: [44, 104, 176],
  clay: [186, 102, 66],
  plum: [116, 62, 128],
} satisfies Record<string, Colour>;

/**
 * Every pairing of the two tables is a valid name. Keys must not contain a space, because
 * productPicture splits the name at it.
 */
export type ProductPicture = `${keyof typeof colours} ${keyof typeof shapes}`;

const pictures = new Map<ProductPicture, ReturnType<typeof pictureOf>>();

/** "red tin": the thing on a pale ground of its own colour. Each is painted once. */
export function productPicture(name: ProductPicture) {
  const known = pictures.get(name);
  if (known) return known;
  const [tone, shape] = name.split(' ') as [keyof typeof colours, keyof typeof shapes];
  const colour: Colour = colours[tone];
  // Keeps a seventh of each part's distance from white: red's 196 becomes 255 - 59 / 7, about
  // 246.6, and its 62 about 227.4.
  const ground = colour.map((part) => 255 - (255 - part) / 7) as Colour;
  const picture = pictureOf(`${tone}-${shape}.png`, [[all, ground], ...shapes[shape](colour)]);
  pictures.set(name, picture);
  return picture;
}
