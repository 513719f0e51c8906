/**
 * @jest-environment ./tests/unit/inZone.js
 * @zone America/New_York
 */
import { submitLogout } from '@/modules/auth/operations';
import { readings } from '@/platform/healthSource';
import { authedClient, readAnswer } from '@/platform/http';
import { list } from '@/platform/schema';
import { midnight } from '@/platform/wallClock';

import { signIn, startApp } from '../../../../../tests/unit/app';
import { randomFrom } from '../../../../../tests/unit/random';
import { addNewDeviceConnection } from '../operations';
import { type MetricId, MetricResultSample } from '../types';
import { syncHealthData } from './syncHealthData';

jest.mock('@/platform/deviceId', () => ({ deviceId: async () => 'shared phone' }));
jest.mock('@/platform/healthSource', () => jest.requireActual('@/platform/healthSource.web'));

const HOUR = 60 * 60 * 1000;

const stored = async (metricId: MetricId) =>
  readAnswer(list(MetricResultSample), await authedClient.get(`/me/metrics/${metricId}/results?pageSize=100000`));

test('in two weeks of broken networks and two users, all that the phone has measured arrives once', async () => {
  const first = new Date(2027, 2, 6, 8);
  const last = new Date(2027, 2, 20, 21, 17);
  expect(first.getTimezoneOffset() - last.getTimezoneOffset()).toBe(60);
  jest.setSystemTime(first);
  const app = await startApp();
  const roll = randomFrom(7);
  const users = ['cara.finch@example.test', 'eva.stone@example.test'];
  const wholeSince: Record<string, Date> = {};

  const use = async (email: string, isBroken: boolean) => {
    await signIn(app, email);
    if (!wholeSince[email]) {
      await app.store.dispatch(addNewDeviceConnection());
      jest.setSystemTime(Date.now() + 5 * 60_000);
    }
    const posts = { method: 'POST', path: '/me/metrics/results' };
    if (isBroken) {
      app.service.addRule({ ...posts, times: 1 + roll(5) });
      app.service.addRule({ ...posts, drop: true, times: 0 });
    }
    await app.store.dispatch(syncHealthData());
    app.service.clearRules();
    if (!isBroken) wholeSince[email] ??= new Date();
  };

  for (let at = first.getTime(); at < last.getTime(); at += (1 + roll(30)) * HOUR + roll(3600) * 1000) {
    jest.setSystemTime(at);
    await use(users[roll(2)] as string, at !== first.getTime() && roll(3) === 0);
    app.store.dispatch(submitLogout());
  }

  for (const email of users) {
    jest.setSystemTime(last);
    await use(email, false);
    const since = midnight(wholeSince[email] as Date, 1);
    for (const [metricId, read] of readings) {
      const measured = (await read(since, last)).filter(({ start }) => start >= since);
      const second = (at: Date) => Math.floor(at.getTime() / 1000);
      const expected = measured.map(({ value, start, end }) => [second(start), second(end), value]);
      const held = (await stored(metricId))
        .filter(({ startTimestamp }) => startTimestamp * 1000 >= since.getTime())
        .map(({ startTimestamp, endTimestamp, value }) => [startTimestamp, endTimestamp, value])
        .toReversed();
      expect([email, metricId, held]).toEqual([email, metricId, expected]);
    }
    app.store.dispatch(submitLogout());
  }
});
