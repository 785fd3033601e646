import type { Line } from '../guide/lines';

const featureOf = ({ file }: Line) => file.split('.')[0];

/** Three lines of each feature, from its first to its last. */
export function fewOfEach(lines: Line[]) {
  return [...new Set(lines.map(featureOf))].flatMap((feature) => {
    const own = lines.filter((line) => featureOf(line) === feature);
    return own.filter((_, index) => [0, own.length >> 1, own.length - 1].includes(index));
  });
}
