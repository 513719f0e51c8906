// Runs before the presets, which put react-native's and Expo's mocked network in place of Node's.
const names = [
  'fetch',
  'Headers',
  'Request',
  'Response',
  'FormData',
  'Blob',
  'AbortController',
  'AbortSignal',
  'URL',
  'URLSearchParams',
  'TextDecoder',
  'ReadableStream',
];
globalThis.__nodeNetwork = Object.fromEntries(names.map((name) => [name, globalThis[name]]));

// The settings of every test, whatever the shell says.
for (const name of require('../../buildSettings').names) delete process.env[name];
Object.assign(process.env, {
  API_URL: 'http://localhost:1/',
  SOCKET_API_URL: 'http://localhost:1/',
  CLIENT_ID: 'test-client',
  CLIENT_SECRET: 'test-secret',
});

// Every run begins on the same Friday at noon. On other days a week's habits stand elsewhere, and at night a day ends.
const RealDate = Date;
const shift = new RealDate(2027, 0, 1, 12) - RealDate.now();
globalThis.Date = class extends RealDate {
  constructor(...parts) {
    super(...(parts.length ? parts : [RealDate.now() + shift]));
  }

  static now() {
    return RealDate.now() + shift;
  }
};
