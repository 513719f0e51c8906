// The app in a browser, with the local service behind it: `npm start`.
import './prepare.mjs';

import { spawn } from 'node:child_process';
import { existsSync } from 'node:fs';
import { connect } from 'node:net';

import { localSettings } from './localSettings.mjs';

if (existsSync('.env')) process.loadEnvFile('.env');
const port = process.env.PORT || '8081';
const servicePort = process.env.SERVICE_PORT || '4000';
// Another service than the local one can be set.
const isLocal = !process.env.API_URL;

const given = Object.fromEntries(Object.entries(process.env).filter(([, value]) => value));
const env = {
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  // Its answers tell whether there is a network.
  ...(isLocal ? localSettings(`http://localhost:${servicePort}/`) : { WEBSITE_URL: process.env.API_URL }),
  ...given,
};

const children = new Set();
let isEnding = false;
function end(code) {
  if (isEnding) return;
  isEnding = true;
  process.exitCode = code;
  // Each child leads a group of its own, with the processes that it has started.
  for (const { pid } of children) process.kill(-pid, 'SIGTERM');
  if (children.size === 0) process.exit();
}
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => end(0));

function run(name, args, more) {
  const child = spawn(process.execPath, args, {
    env: { ...env, ...more },
    stdio: ['ignore', 'inherit', 'inherit'],
    detached: true,
  });
  children.add(child);
  child.on('exit', (code, signal) => {
    children.delete(child);
    if (!isEnding) console.error(`\n${name} has ended (${signal || `code ${code}`}), and all else with it.`);
    end(1);
    if (children.size === 0) process.exit();
  });
}

async function expectFree(number, name) {
  const isTaken = await new Promise((resolve) => {
    const socket = connect(Number(number), 'localhost', () => {
      socket.destroy();
      resolve(true);
    });
    socket.on('error', () => resolve(false));
  });
  if (!isTaken) return;
  console.error(`Port ${number} is taken. Choose another one: ${name}=${Number(number) + 1} npm start`);
  process.exit(1);
}

/** The first answer at an address. */
async function answer(url) {
  for (;;) {
    try {
      return await fetch(url);
    } catch {
      await new Promise((resolve) => setTimeout(resolve, 200));
    }
  }
}

await expectFree(port, 'PORT');
if (isLocal) {
  await expectFree(servicePort, 'SERVICE_PORT');
  const watch = ['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false'];
  run('The local service', [...watch, 'service/main.ts'], { PORT: servicePort });
}
run('The app', ['node_modules/expo/bin/cli', 'start', '--localhost', '--port', port]);

const address = `http://localhost:${port}`;
if (isLocal) await answer(`${env.API_URL}ping`);
const page = await (await answer(address)).text();
const [, bundle] = /<script src="([^"]+)"/.exec(page) || [];
// The first one takes a while.
const { ok } = await answer(address + bundle);

console.log(`
${ok ? 'The app runs at' : 'The app has a fault, see above. Once that is mended, it runs at'} ${address}
${
  isLocal
    ? `
  athlete  ann.lee@example.test    password  training1
  coach    cole.hart@example.test  password  training1
`
    : `It talks to ${env.API_URL}\n`
}
Ctrl-C ends it.`);
