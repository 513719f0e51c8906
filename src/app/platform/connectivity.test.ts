import { watchConnectivity } from './connectivity';

type Listener = () => void;
const mockListeners = new Set<Listener>();
const changeNetwork = () => [...mockListeners].map((listener) => listener());
jest.mock('./networkChange', () => ({
  onNetworkChange(listener: Listener) {
    mockListeners.add(listener);
    listener();
    return () => mockListeners.delete(listener);
  },
}));
const mockRequests = new Set<(hasPage: boolean) => void>();
const request = (hasPage = false) => [...mockRequests].map((listener) => listener(hasPage));
jest.mock('./http', () => ({
  isPage: jest.requireActual('./http').isPage,
  onRequest(listener: (hasPage: boolean) => void) {
    mockRequests.add(listener);
    return () => mockRequests.delete(listener);
  },
}));

type Probe = {
  address: string;
  answer: (status?: number, body?: string) => Promise<void>;
  fail: () => Promise<void>;
  signal: AbortSignal;
};

let stop = () => {};
afterEach(() => stop());

function watch() {
  const probes: Probe[] = [];
  jest.spyOn(globalThis, 'fetch').mockImplementation(
    (asked, init) =>
      new Promise((resolve, reject) => {
        const signal = (init ?? (asked as Request)).signal as AbortSignal;
        signal.addEventListener('abort', () => reject(new Error('Aborted')));
        const settled = (settle: () => void) => {
          settle();
          return jest.advanceTimersByTimeAsync(0);
        };
        probes.push({
          address: (asked as Request).url ?? asked,
          answer: (status = 200, body) => settled(() => resolve(new Response(body, { status }))),
          fail: () => settled(() => reject(new Error('No network'))),
          signal,
        });
      }),
  );
  const said: boolean[] = [];
  stop = watchConnectivity('https://service.test/ping', (isOnline) => said.push(isOnline));
  return { probes, said };
}

test('says whether the address answers, at first and at every change', async () => {
  const { probes, said } = watch();
  expect(said).toEqual([]);
  await probes[0]?.answer(404);
  changeNetwork();
  await probes[1]?.answer();
  expect(said).toEqual([true]);
  changeNetwork();
  await probes[2]?.fail();
  await jest.advanceTimersByTimeAsync(1000);
  await probes[3]?.fail();
  expect(said).toEqual([true, false]);
  await jest.advanceTimersByTimeAsync(5000);
  await probes[4]?.answer();
  expect(said).toEqual([true, false, true]);
});

test("a hotel's network is none until the service itself answers", async () => {
  const { probes, said } = watch();
  const answer = async (...of: Parameters<Probe['answer']>) => {
    await probes.at(-1)?.answer();
    await probes.at(-1)?.answer(...of);
  };
  await probes[0]?.answer();
  request(true);
  await answer(200, '<html>Welcome</html>');
  await jest.advanceTimersByTimeAsync(1000);
  await answer(200, '<html>Welcome</html>');
  expect(said).toEqual([true, false]);
  await jest.advanceTimersByTimeAsync(5000);
  await answer(401, '{}');
  expect(said).toEqual([true, false, true]);
  const asked = probes.map(({ address }) => address).filter((address) => address.includes('/me'));
  expect(new Set(asked).size).toBe(3);

  // A page that the service itself has sent.
  request(true);
  await answer(401, '{}');
  expect(said).toHaveLength(3);
});

test('one lost request is no lost network, two are', async () => {
  const { probes, said } = watch();
  await probes[0]?.answer();
  request();
  await jest.advanceTimersByTimeAsync(30_000);
  await probes[1]?.fail();
  await jest.advanceTimersByTimeAsync(1000);
  await probes[2]?.answer();
  request();
  await jest.advanceTimersByTimeAsync(30_000);
  await probes[3]?.fail();
  expect(said).toEqual([true]);
  await jest.advanceTimersByTimeAsync(1000);
  await probes[4]?.fail();
  expect(said).toEqual([true, false]);
});

test('a network that answers is asked again only while the app uses it', async () => {
  const { probes } = watch();
  await probes[0]?.answer();
  await jest.advanceTimersByTimeAsync(3_600_000);
  expect(probes).toHaveLength(1);
  request();
  request();
  expect(probes).toHaveLength(2);
  await probes[1]?.answer();
  // Of the request itself nothing is known yet.
  await jest.advanceTimersByTimeAsync(30_000);
  expect(probes).toHaveLength(3);
  await probes[2]?.answer();
  await jest.advanceTimersByTimeAsync(3_600_000);
  expect(probes).toHaveLength(3);
});

test('without an answer the pauses grow, until the phone changes its network', async () => {
  const { probes } = watch();
  for (const [tries, seconds] of [5, 10, 15, 15].entries()) {
    await probes[tries]?.fail();
    await jest.advanceTimersByTimeAsync(seconds * 1000 - 1);
    expect(probes).toHaveLength(tries + 1);
    await jest.advanceTimersByTimeAsync(1);
    expect(probes).toHaveLength(tries + 2);
  }
  changeNetwork();
  await probes[5]?.fail();
  await jest.advanceTimersByTimeAsync(5000);
  expect(probes).toHaveLength(7);
});

test('an address that keeps silent does not answer', async () => {
  const { said } = watch();
  await jest.advanceTimersByTimeAsync(10_000);
  expect(said).toEqual([false]);
});

test('the moment without any, between two networks, is no lost network', async () => {
  const { probes, said } = watch();
  await probes[0]?.answer();
  changeNetwork();
  await probes[1]?.fail();
  changeNetwork();
  await probes[2]?.answer();
  await jest.advanceTimersByTimeAsync(5000);
  expect(said).toEqual([true]);
});

test('another network is asked at once, and what the last one still says does not count', async () => {
  const { probes, said } = watch();
  changeNetwork();
  await probes[1]?.answer();
  await probes[0]?.fail();
  expect(said).toEqual([true]);
  request();
  await jest.advanceTimersByTimeAsync(30_000);
  expect(probes).toHaveLength(3);
});

test('nothing is asked or said after the end', async () => {
  const { probes, said } = watch();
  stop();
  changeNetwork();
  request();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(probes).toHaveLength(1);
  expect(probes[0]?.signal.aborted).toBe(true);
  expect(said).toEqual([]);
});
