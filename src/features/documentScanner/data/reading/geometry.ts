import type { LineData } from './records';

/** The lines of one row of the page. */
type Layer = LineData[];

interface OverlapMove {
  layerIndex: number;
  overlapIndex: number;
  item: LineData;
  deleteLayerIndex: number;
}

export const roundTwoDecimal = (value: number) => Number(value.toFixed(2));
export const isInBetweenRange = (low: number, high: number, value: number) => low <= value && value <= high;
export const isBetweenPoint = (value: number, low: number, high: number) => isInBetweenRange(low, high, value);

/** Whether two lines overlap enough to sit on one row. A divisor below 2 allows the more, the lower they are on the page. */
export function isBetween(top1: number, bottom1: number, top2: number, bottom2: number, divisor = 2) {
  const middle1 = (top1 + bottom1) / divisor;
  const middle2 = (top2 + bottom2) / divisor;
  return (
    isBetweenPoint(top2, top1, middle1) ||
    isBetweenPoint(bottom2, middle1, bottom1) ||
    isBetweenPoint(top1, top2, middle2) ||
    isBetweenPoint(bottom1, middle2, bottom2)
  );
}

/** Whether a line sits beside another, not above, below or within it. */
export function isInline(line: LineData, other: LineData) {
  const isLevel = [line.top, line.bottom].some((edge) => isBetweenPoint(edge, other.top, other.bottom));
  return isLevel && [line.left, line.right].some((edge) => !isBetweenPoint(edge, other.left, other.right));
}

export function findNearest(line: LineData, layer: Layer) {
  // Rounded, so that 0.1 and 0.3 are equally far from 0.2.
  const distance = ({ left }: LineData) => Number(Math.abs(left - line.left).toFixed(9));
  return layer.reduce<LineData | undefined>((nearest, other) => (nearest && distance(nearest) <= distance(other) ? nearest : other), undefined);
}

/** The place at which the line fits into a gap of the layer. */
export function findOverlap({ left, right }: LineData, layer: Layer) {
  for (const [index, line] of layer.entries()) {
    const next = layer[index + 1];
    if (index === 0 && left < line.left && right < line.left) return 0;
    if (line.right < left && (next ? right < next.left : line.right < right)) return index + 1;
  }
}

/** A line that sits beside neither neighbour goes into the texts of both. */
export function combineItems(layer: Layer): Layer {
  return layer.filter((line, index) => {
    const neighbours = [layer[index - 1], layer[index + 1]].filter((neighbour) => neighbour !== undefined);
    if (neighbours.some((neighbour) => isInline(line, neighbour))) return true;
    for (const neighbour of neighbours) neighbour.text = `${line.text} ${neighbour.text}`;
    return false;
  });
}

/** The texts of the page's rows, those of one row joined by ";". The first one is empty. */
export function buildLineDetailLst(lines: LineData[]) {
  const written = lines.map((line, index) => {
    const previous = lines[index - 1];
    const continues = previous ? isBetween(previous.top, previous.bottom, line.top, line.bottom) : line.includedInPrev;
    return (continues ? ';' : '\n') + line.text;
  });
  return written.join('').split('\n');
}

/** Sorts the lines into rows; a short row that reaches into a longer neighbour joins it. The lines are rounded and marked. */
export function alignLineData(lines: LineData[]): Layer[] {
  const layers = toLayers(lines);
  const moves = layers.flatMap((_, index) => [...findMoves(layers, index, index + 1), ...findMoves(layers, index, index - 1)]);
  for (const { layerIndex, overlapIndex, item } of moves) {
    item.isOverlap = true;
    layers[layerIndex]?.splice(overlapIndex, 0, item);
  }
  for (const { layerIndex } of moves) layers[layerIndex]?.sort((one, other) => one.left - other.left);
  return layers
    .filter((_, index) => !moves.some(({ deleteLayerIndex }) => deleteLayerIndex === index))
    .map((layer) => (layer.some(({ isOverlap }) => isOverlap) ? combineItems(layer) : layer));
}

function toLayers(lines: LineData[]) {
  const layers: Layer[] = [];
  for (const [index, line] of lines.entries()) {
    for (const edge of ['left', 'right', 'top', 'bottom'] as const) line[edge] = roundTwoDecimal(line[edge]);
    const previous = lines[index - 1];
    if (previous) {
      const isFurtherRight = line.left >= previous.left && line.right >= previous.right;
      line.includedInPrev = isFurtherRight && isBetween(previous.top, previous.bottom, line.top, line.bottom, 1.8);
    }
    if (previous && line.includedInPrev) layers.at(-1)?.push(line);
    else layers.push([line]);
  }
  return layers;
}

function findMoves(layers: Layer[], from: number, to: number): OverlapMove[] {
  const [source = [], target = []] = [layers[from], layers[to]];
  const [first] = source;
  const nearest = first && findNearest(first, target);
  if (!first || !nearest || target.length <= source.length) return [];
  const reaches = to > from ? first.bottom >= nearest.top : first.top <= nearest.bottom;
  if (!reaches) return [];
  return source.flatMap((item) => {
    const overlapIndex = findOverlap(item, target);
    return overlapIndex === undefined ? [] : [{ layerIndex: to, overlapIndex, item, deleteLayerIndex: from }];
  });
}
