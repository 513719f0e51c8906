import { io } from 'socket.io-client';

import type { TokenResponse } from '@/modules/auth/types';
import type { MediaItem } from '@/shared/types';

import type { CurrentUser } from '../src/app/shared/types';
import { type Service, startService } from '.';

let service: Service;

beforeEach(async () => {
  jest.useRealTimers();
  service = await startService();
});

afterEach(() => service.close());

async function ask<T = unknown>(
  method: string,
  path: string,
  { token = '', body }: { token?: string; body?: unknown } = {},
) {
  const isPlain = body instanceof URLSearchParams || body instanceof FormData;
  const response = await fetch(`${service.url}${path}`, {
    method,
    headers: { authorization: `Bearer ${token}`, ...(!isPlain && { 'content-type': 'application/json' }) },
    body: isPlain ? body : JSON.stringify(body),
    redirect: 'manual',
  });
  const text = await response.text();
  return {
    response,
    status: response.status,
    message: response.headers.get('message'),
    body: JSON.parse(text || 'null') as T,
  };
}

const grant = (fields: Record<string, string>) =>
  ask<TokenResponse>('POST', 'oauth/token', { body: new URLSearchParams(fields) });

const signIn = async (username: string, password = 'training1') =>
  (await grant({ grant_type: 'password', username: `${username}@example.test`, password })).body.access_token;

const me = async (token: string) => (await ask<CurrentUser>('GET', 'me', { token })).body;

describe('tokens', () => {
  it('are granted to those who have an account; others get a reason', async () => {
    const { response } = await ask('GET', 'login/sso/tarnwick');
    const signOnToken = response.headers.get('location')?.replace('pelidor://ssoLogin/', '') ?? '';
    const cases: [Record<string, string>, number | null][] = [
      [{ grant_type: 'password', username: ' Ann.Lee@example.test ', password: 'training1' }, 12],
      [{ grant_type: 'password', username: 'ann.lee@example.test', password: 'Training1' }, null],
      [{ grant_type: 'google', tokenid: 'google:ann.lee@example.test' }, 12],
      [{ grant_type: 'google', tokenid: 'google:ben.roy@example.test' }, null],
      [{ grant_type: 'apple', code: 'apple:ann.lee@example.test' }, null],
      [{ grant_type: 'sso_token', token: signOnToken }, 16],
      [{ grant_type: 'sso_token', token: signOnToken }, null],
      [{ grant_type: 'refresh_token', refresh_token: 'unknown' }, null],
      [{ grant_type: 'none' }, null],
    ];
    for (const [fields, userId] of cases) {
      const { status, message, body } = await grant(fields);
      if (userId) expect(await me(body.access_token)).toMatchObject({ id: userId });
      else
        expect([fields, status, message, body]).toMatchObject([
          fields,
          400,
          'No account found.',
          { error_description: 'No account found.' },
        ]);
    }
  });

  it('can be renewed when the service has started again, but not after a reset', async () => {
    const { body } = await grant({ grant_type: 'password', username: 'ann.lee@example.test', password: 'training1' });
    const renew = async () =>
      (await grant({ grant_type: 'refresh_token', refresh_token: body.refresh_token ?? '' })).status;
    await service.close();
    service = await startService();
    expect(await renew()).toBe(200);
    service.reset();
    expect(await renew()).toBe(400);
  });

  it('are asked for at the provider by those who have single sign-on', async () => {
    const lookUp = async (email: string) => (await ask('GET', `users/${encodeURIComponent(email)}/sso`)).body;
    expect(await lookUp('eva.stone@example.test')).toEqual({ ssoId: 'tarnwick', loginName: 'Tarnwick ID' });
    expect(await lookUp('ann.lee@example.test')).toEqual({});
    const { response } = await ask(
      'GET',
      `login/sso/tarnwick?returnTo=${encodeURIComponent('http://app.test/?phone=ios')}`,
    );
    expect(response.headers.get('location')).toMatch(/^http:\/\/app\.test\/\?phone=ios&token=.+/);
  });

  it('can be refreshed when expired, not when revoked', async () => {
    const { body: first } = await grant({
      grant_type: 'password',
      username: 'ann.lee@example.test',
      password: 'training1',
    });
    const refresh = () => grant({ grant_type: 'refresh_token', refresh_token: first.refresh_token ?? '' });
    const coach = await signIn('cole.hart');

    service.tokens({ action: 'expire', userId: 12, expiresIn: 60 });
    expect((await ask('GET', 'me', { token: first.access_token })).status).toBe(401);
    const second = (await refresh()).body;
    expect(second.expires_in).toBe(60);
    expect((await me(second.access_token)).id).toBe(12);

    service.tokens({ action: 'revoke', userId: 12 });
    expect((await ask('GET', 'me', { token: second.access_token })).status).toBe(401);
    expect((await refresh()).status).toBe(400);
    expect((await me(coach)).id).toBe(7);
  });

  it('of a password reset work once', async () => {
    const reset = { body: { token: 'reset-12', password: 'another1' } };
    expect((await ask('POST', 'public/reset-password', reset)).status).toBe(400);
    await ask('POST', 'public/forgot-password', { body: { email: 'ann.lee@example.test' } });
    const { body } = await ask<{ accessToken: string }>('POST', 'public/reset-password', reset);
    expect((await me(body.accessToken)).id).toBe(12);
    expect((await ask('POST', 'public/reset-password', reset)).status).toBe(400);
    expect(await signIn('ann.lee')).toBeUndefined();
    expect(await signIn('ann.lee', 'another1')).toBeDefined();
  });
});

describe('registration', () => {
  const form = {
    firstName: 'Nora',
    lastName: 'Field',
    emailAddress: 'nora@example.test',
    password: 'secret12',
    confirmPassword: '',
    countryCode: 'US',
    mobileNumber: 0,
    gender: '',
    birth: '',
    gradYear: 0,
    resellerSlug: '',
    acceptAgreement: true,
    authenticationMethod: 'PASSWORD',
    registrationType: 'EXISTING_ORGANIZATION',
    accountCode: 0,
    userId: 0,
    easyJoinId: 0,
    organizationSsoId: null,
    appleCode: '',
    client_id: '',
    client_secret: '',
  };
  const register = (changes: object) =>
    ask<{ data: { accessToken: string } }>('POST', 'register', { body: { ...form, ...changes } });

  it('takes new athletes with the code of an organisation', async () => {
    const { body: found } = await ask<{ easyJoinId: number }[]>(
      'GET',
      'easy-joins?easyJoinCode=tarn2024&easyJoinPassword=JOIN500',
    );
    expect((await ask('GET', 'easy-joins?easyJoinCode=tarn2024&easyJoinPassword=')).status).toBe(204);
    const easyJoinId = found[0]?.easyJoinId;

    const { body } = await register({ easyJoinId, googleToken: 'google:nora@example.test' });
    expect(await me(body.data.accessToken)).toMatchObject({
      first: 'Nora',
      accountCode: 500,
      isRegistered: true,
      phone: '0',
    });
    expect(await signIn('nora', 'secret12')).toBeDefined();
    expect((await grant({ grant_type: 'google', tokenid: 'google:nora@example.test' })).status).toBe(200);

    const refusals = [{ easyJoinId: 99 }, { easyJoinId }, { easyJoinId, emailAddress: 'x@example.test', password: '' }];
    for (const changes of refusals)
      expect(await register(changes)).toMatchObject({ status: 400, message: expect.any(String) });
  });

  it('completes a waiting user, and nobody else', async () => {
    const completing = { registrationType: 'COMPLETE_REGISTRATION', accountCode: 500 };
    expect((await me(await signIn('deo.marsh'))).isRegistered).toBe(false);
    expect((await register({ ...completing, userId: 12 })).status).toBe(400);
    expect((await register({ ...completing, userId: 15, emailAddress: 'ann.lee@example.test' })).status).toBe(400);
    const { body } = await register({ ...completing, userId: 15 });
    expect(await me(body.data.accessToken)).toMatchObject({ id: 15, last: 'Field', isRegistered: true });
  });
});

it('gives each user what he may see', async () => {
  const tokens = { nobody: '', athlete: await signIn('ann.lee'), coach: await signIn('dana.moss') };
  const cases: [keyof typeof tokens, string, number][] = [
    ['nobody', 'me', 401],
    ['nobody', 'ping', 200],
    ['athlete', 'me/', 200],
    ['athlete', 'nowhere', 404],
    ['athlete', 'me/accounts/700/workouts/2024-03-07', 200],
    ['athlete', 'me/accounts/600/workouts/2024-03-07', 403],
    ['athlete', 'accounts/500/users/12/workouts/2024-03-07', 200],
    ['athlete', 'accounts/500/users/13/workouts/2024-03-07', 403],
    ['coach', 'accounts/500/users/13/workouts/2024-03-07', 200],
    ['coach', 'accounts/500/users/99/workouts/2024-03-07', 404],
    ['coach', 'accounts/700/users/12/workouts/2024-03-07', 403],
  ];
  for (const [who, path, status] of cases) {
    expect([who, path, (await ask('GET', path, { token: tokens[who] })).status]).toEqual([who, path, status]);
  }
});

it('shows the organisation that the user switches to, and changes of his profile', async () => {
  const token = await signIn('ann.lee');
  const { body: accounts } = await ask<{ id: number }[]>('GET', 'me/accounts', { token });
  expect(accounts.map(({ id }) => id)).toEqual([500, 700]);
  expect((await ask('PUT', 'me/accounts/600/current', { token })).status).toBe(403);
  await ask('PUT', 'me/accounts/700/current', { token });
  expect(await me(token)).toMatchObject({
    organizationName: 'Ostmere Club',
    userSettings: { feed: false, weight: 'lbs' },
  });

  const change = (body: object) => ask<CurrentUser>('PUT', 'me', { token, body });
  expect((await change({ birth: '1998-05-15', userSettings: { shareWearableData: false } })).status).toBe(200);
  await change({ userSkin: { darknessMode: true } });
  await change({ firstName: 'Anna', mobileNumber: null, emailAddress: 'anna@example.test' });
  expect((await change({ emailAddress: 'ben.roy@example.test' })).message).toBe(
    'This email address is already in use.',
  );
  expect(await me(token)).toMatchObject({
    first: 'Anna',
    last: 'Lee',
    email: 'anna@example.test',
    phone: '0',
    birth: '1998-05-15',
    accountCode: 700,
    userSkin: { darknessMode: true, primary: expect.any(String) },
    userSettings: { shareWearableData: 0, feed: false },
  });
});

it('shows where push messages of a phone go, as its push library last wrote it', async () => {
  const token = await signIn('ann.lee');
  const fetchEndpoint = () => ask('GET', 'me/pinpoint/endpoints/phone-1', { token });
  expect((await fetchEndpoint()).status).toBe(404);
  await ask('PUT', '_test/endpoints/phone-1', { body: { address: 'device', optOut: 'ALL' } });
  await ask('PUT', '_test/endpoints/phone-1', { body: { address: 'device', userId: '12' } });
  expect((await fetchEndpoint()).body).toEqual({ Address: 'device', OptOut: 'ALL', UserId: '12' });
});

describe('media', () => {
  const upload = (path: string, token: string, name: string, fileName = 'Run.GIF') => {
    const body = new FormData();
    body.append(name, new Blob(['0123456789'], { type: 'image/gif' }), fileName);
    body.append('title', 'IMAGE');
    return ask<MediaItem>('POST', path, { token, body });
  };

  it('come back as they were sent, whole or in parts', async () => {
    const token = await signIn('ann.lee');
    expect((await upload('media/upload/image', token, 'video')).status).toBe(400);
    const { body: medium } = await upload('media/upload/image', token, 'image');
    expect(medium).toMatchObject({ type: 'IMAGE', title: 'IMAGE', mediaKey: expect.stringMatching(/\.gif$/) });
    expect(service.requests().at(-1)?.body).toBe(
      '[{"name":"image","fileName":"Run.GIF","type":"image/gif","size":10},{"name":"title","value":"IMAGE"}]',
    );

    const parts = [
      [undefined, 200, '0123456789', null],
      ['bytes=2-4', 206, '234', 'bytes 2-4/10'],
      ['bytes=7-', 206, '789', 'bytes 7-9/10'],
      ['bytes=-2', 206, '89', 'bytes 8-9/10'],
      ['bytes=10-', 416, '', 'bytes */10'],
    ] as const;
    for (const [range, status, content, contentRange] of parts) {
      const answer = await fetch(medium.mediaUrl, { headers: range && { range } });
      expect([answer.status, await answer.text(), answer.headers.get('content-range')]).toEqual([
        status,
        content,
        contentRange,
      ]);
      expect(answer.headers.get('content-type')).toBe('image/gif');
    }
  });

  it('of the demo lie in their own directory only', async () => {
    expect((await ask('GET', 'files/people/..%2F..%2F..%2Fpackage.json')).status).toBe(404);
    expect((await ask('GET', 'files/%2E%2E/index.ts')).status).toBe(404);
  });
});

describe('test rules', () => {
  it('change the matching requests, in order, as often as they say', async () => {
    service.addRule({
      method: 'POST',
      path: '/me/accounts/*/conversations/**',
      status: 400,
      message: 'You cannot write here',
    });
    service.addRule({ path: '/ping', status: 503, times: 2, body: '' });
    service.addRule({ path: '/ping', status: 500, body: { late: true } });
    expect(await ask('GET', 'me/accounts/500/conversations/3')).toMatchObject({ status: 401 });
    expect(await ask('POST', 'me/accounts/500/conversations/3/messages')).toMatchObject({
      status: 400,
      message: 'You cannot write here',
      body: {},
    });
    const answers = [
      await ask('GET', 'ping'),
      await ask('GET', 'ping/'),
      await ask('GET', 'ping'),
      await ask('GET', 'ping'),
    ];
    expect(answers.map(({ status, body }) => [status, body])).toEqual([
      [503, null],
      [503, null],
      [500, { late: true }],
      [200, null],
    ]);
  });

  it('drop and delay requests until they are removed, over HTTP too', async () => {
    const rule = (body: object) => ask('POST', '_test/rules', { body });
    await rule({ path: '/**', times: 0, drop: true });
    await expect(ask('GET', 'ping')).rejects.toThrow('fetch failed');
    await expect(ask('GET', 'me/accounts')).rejects.toThrow('fetch failed');
    await ask('DELETE', '_test/rules');
    await rule({ path: '/ping', delayMs: 150 });
    const start = performance.now();
    expect((await ask('GET', 'ping?try=1')).status).toBe(200);
    expect(performance.now() - start).toBeGreaterThanOrEqual(149);
    const { body: log } = await ask<{ path: string }[]>('GET', '_test/requests');
    expect(log).toMatchObject([
      { path: '/ping', status: null },
      { path: '/me/accounts', status: null },
      { path: '/ping', query: 'try=1', status: 200 },
    ]);
  });

  it('lose the answer to a request that is carried out', async () => {
    const token = await signIn('ann.lee');
    service.addRule({ path: '/me', lose: true });
    await expect(ask('PUT', 'me', { token, body: { firstName: 'Anna' } })).rejects.toThrow('fetch failed');
    expect((await me(token)).first).toBe('Anna');
  });
});

it('sends socket events to authenticated links only', async () => {
  const token = await signIn('ann.lee');
  const link = io(`${service.url}messaging`, { transports: ['websocket'], reconnectionDelay: 10 });
  const heard = (event: string) => new Promise((resolve) => link.once(event, resolve));
  const typing = () =>
    service.sendSocketEvent({ namespace: 'messaging', event: 'isTyping', payload: { userId: 13 }, userId: 12 });

  await heard('connect');
  expect(typing()).toBe(0);
  link.emit('authentication', { token });
  await heard('authenticated');
  const payload = heard('isTyping');
  expect(typing()).toBe(1);
  expect(await payload).toEqual({ userId: 13 });

  // The client comes back by itself, as a stranger.
  const back = heard('connect');
  service.sendSocketEvent({ namespace: 'messaging', event: 'disconnect' });
  await back;
  expect(typing()).toBe(0);
  link.close();
});
