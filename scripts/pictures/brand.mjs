// Renders the logo, the app's icons and the splash picture from mark.svg and wordmark.svg.

import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';

const here = (path) => fileURLToPath(new URL(path, import.meta.url));
const mark = readFileSync(here('mark.svg'), 'utf8');
const wordmark = readFileSync(here('wordmark.svg'), 'utf8');

const night = '#1c212f';
const white = '<style>svg * { fill: #fff; stroke: #fff }</style>';

/** The mark, `part` of the picture's size. */
const centred = (part) => `<div style="width: ${part * 100}%">${mark}</div>`;

const pictures = [
  {
    file: 'logo.png',
    size: 600,
    body: `<div style="width: 74%; margin: -8% 0 1%">${mark}</div><div style="width: 88%">${wordmark}</div>`,
  },
  { file: 'icon.png', size: 1024, style: `background: ${night}`, body: centred(0.78) },
  // Android cuts both to a circle of three fifths of their width, or to any shape round it.
  { file: 'icon-foreground.png', size: 1024, body: centred(0.56) },
  { file: 'icon-monochrome.png', size: 1024, body: white + centred(0.56) },
  { file: 'splash.png', size: 800, body: centred(0.82) },
  { file: 'favicon.png', size: 48, style: `background: ${night}; border-radius: 22%`, body: centred(0.98) },
];

const browser = await chromium.launch({ executablePath: process.env.CHROMIUM_PATH ?? '/usr/bin/chromium' });
const page = await browser.newPage();
for (const { file, size, style = '', body } of pictures) {
  await page.setViewportSize({ width: size, height: size });
  await page.setContent(`<style>
    body { margin: 0 }
    main { height: 100vh; display: flex; flex-direction: column; align-items: center; justify-content: center }
    svg { display: block }
  </style><main style="${style}">${body}</main>`);
  await page.screenshot({ path: here(`../../assets/${file}`), omitBackground: true });
}
await browser.close();
