import { readAs } from '@/platform/schema';

import { type ImportedDataCell, ImportedIntegrationData } from '../types';
import { ALL_ATTEMPTS, findLastBestMetricRowIndex, parseTitle, sortRows, summaryOf } from './readResults';

const cell = (columnName: string, value: ImportedDataCell['value']) => ({ columnName, value });

test.each([
  ['Jump Height (cm)', 'Jump Height', 'cm'],
  ['Time (Flight) (s) raw', 'Time (Flight)', 's'],
  ['Force (N (net))', 'Force (N', 'net)'],
  ['RSI) modified (', 'RSI) modified (', ''],
])('%s has the title "%s" and the unit "%s"', (text, title, unit) => {
  expect(parseTitle(text)).toEqual({ title, unit });
});

test.each([
  { values: [10, 9, 100], sorted: [9, 10, 100] },
  { values: ['b', '9', '10'], sorted: ['10', '9', 'b'] },
  { values: ['10', 9, 100], sorted: [9, '10', 100] },
])('$values are sorted as they come', ({ values, sorted }) => {
  const rows = values.map((value) => [cell('Attempt', 1), cell('M', value)]);
  const sort = (isDescending: boolean) => sortRows(rows, { column: 'M', isDescending }).map((row) => row[1]?.value);
  expect(sort(false)).toEqual(sorted);
  expect(sort(true)).toEqual([...sorted].reverse());
});

test('the boxes show the best attempt, or the statistics of a measure', () => {
  const best = [cell('Attempt', 2), cell('Height (cm)', '43.6'), cell('Note', 'left')];
  const statistics = { 'Height (cm)': { average: '41.256', best: 43.6, deviation: 0 }, Drop: { deviation: -1.5 } };
  const data = readAs(ImportedIntegrationData, {
    results: { Attempt: { data: { bestMetric: [best] } }, Metric: { data: { statistics } } },
  });
  const boxes = (metric: string) =>
    summaryOf(data as ImportedIntegrationData, metric).map(({ title, value, unit }) => [title, value, unit]);
  expect(boxes(ALL_ATTEMPTS)).toEqual([
    ['Height', '43.60', 'cm'],
    ['Note', 'left', ''],
  ]);
  expect(boxes('Height (cm)')).toEqual([
    ['Average', '41.26', 'cm'],
    ['Best', '43.60', 'cm'],
    ['Deviation', '+0.00', ''],
  ]);
  expect(boxes('Drop').map(([, value]) => value)).toEqual(['0', '0', '-1.50']);
  expect(boxes('Unknown').map(([, value]) => value)).toEqual(['0', '0', '+0']);
});

test('the last row that holds a value of the best attempt is the best one', () => {
  const best = [cell('Attempt', 1), cell('M', 5)];
  const rows = [[cell('Attempt', 1), cell('M', 5)], [cell('M', 5)], [cell('N', 5)]];
  expect(findLastBestMetricRowIndex(rows, best)).toBe(1);
  expect(findLastBestMetricRowIndex(rows, [])).toBe(-1);
});
