/*
 * Draws small grey pictures by formula, and checks that `findOutline` sees a card where there is
 * one and nothing elsewhere. The last two tests check the sums that carry corners over to a full
 * photo or a view.
 */
import { expect, test } from 'vitest';
import { type Corners, cornersOn, cutOf, findOutline, type Point, visiblePart } from './outline';

const size = { width: 120, height: 160 };

/**
 * Asks for the grey at each pixel's centre: number 121 in a row of 120 is the point 1.5, 1.5. All
 * four bytes get the same value.
 */
function drawn(greyAt: (x: number, y: number) => number) {
  const data = new Uint8Array(size.width * size.height * 4);
  for (let at = 0; at < data.length / 4; at++) data.fill(greyAt((at % size.width) + 0.5, Math.floor(at / size.width) + 0.5), at * 4, at * 4 + 4);
  return { ...size, data };
}

/**
 * As y points down, positive degrees turn clockwise on the screen: 1, 0 turned by 90° becomes 0,
 * 1.
 */
function turned({ x, y }: Point, degrees: number) {
  const angle = (degrees * Math.PI) / 180;
  return { x: x * Math.cos(angle) - y * Math.sin(angle), y: x * Math.sin(angle) + y * Math.cos(angle) };
}

/** 80 by 48 in the middle of the picture, with a line of print, and a reflection beside it. */
const card = (degrees: number, ground: number) =>
  drawn((across, down) => {
    // Turns the pixel back instead of the card forth, so that the card can be tested as an upright
    // rectangle around 0, 0.
    const { x, y } = turned({ x: across - 60, y: down - 80 }, -degrees);
    if (Math.abs(x) < 25 && Math.abs(y) < 3) return 20;
    return (Math.abs(x) < 40 && Math.abs(y) < 24) || (across < 12 && down < 12) ? 230 : ground;
  });

const cornersOfCard = (degrees: number) =>
  [
    { x: -40, y: -24 },
    { x: 40, y: -24 },
    { x: 40, y: 24 },
    { x: -40, y: 24 },
  ]
    .map((corner) => turned(corner, degrees))
    .map(({ x, y }) => ({ x: x + 60, y: y + 80 })) as Corners;

test.each([
  [0, 30],
  [15, 130],
  [-30, 60],
])('a card turned by %i° is found on a ground of grey %i, its corners clockwise from the top left', (degrees, ground) => {
  const found = findOutline(card(degrees, ground))?.corners ?? [];
  // Compared place by place, so the right corners in another order fail too. Without an outline
  // the distances run to 0, 0, far above the 4 pixels allowed.
  const misses = cornersOfCard(degrees).map(({ x, y }, place) => Math.hypot(x - (found[place]?.x ?? 0), y - (found[place]?.y ?? 0)));
  expect(Math.max(...misses)).toBeLessThan(4);
});

// Each picture fails another way. One grey alone gives no threshold. On the pale ground the print
// is what stands out, so card and ground form one patch of 0.98 of the picture, above 0.92, as
// does the white table. The plate fills about 1.57 times the area between its corners, above 1.2,
// and the reflection takes only 0.01.
test.each([
  ['a covered lens', drawn(() => 0)],
  ['a card on a pale ground', card(0, 225)],
  ['a dark card on a white table', drawn((x, y) => (Math.abs(x - 60) < 40 && Math.abs(y - 80) < 24 ? 20 : 240))],
  ['a plate', drawn((x, y) => (Math.hypot(x - 60, y - 80) < 45 ? 240 : 20))],
  ['a reflection', drawn((x, y) => (x < 15 && y < 15 ? 240 : 20))],
])('%s has no outline', (_, picture) => {
  expect(findOutline(picture)).toBeUndefined();
});

test('a card is turned level, and cut out of the full photo with a margin', () => {
  const photo = { width: 1200, height: 1600 };
  // Ten times as large, the card reaches from 200, 560 to 1000, 1040. The margin is 0.04 of 800,
  // so 32 on each side.
  expect(cutOf({ ...size, corners: cornersOfCard(0) }, photo).part).toEqual({ x: 168, y: 528, width: 864, height: 544 });

  // Turned by 30°, the photo has grown to 1839 by 1986.
  const { degrees, part } = cutOf({ ...size, corners: cornersOfCard(30) }, photo);
  expect(degrees).toBeCloseTo(-30);
  expect(part).toEqual({ x: 488, y: 721, width: 864, height: 544 });
});

// The smaller of 1200 / 160 and 1600 / 320 is 5, so 800 of the 1200 are visible. The corner at 20,
// 56 is scaled by 2 around the middle: (20 - 60) * 2 + 80 = 0.
test('a view that is narrower than the photo shows its middle', () => {
  const view = { width: 160, height: 320 };
  expect(visiblePart({ width: 1200, height: 1600 }, view)).toEqual({ x: 200, y: 0, width: 800, height: 1600 });
  expect(cornersOn({ ...size, corners: cornersOfCard(0) }, view)[0]).toEqual({ x: 0, y: 112 });
});
