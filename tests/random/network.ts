import axios, { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';

import { authedClient, loginClient } from '@/platform/http';
import { liveSocket } from '@/platform/liveSocket';

import type { Service, SocketEvent } from '../../service';
import { failure, success, withHost } from '../../service/answer';
import { createData } from '../../service/data';
import { Refusal } from '../../service/refusal';
import { createRouter } from '../../service/router';
import { routes } from '../../service/routes';
import type { randomFrom } from '../unit/random';
import { wait } from './clock';

/** What becomes of a request, and how long it takes (ms). */
type Fate = [how: 'arrives' | 'is lost' | 'gets no answer' | 'fails' | 'is refused' | 'has no valid token', ms: number];

/** For the next requests, one after the other: the same befalls most of them. Null: all is well. */
export const fewFates = (random: ReturnType<typeof randomFrom>) => {
  const how = random.one(['arrives', 'is lost', 'gets no answer', 'fails', 'is refused'] as const);
  const others = random.one(['is lost', 'fails', 'has no valid token', how] as const);
  return Array.from({ length: 1 + random(5) }, (_, at): Fate | null =>
    random(4) ? [at ? others : how, random.one([20, 20, 200, 3000, 15_000])] : null,
  );
};

const answerTo = createRouter(routes);

/** The local service in the same memory, and the network between it and the phone. */
export function createNetwork() {
  const data = createData();
  let isUp = true;
  let hasLinks = true;
  let count = 0;
  const changes: { userId: number | undefined; path: string }[] = [];
  let fates: (Fate | null)[] = [];

  const service = {
    scheme: 'pelidor',
    sendSocketEvent: (event: SocketEvent) => links.filter((link) => link.send(event)).length,
  } as Service;

  function answer(method: string, address: string, authorization: string, body?: unknown) {
    const { pathname, search } = new URL(address, 'http://service');
    const asked = { method, path: pathname.replace(/\/+$/, ''), query: search, headers: { authorization }, body };
    try {
      return success(answerTo(asked, data, service));
    } catch (error) {
      return failure(error);
    }
  }

  async function carry(config: InternalAxiosRequestConfig, fate?: Fate | null): Promise<AxiosResponse> {
    const { method = 'get', data: body, headers } = config;
    const userId = data.tokens.userOfAccess(String(headers.get('Authorization')).replace('Bearer ', ''));
    if (method !== 'get') changes.push({ userId, path: axios.getUri(config) });
    count += 1;
    const [how, ms] = fate ?? ['arrives', 40];
    const lost = () => new AxiosError('Network Error', AxiosError.ERR_NETWORK, config);
    await wait(ms / 2);
    if (!isUp || how === 'is lost') throw lost();
    // No service refuses to show something.
    const isRefused = how === 'is refused' && method !== 'get';
    const status = isRefused ? 400 : { fails: 500, 'has no valid token': 401 }[how as string];
    const result = status
      ? failure(new Refusal(status, 'No'))
      : answer(
          method.toUpperCase(),
          axios.getUri(config),
          String(headers.get('Authorization')),
          /^[{[]/.test(body) ? JSON.parse(body) : Object.fromEntries(new URLSearchParams(body)),
        );
    await wait(ms / 2);
    if (!isUp || how === 'gets no answer') throw lost();
    const response = {
      status: result.status,
      statusText: '',
      data: result.body,
      headers: { ...result.headers, date: new Date().toUTCString() },
      config,
    };
    if (result.status < 300) return response;
    throw new AxiosError(`Status ${result.status}`, AxiosError.ERR_BAD_RESPONSE, config, undefined, response);
  }
  authedClient.defaults.adapter = (config) => carry(config, fates.shift());
  loginClient.defaults.adapter = (config) => carry(config);

  /** One of the app's live links: its own socket, which finds this network below it. */
  function createLink(namespace: SocketEvent['namespace']) {
    const socket = liveSocket(namespace);
    let isWanted = false;
    let userId: number | undefined;
    const tell = (event: string, payload?: unknown) => {
      for (const listener of socket.listeners(event)) listener(payload);
    };
    const later = (ms: number, act: () => void) => {
      const { id } = socket;
      setTimeout(() => socket.id === id && act(), ms);
    };
    const open = () => {
      if (!isWanted || socket.connected) return;
      if (!isUp || !hasLinks) return later(1000, open);
      Object.assign(socket, { connected: true, id: `${Math.random()}` });
      tell('connect');
    };
    const close = () => {
      Object.assign(socket, { connected: false, id: undefined });
      userId = undefined;
    };
    Object.assign(socket, {
      connect: () => {
        isWanted = true;
        later(50, open);
      },
      disconnect: () => {
        isWanted = false;
        close();
      },
      emit: (event: string, { token = '' }: { token?: string }) => {
        if (event !== 'authentication') return;
        later(30, () => {
          userId = data.tokens.userOfAccess(token);
          if (userId) tell('authenticated');
        });
      },
    });
    return {
      drop: () => {
        if (!socket.connected) return;
        close();
        tell('disconnect');
        later(1000, open);
      },
      send: ({ namespace: to, event, payload, userId: whose = userId }: SocketEvent) => {
        if (to !== namespace || !userId || whose !== userId) return false;
        later(20, () => tell(event, payload && JSON.parse(withHost(payload))));
        return true;
      },
    };
  }
  const links = [createLink('messaging'), createLink('notifications')];

  return {
    data,
    /** What somebody does on another phone: he has a network. */
    ask: <Result>(userId: number, method: string, path: string, body?: unknown) => {
      const result = answer(method, path, `Bearer ${data.tokens.issue(userId).access_token}`, body);
      if (result.status >= 300) throw new Error(`${method} ${path}: ${result.status} ${result.headers.message}`);
      return JSON.parse(String(result.body) || '[]') as Result;
    },
    count: () => count,
    /** What this phone has asked to change in somebody's name. */
    changesBy: (user: number) => changes.filter(({ userId }) => userId === user).map(({ path }) => path),
    expect: (next: (Fate | null)[]) => {
      fates = [...next];
    },
    blockLinks: () => {
      hasLinks = false;
      for (const link of links) link.drop();
    },
    change: (isNowUp: boolean) => {
      isUp = isNowUp;
      if (!isUp) for (const link of links) link.drop();
    },
  };
}
