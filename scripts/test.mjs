// Every check of the code: `npm test`. Some of them: `npm test -- lint units`. The builds for phones too: `npm test -- all`.
import './prepare.mjs';

import { spawn, spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { availableParallelism } from 'node:os';

import { findChromium } from '../tests/browser/chromium.mjs';
import { localSettings } from './localSettings.mjs';

const bundle = (platform, ...options) => [
  'node_modules/expo/bin/cli',
  'export',
  '-p',
  platform,
  '--output-dir',
  `dist/${platform}`,
  ...options,
];
// As for the stores: without source maps the bytecode holds debug data, too.
const phoneBundle = (platform) => bundle(platform, '--source-maps');
const journeys = readdirSync('tests/browser').filter((name) => name.endsWith('.test.mjs'));
const journeyOptions = ['--test-reporter=spec', `--test-concurrency=${availableParallelism()}`];

/** What stands together runs at the same time. */
const stages = [
  {
    lint: ['node_modules/@biomejs/biome/bin/biome', 'check'],
    types: ['node_modules/typescript/bin/tsc', '--noEmit'],
    borders: ['scripts/borders.mjs'],
    acknowledgements: ['scripts/acknowledgements.mjs', '--check'],
  },
  // The build for the browser also finds components that break React's rules.
  { units: ['node_modules/jest/bin/jest.js'], web: bundle('web') },
  { journeys: ['--import', 'tsx', '--test', ...journeyOptions, ...journeys.map((name) => `tests/browser/${name}`)] },
  { android: phoneBundle('android'), ios: phoneBundle('ios'), projects: ['scripts/nativeProjects.mjs'] },
];
const names = stages.flatMap(Object.keys);
const chosen = process.argv.slice(2);
const unknown = chosen.filter((name) => name !== 'all' && !names.includes(name));
if (unknown.length) {
  console.error(`No check is called "${unknown.join(' ')}". There are: ${names.join(', ')}, and all.`);
  process.exit(1);
}
if (chosen.length === 0) stages.pop();
// They go through that build.
if (chosen.includes('journeys')) chosen.push('web');
const isChosen = (name) => chosen.length === 0 || chosen.includes('all') || chosen.includes(name);

const env = {
  ...process.env,
  EXPO_OFFLINE: '1',
  EXPO_NO_DOTENV: '1',
  EXPO_NO_TELEMETRY: '1',
  ...localSettings('http://service.test/'),
};

function installChromium() {
  const isDebian = spawnSync('apt-get', ['--version']).status === 0;
  const shell = process.getuid?.() === 0 ? ['sh', '-c'] : ['sudo', 'sh', '-c'];
  const [command, ...args] = [...shell, 'apt-get update && apt-get install -y --no-install-recommends chromium'];
  if (isDebian) spawnSync(command, args, { stdio: 'inherit' });
}

/** Runs one check, and shows what it says if it fails. */
async function passes([name, args]) {
  if (name === 'journeys' && !findChromium()) installChromium();
  if (name === 'journeys' && !findChromium()) {
    console.log('✗ journeys need Chromium or Chrome. Install one, or name it: CHROMIUM=/path/to/it npm test');
    return false;
  }
  const start = Date.now();
  const child = spawn(process.execPath, args, { env, stdio: ['ignore', 'pipe', 'pipe'] });
  let output = '';
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8').on('data', (text) => {
      output += text;
    });
  }
  const code = await new Promise((resolve) => child.on('close', resolve));
  const tally = /^Tests: +.*|^ℹ pass .*/m.exec(output)?.[0] ?? '';
  if (code !== 0) console.log(`\n${output}`);
  console.log(`${code === 0 ? '✓' : '✗'} ${name} (${Math.round((Date.now() - start) / 1000)} s) ${tally}`);
  return code === 0;
}

const results = [];
for (const stage of stages) {
  const checks = Object.entries(stage).filter(([name]) => isChosen(name));
  if (checks.length) console.log(`${checks.map(([name]) => name).join(', ')} …`);
  results.push(...(await Promise.all(checks.map(passes))));
}
const passed = results.filter(Boolean).length;
console.log(`\n${passed} passed, ${results.length - passed} failed`);
process.exitCode = passed === results.length ? 0 : 1;
