/*
 * Checks which scale, bars and message the chart renders for filled, empty and absent data, and
 * when whole titles fit under its bars.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { type ChartPoint, DocumentDashboardBarChart, showsWholeTitles } from './DocumentDashboardBarChart';

// For 500 the scale is 500, 1000 / 3 = 333, 500 / 3 = 167 and 0. A largest value of 0 has no
// scale. Without points the twelve example months appear, whose largest is 300.
test.each<[string, ChartPoint[] | undefined, string, number, boolean]>([
  ['one point', [{ title: 'JAN', value: 500 }], '500 333 167 0', 1, false],
  ['nothing above 0', [{ title: 1, value: -4 }], '', 1, false],
  ['no points', [], '300 200 100 0', 12, true],
  ['no answer yet', undefined, '300 200 100 0', 12, false],
])('a chart of %s', (_, dataSource, scale, bars, saysNoData) => {
  // The example is hidden from screen readers, so its bars are found just with `hidden: true`.
  render(<DocumentDashboardBarChart dataSource={dataSource} width={320} height={180} countChart />);
  expect([...screen.getByTestId('chartAxis').children].map(({ textContent }) => textContent).join(' ')).toBe(scale);
  expect(screen.getAllByRole('img', { hidden: true })).toHaveLength(bars);
  expect(!!screen.queryByText('Nothing to show for this period')).toBe(saysNoData);
});

// At 364 wide, 364 - 60 - 20 = 284 remain. Two titles get 142 each, about 21.8 letters a line, so
// the first one wraps once and fits. Four get about 10.9, which makes it three lines. Among five,
// "Thermoflasks" is longer than the 8.7 letters of a line.
test.each<[number, string[], boolean]>([
  [364, ['Masala Chai Blend 250 g', 'Clay Kulhad Cups'], true],
  [364, ['Masala Chai Blend 250 g', 'Clay Kulhad Cups', 'Assam CTC Leaf, loose', 'Tea'], false],
  [364, ['Tea', 'Kulhad', 'Thermoflasks', 'Leaf', 'Sugar'], false],
  [688, ['Masala Chai Blend 250 g', 'Clay Kulhad Cups', 'Assam CTC Leaf, loose', 'Tea'], true],
])('a chart %d wide has room for the titles %j: %s', (width, titles, fit) => {
  expect(showsWholeTitles(titles, width)).toBe(fit);
});
