import { type Service, startService } from '.';
import { type Ask, askAs } from './askAs';

/**
 * For a file of tests, each of which gets a service of its own: `const as = serviceForEachTest()`, and then
 * `const ann = as('ann.lee')` sends Ann's requests. `now`: the time at which its clock stands.
 */
export function serviceForEachTest(now?: string) {
  let service: Service;
  beforeEach(async () => {
    jest.useRealTimers();
    service = await startService();
    if (now) service.reset({ now });
  });
  afterEach(() => service.close());

  return (name: string): Ask => {
    const signedIn = new WeakMap<Service, Promise<Ask>>();
    return async (...request) => {
      const ask = signedIn.get(service) ?? askAs(service, name);
      signedIn.set(service, ask);
      return (await ask)(...request);
    };
  };
}
