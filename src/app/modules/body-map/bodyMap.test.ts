import { waitFor } from '@testing-library/react-native';

import { endSession, submitLogout } from '@/modules/auth';
import { authedClient, readAnswer } from '@/platform/http';
import { alerts } from '@/shared/feedback/alerts';
import type { CurrentUser } from '@/shared/types';
import { connectionChange } from '@/store/sharedActions';
import { hasUnsent } from '@/store/unsent';

import { askAs } from '../../../../service/askAs';
import { type App, pass, sent, signIn, startApp } from '../../../../tests/unit/app';
import { randomFrom } from '../../../../tests/unit/random';
import { inputBodyPartData, setEnteredOn } from './actions';
import { dayPath, shownIssues } from './issues';
import { fetchBodyMapDataByDate, removeIssues, reportKey, saveIssue, saveReport } from './operations';
import { BodyMapDayIssues, type BodyPartIssue } from './types';

const DATE = '2027-01-05';
const OWN = '/me/accounts/500/body-heat-map';
const PATH = `${OWN}/${DATE}`;

const issue = (bodyPart: string, severity: number, id?: number): BodyPartIssue => ({
  ...(id && { id }),
  bodyPart,
  severity,
  issueType: 'pain',
  reportedDate: DATE,
});

async function startDay(email = 'ann.lee@example.test') {
  jest.setSystemTime(new Date(`${DATE}T18:00:00Z`));
  const app = await startApp(email);
  await app.store.dispatch(fetchBodyMapDataByDate(PATH));
  app.service.clearRequests();
  return { ...app, ...actions(app) };
}

const subject = ({ store }: App) => {
  const currentUser = store.getState().auth.data.currentUser as CurrentUser;
  return { currentUser, userId: currentUser.id };
};

const actions = (app: App) => ({
  save: (one: BodyPartIssue) => app.store.dispatch(saveIssue(subject(app), one)),
  remove: (...issues: BodyPartIssue[]) => app.store.dispatch(removeIssues(subject(app), DATE, issues)),
  connect: (isConnected: boolean) => app.store.dispatch(connectionChange(isConnected)),
  shown: () => shownIssues(app.store.getState(), PATH).map(({ bodyPart, severity }) => `${bodyPart} ${severity}`),
  find: (part: string) =>
    shownIssues(app.store.getState(), PATH).find(({ bodyPart }) => bodyPart === part) as BodyPartIssue,
  sent: () => app.service.requests().map(({ method, path, body }) => `${method} ${path} ${body}`.trim()),
  idle: () => waitFor(() => expect(app.store.getState().network.actionQueue).toEqual([]), { timeout: 60_000 }),
});

const DEMO = ['knees-left 5', 'calves-right-back 3', 'quadriceps-right 2'];

test('what is reported offline shows through loads and a restart, and arrives once', async () => {
  const app = await startDay();
  app.connect(false);
  app.save(issue('hip-left', 4));
  app.save({ ...app.find('knees-left'), severity: 1 });
  const now = ['knees-left 1', ...DEMO.slice(1), 'hip-left 4'];
  expect(app.shown()).toEqual(now);

  const restarted = await app.restart();
  const again = actions(restarted);
  void restarted.store.dispatch(fetchBodyMapDataByDate(PATH));
  await waitFor(() => expect(again.shown()).toEqual(now));
  await again.idle();
  expect(again.shown()).toEqual(now);
  expect(again.find('hip-left').id).toBeDefined();
  expect(again.sent().filter((line) => !line.startsWith('GET'))).toEqual([
    expect.stringMatching(`POST ${OWN} .*"bodyPart":"hip-left"`),
    expect.stringMatching(`PUT ${OWN} .*"bodyPart":"knees-left"`),
  ]);
});

test('a save changes what was entered, and leaves the rest as somebody else has it now', async () => {
  const app = await startDay();
  const cole = await askAs(app.service, 'cole.hart');
  const hers = 'accounts/500/users/12/body-heat-map';
  const read = async (part: string) =>
    (await cole<BodyMapDayIssues>('GET', `${hers}/${DATE}`)).body.currentIssues.find(
      ({ bodyPart }) => bodyPart === part,
    );
  await cole('PUT', hers, [
    { ...app.find('knees-left'), status: 'Rehabilitation', additionalNotes: 'Physio on Monday' },
  ]);
  await cole('POST', hers, [{ ...issue('hip-left', 2), region: 'Outer' }]);
  app.save(issue('knees-left', 3));
  app.save({ ...issue('hip-left', 6), region: null });
  await app.idle();
  expect(await read('knees-left')).toMatchObject({
    severity: 3,
    region: 'Inner',
    status: 'Rehabilitation',
    additionalNotes: 'Physio on Monday',
  });
  expect(await read('hip-left')).toMatchObject({ severity: 6, region: null });
  // As it came, null too.
  const [{ body } = { body: '' }] = sent(app, /^\/me\/.*body-heat-map$/, 'PUT').filter((one) =>
    one.body.includes('hip'),
  );
  expect(JSON.parse(body)[0]).toMatchObject({ status: null });
});

test('of two reports of a part the later counts, and is changed', async () => {
  const app = await startDay();
  const currentIssues = [issue('hip-left', 2, 901), issue('knees-left', 1, 902), issue('hip-left', 6, 903)];
  app.service.addRule({ path: PATH, status: 200, body: { currentIssues, previousIssues: [] }, times: 2 });
  await app.store.dispatch(fetchBodyMapDataByDate(PATH));
  expect(app.shown()).toEqual(['hip-left 6', 'knees-left 1']);
  app.save(issue('hip-left', 4));
  await app.idle();
  expect(app.sent()).toContainEqual(expect.stringMatching(/^PUT .*"id":903/));
});

test('what stands in the form is saved once, and not suggested again', async () => {
  const app = await startDay();
  const { store } = app;
  const part = 'lower-back-left';
  store.dispatch(inputBodyPartData({ key: reportKey(PATH, part), values: { severity: 3 } }));
  for (const _ of [1, 2, 3]) store.dispatch(saveReport(subject(app), DATE, part));
  expect(store.getState().network.actionQueue).toHaveLength(1);
  const { clearedSuggestions, days } = store.getState().bodyMap.data;
  const suggestion = days[PATH]?.previousIssues.find(({ bodyPart }) => bodyPart === part);
  expect(clearedSuggestions).toEqual([suggestion?.id]);
  await app.idle();
});

test('"Log Out" asks about what stands in the form, but not about what stood there when the app ended', async () => {
  const app = await startDay();
  app.store.dispatch(inputBodyPartData({ key: reportKey(PATH, 'hip-left'), values: { severity: 3 } }));
  app.store.dispatch(setEnteredOn(DATE));
  expect(hasUnsent(app.store.getState())).toBe(true);
  expect(hasUnsent((await app.restart()).store.getState())).toBe(false);
});

test('a removed report leaves nothing behind, whether it was saved, waits or is on its way', async () => {
  const app = await startDay();
  app.connect(false);
  app.save(issue('hip-left', 4));
  app.save(issue('hip-right', 4));
  app.remove(app.find('hip-right'), app.find('knees-left'));
  expect(app.shown()).toEqual([...DEMO.slice(1), 'hip-left 4']);
  app.connect(true);
  await app.idle();
  expect(app.sent().join()).not.toContain('hip-right');

  app.service.addRule({ method: 'POST', path: OWN, delayMs: 1000 });
  app.save(issue('neck-left-back', 2));
  await waitFor(() => expect(app.sent().join()).toContain('neck-left-back'));
  app.remove(app.find('neck-left-back'));
  expect(app.shown()).toEqual([...DEMO.slice(1), 'hip-left 4']);
  await app.idle();
  await app.store.dispatch(fetchBodyMapDataByDate(PATH));
  expect(app.shown()).toEqual([...DEMO.slice(1), 'hip-left 4']);

  // The removal arrives, its answer doesn't: the second time there is nothing to remove.
  app.service.addRule({ method: 'PATCH', path: OWN, lose: true });
  app.remove(app.find('hip-left'));
  await app.idle();
  expect(app.shown()).toEqual(DEMO.slice(1));
  expect(alerts.items()).toEqual([]);
});

test('a report that a sign-out stops waits for its writer, whoever uses the phone meanwhile', async () => {
  const app = await startDay();
  const { service, store } = app;
  service.addRule({ path: PATH, delayMs: 15_000 });
  app.save(issue('hip-left', 4));
  await waitFor(() => expect(app.sent()).toHaveLength(1));
  store.dispatch(endSession());
  await signIn(app, 'ben.roy@example.test');
  await pass(20_000);
  expect(app.sent()).toEqual([]);

  store.dispatch(submitLogout());
  await signIn(app, 'ann.lee@example.test');
  await app.idle();
  await store.dispatch(fetchBodyMapDataByDate(PATH));
  expect(app.shown()).toEqual([...DEMO, 'hip-left 4']);
});

const refused = { successful: [], errors: [{ message: 'This day is closed' }] };

test.each([
  ['POST', { status: 400, message: 'This day is closed' }, 'This day is closed'],
  ['POST', { status: 400 }, 'An Unknown Error Occurred'],
  ['POST', { status: 200, body: refused }, 'This day is closed'],
  ['PUT', { status: 200, body: refused }, 'This day is closed'],
  ['PATCH', { status: 200, body: refused }, 'This day is closed'],
  ['PATCH', { status: 200, body: { successful: [], errors: [{}] } }, 'An Unknown Error Occurred'],
  ['PATCH', { status: 200, body: { successful: [], errors: [] } }, 'An Unknown Error Occurred'],
])('a refused %s is told, and undone: %j', async (method, rule, message) => {
  const app = await startDay();
  app.service.addRule({ method, path: OWN, ...rule });
  const part = method === 'POST' ? 'hip-left' : 'knees-left';
  if (method === 'PATCH') app.remove(app.find(part));
  else app.save({ ...app.find(part), ...issue(part, 7) });
  await app.idle();
  expect(alerts.items()).toMatchObject([{ title: expect.stringMatching(/^(Hip|Knees) Left could not be/), message }]);
  expect(app.shown()).toEqual(DEMO);
  const kept = app.store.getState().bodyMap.data.userInputs[reportKey(PATH, part)];
  expect(kept?.severity).toBe(method === 'PATCH' ? undefined : 7);
});

test("a coach's reports stand with the athlete for whom they were entered", async () => {
  const app = await startDay('cole.hart@example.test');
  const { currentUser } = subject(app);
  app.connect(false);
  for (const userId of [12, 13]) {
    const one = issue(userId === 12 ? 'hip-left' : 'hip-right', 4);
    app.store.dispatch(saveIssue({ currentUser, userId }, one));
  }
  const of = (userId: number) =>
    shownIssues(app.store.getState(), dayPath({ currentUser, userId }, DATE)).map(({ bodyPart }) => bodyPart);
  expect([of(12), of(13), of(7)]).toEqual([['hip-left'], ['hip-right'], []]);
  app.connect(true);
  await app.idle();
  expect(app.sent().filter((line) => !line.startsWith('GET'))).toEqual([
    expect.stringContaining('POST /accounts/500/users/12/body-heat-map '),
    expect.stringContaining('POST /accounts/500/users/13/body-heat-map '),
  ]);
});

/** More of them: `SEEDS=4,5,6 npx jest body-map/bodyMap`. */
const seeds: string[] = (process.env.SEEDS ?? '1,2,3').split(',');

test.each(seeds)('after an hour with a bad network the service holds what the lists show (%s)', async (seed) => {
  const app = await startDay('cole.hart@example.test');
  const { store, service } = app;
  const { currentUser } = subject(app);
  const ann = await askAs(service, 'ann.lee');
  const random = randomFrom(Number(seed));
  const { one } = random;
  const parts = ['hip-left', 'knees-left', 'neck-left-back', 'quadriceps-right'];
  const days = ['2027-01-03', '2027-01-04', DATE].flatMap((date) =>
    [12, 13, 7].map((userId) => ({ of: { currentUser, userId }, date })),
  );
  const load = ({ of, date }: (typeof days)[0]) => store.dispatch(fetchBodyMapDataByDate(dayPath(of, date)));
  const listOf = ({ of, date }: (typeof days)[0]) => shownIssues(store.getState(), dayPath(of, date));
  for (const day of days) await load(day);

  const writing = () => ({ path: '/accounts/**/body-heat-map', method: one(['POST', 'PUT', 'PATCH']) });
  const told: unknown[] = [];
  const report = () => {
    const day = one(days);
    const bodyPart = one(parts);
    const held = listOf(day).find((shown) => shown.bodyPart === bodyPart);
    const changed = { ...held, ...issue(bodyPart, one([1, 2, 3, 4, 5, 6, 7])), reportedDate: day.date };
    store.dispatch(saveIssue(day.of, changed));
  };
  const remove = () => {
    const day = one(days);
    const shown = listOf(day);
    if (shown.length) store.dispatch(removeIssues(day.of, day.date, !random(5) ? shown : [one(shown)]));
  };
  const trouble = [
    // Each with a reason of its own: the same alert shows only once.
    () => service.addRule({ ...writing(), status: 400, message: `No, at ${Date.now()}` }),
    () => store.dispatch(connectionChange(random(5) < 3)),
    () => service.addRule({ ...writing(), times: 2, status: one([408, 429, 502]) }),
    () => service.addRule({ ...writing(), times: 6, status: 500 }),
    () => service.addRule({ ...writing(), lose: true }),
    () => service.addRule({ ...writing(), delayMs: random(20_000) }),
    () => load(one(days)),
    // She reports herself, too.
    () => ann('POST', OWN.slice(1), [issue(one(parts), 7)]),
  ];
  const listen = () => {
    told.push(...alerts.items());
    alerts.change(() => []);
  };
  for (const end = Date.now() + 3_600_000; Date.now() < end; ) {
    for (const act of [report, one([report, remove]), one(trouble)]) void act();
    const next = Date.now() + 60_000;
    await waitFor(() => expect(Date.now()).toBeGreaterThan(next), { interval: 1000, timeout: 120_000 });
    listen();
  }
  service.clearRules();
  store.dispatch(connectionChange(true));
  await app.idle();
  listen();
  const refusals = service.requests().filter(({ method, status }) => method !== 'GET' && status === 400);
  expect(refusals.length).toBeGreaterThan(0);
  expect(told).toHaveLength(refusals.length);

  for (const day of days) {
    if (day.of.userId === 12) await load(day);
    const { currentIssues } = readAnswer(BodyMapDayIssues, await authedClient.get(dayPath(day.of, day.date)));
    const plain = (issues: BodyPartIssue[]) => issues.map(({ bodyPart, severity }) => `${bodyPart} ${severity}`).sort();
    expect([day.date, day.of.userId, ...plain(listOf(day))]).toEqual([
      day.date,
      day.of.userId,
      ...plain(currentIssues),
    ]);
  }
});
