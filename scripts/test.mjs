// Every check of the code: `npm test`. Some of them: `npm test -- lint units`. The builds for phones too: `npm test -- all`.
import './prepare.mjs';

import { spawn, spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';

import { findChromium } from '../tests/browser/chromium.mjs';
import { localSettings } from './localSettings.mjs';

const bundle = (platform) => [
  'node_modules/expo/bin/cli',
  'export',
  '-p',
  platform,
  '--output-dir',
  `dist/${platform}`,
];
const journeys = readdirSync('tests/browser').filter((name) => name.endsWith('.test.mjs'));

/** What stands together runs at the same time. */
const stages = [
  {
    lint: ['node_modules/@biomejs/biome/bin/biome', 'check'],
    types: ['node_modules/typescript/bin/tsc', '--noEmit'],
    borders: ['scripts/borders.mjs'],
  },
  // The build for the browser also finds components that break React's rules.
  { units: ['node_modules/jest/bin/jest.js'], web: bundle('web') },
  { journeys: ['--import', 'tsx', '--test', ...journeys.map((name) => `tests/browser/${name}`)] },
  { android: bundle('android'), ios: bundle('ios'), projects: ['scripts/nativeProjects.mjs'] },
];
const chosen = process.argv.slice(2);
if (chosen.length === 0) stages.pop();
const isChosen = (name) => chosen.length === 0 || chosen.includes('all') || chosen.includes(name);

function installChromium() {
  const isDebian = spawnSync('apt-get', ['--version']).status === 0;
  const shell = process.getuid?.() === 0 ? ['sh', '-c'] : ['sudo', 'sh', '-c'];
  const install = [...shell, 'apt-get update && apt-get install -y chromium'];
  if (isDebian) spawnSync(install[0], install.slice(1), { stdio: 'inherit' });
  if (findChromium()) return;
  console.error('The journeys need Chromium or Chrome. Install one, or name it: CHROMIUM=/path/to/it npm test');
  process.exit(1);
}
if (isChosen('journeys') && !findChromium()) installChromium();

const env = {
  ...process.env,
  EXPO_OFFLINE: '1',
  EXPO_NO_DOTENV: '1',
  EXPO_NO_TELEMETRY: '1',
  ...localSettings('http://service.test/'),
};

/** Runs one check, and shows what it says if it fails. */
async function passes([name, args]) {
  const start = Date.now();
  const child = spawn(process.execPath, args, { env, stdio: ['ignore', 'pipe', 'pipe'] });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8').on('data', (text) => {
      output += text;
    });
  }
  const code = await new Promise((resolve) => child.on('close', resolve));
  const tally = /^Tests: +.*|^# pass .*/m.exec(output)?.[0] ?? '';
  if (code !== 0) console.log(`\n${output}`);
  console.log(`${code === 0 ? '✓' : '✗'} ${name} (${Math.round((Date.now() - start) / 1000)} s) ${tally}`);
  return code === 0;
}

const results = [];
for (const stage of stages) {
  const checks = Object.entries(stage).filter(([name]) => isChosen(name));
  results.push(...(await Promise.all(checks.map(passes))));
}
const passed = results.filter(Boolean).length;
console.log(`\n${passed} passed, ${results.length - passed} failed`);
// None is no success either: a name was mistyped.
process.exitCode = passed > 0 && passed === results.length ? 0 : 1;
