import { expectBody, number, oneOf, optional, text } from '../body';
import type { SocketEvent, TestRule } from '../index';
import { publicRoute } from '../router';

const anything = (_value: unknown): _value is unknown => true;

/** The methods of the service, for tests in another process. */
export const testSwitches = [
  publicRoute('POST', '/_test/rules', ({ body, service }) =>
    service.addRule(
      expectBody<TestRule>(body, {
        method: optional(text),
        path: text,
        times: optional(number),
        delayMs: optional(number),
        drop: optional(oneOf(true)),
        lose: optional(oneOf(true)),
        sparse: optional(oneOf(true)),
        status: optional(number),
        done: optional(oneOf(true)),
        message: optional(text),
        body: anything,
      }),
    ),
  ),
  publicRoute('DELETE', '/_test/rules', ({ service }) => service.clearRules()),
  publicRoute('GET', '/_test/requests', ({ service }) => service.requests()),
  publicRoute('DELETE', '/_test/requests', ({ service }) => service.clearRequests()),
  publicRoute('POST', '/_test/tokens', ({ body, service }) =>
    service.tokens(
      expectBody(body, {
        action: optional(oneOf('expire', 'revoke')),
        userId: optional(number),
        expiresIn: optional(number),
      }),
    ),
  ),
  publicRoute('POST', '/_test/reset', ({ body, service }) => service.reset(expectBody(body, { now: optional(text) }))),
  publicRoute('POST', '/_test/socket', ({ body, service }) => ({
    delivered: service.sendSocketEvent(
      expectBody<SocketEvent>(body, {
        namespace: oneOf('messaging', 'notifications'),
        event: text,
        payload: anything,
        userId: optional(number),
      }),
    ),
  })),
];
