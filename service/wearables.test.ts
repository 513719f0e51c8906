import type { MetricResult, MetricResultSample, MetricSummary } from '@/modules/wearables/types';
import type { CurrentUser, DeviceConnection } from '@/shared/types';

import { serviceForEachTest } from './serviceForEachTest';

const cara = serviceForEachTest(new Date(2027, 0, 15, 21).toISOString())('cara.finch');

const at = (day: number, hour: number, minute = 0) => new Date(2027, 0, day, hour, minute);
const sample = (metricId: MetricResult['metricId'], value: number, start: Date, end: Date): MetricResult => ({
  metricId,
  value,
  startTimestamp: start.toISOString(),
  endTimestamp: end.toISOString(),
});
const send = async (...results: MetricResult[]) =>
  (await cara<MetricResultSample[]>('POST', 'me/metrics/results', results)).body.map(({ value }) => value);
const summary = async (day: string) =>
  (await cara<MetricSummary[]>('GET', `me/metrics/results/summary?date=${day}`)).body.map(({ metric, value }) => [
    metric.id,
    value,
  ]);

test('a phone is connected, changed for another one and taken back', async () => {
  const created = (await cara<DeviceConnection>('POST', 'me/devices', { connectionType: 0, deviceId: 'a' })).body;
  expect(created).toMatchObject({ deviceId: 'a', lastSync: null });
  const changed = await cara('PUT', `me/devices/${created.id}`, { deviceId: 'b' });
  expect(changed.body).toEqual({ ...created, deviceId: 'b' });
  expect((await cara<CurrentUser>('GET', 'me')).body.deviceConnections).toEqual([changed.body]);
  await cara('PATCH', `me/devices/${created.id}/delete`);
  expect((await cara('GET', 'me/devices')).body).toEqual([]);
  expect((await cara('PATCH', 'me/devices/1/delete')).status).toBe(404);
});

test('a sample that is sent again is stored once, and a whole day takes the place of its hours', async () => {
  const hours = [sample(3, 400, at(14, 9), at(14, 10)), sample(3, 500, at(14, 10), at(14, 11))];
  expect(await send(...hours)).toEqual([400, 500]);
  expect(await send(...hours)).toEqual([]);
  expect(await send(sample(3, 450, at(14, 9), at(14, 10)))).toEqual([450]);
  expect(await summary('2027-01-14')).toEqual([[3, 950]]);
  expect(await send(sample(3, 1200, at(14, 0), new Date(2027, 0, 14, 23, 59, 59)))).toEqual([1200]);
  expect(await summary('2027-01-14')).toEqual([[3, 1200]]);
  expect((await cara('POST', 'me/metrics/results', [{ metricId: 9 }])).status).toBe(400);
});

test('a night counts for the day on which it ends', async () => {
  await send(
    sample(2, 1, at(13, 22), at(14, 1)),
    sample(2, 0, at(14, 1), at(14, 2)),
    sample(2, 1, at(14, 2), at(14, 6, 30)),
  );
  expect([await summary('2027-01-13'), await summary('2027-01-14')]).toEqual([[], [[2, 7.5]]]);
});

test('samples come in pages, the newest first, for forty days', async () => {
  const minutes = Array.from({ length: 60 }, (_, minute) => sample(1, minute, at(14, 9, minute), at(14, 9, minute)));
  await send(sample(1, 99, new Date(2026, 10, 1), new Date(2026, 10, 1)), ...minutes);
  const page = async (query: string) =>
    (await cara<MetricResultSample[]>('GET', `me/metrics/1/results?pageSize=50&${query}`)).body.map(
      ({ value }) => value,
    );
  const seconds = (date: Date) => date.getTime() / 1000;
  expect((await page('page=1')).slice(0, 2)).toEqual([59, 58]);
  expect(await page('page=2')).toEqual([9, 8, 7, 6, 5, 4, 3, 2, 1, 0]);
  expect(await page(`page=1&startTime=${seconds(at(14, 9, 5))}&endTime=${seconds(at(14, 9, 7))}`)).toEqual([6, 5]);
});
