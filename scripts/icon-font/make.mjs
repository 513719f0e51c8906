// Builds assets/fonts/pelidor-icons.ttf and the map from glyph names to code points.
// glyphs.json names each glyph's drawing: an icon of the Phosphor set, or a file of our own in drawings/.

import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { fileURLToPath } from 'node:url';
import svg2ttf from 'svg2ttf';
import svgpath from 'svgpath';

const require = createRequire(import.meta.url);
const here = (path) => fileURLToPath(new URL(path, import.meta.url));

// Code points that other systems know; every other glyph gets the next free one.
const fixedCodes = {
  link: 0xe977,
  'distance-covered': 0xe978,
  'distance-covered1': 0xe979,
  'heart-rate': 0xe97a,
  'sleep-moon': 0xe97b,
  steps: 0xe97c,
  'watch-sync': 0xe97d,
  'watch-heart-rate': 0xe97e,
  recurring: 0xe97f,
  skip: 0xe980,
  target: 0xe981,
  'fork-knife': 0xe982,
  wrench: 0xe9c7,
  'force-plate': 0xe9f9,
};

const drawingSize = 256;
const strokeWidth = 16;
const emSize = 1024;
const descent = 64;
// The set leaves a wide margin round its icons; without it a glyph fills its size.
const usualScale = (emSize / drawingSize) * (8 / 7);
// A triangle looks centred when its weight is in the middle, not its edges.
const pointingRight = ['play', 'play-fill', 'paper-plane-right'];

const PathKit = await require('pathkit-wasm/bin/pathkit.js')({
  wasmBinary: readFileSync(require.resolve('pathkit-wasm/bin/pathkit.wasm')),
});
const phosphor = require('@iconify-json/ph/icons.json').icons;

/** The outline of a stroke, since fonts know only filled shapes. Overlapping strokes add up: all run one way round. */
function outlineOfStroke(d) {
  const path = PathKit.FromSVGString(d);
  path.stroke({ width: strokeWidth, cap: PathKit.StrokeCap.ROUND, join: PathKit.StrokeJoin.ROUND });
  const outline = path.toSVGString();
  path.delete();
  return outline;
}

const pathsIn = (svg) => Array.from(svg.matchAll(/ d="([^"]+)"/g), ([, d]) => d);

function outlineOf(icon) {
  const own = here(`drawings/${icon}.svg`);
  if (existsSync(own)) return pathsIn(readFileSync(own, 'utf8')).map(outlineOfStroke).join('');
  if (phosphor[icon]) return pathsIn(phosphor[icon].body).join('');
  throw new Error(`No drawing is called "${icon}"`);
}

/** The outline in the middle of the font's square, as large as the others unless that would cut it off. */
function fitted(outline, icon) {
  const path = PathKit.FromSVGString(outline);
  const { fLeft, fTop, fRight, fBottom } = path.computeTightBounds();
  path.delete();
  const scale = Math.min(usualScale, emSize / (fRight - fLeft), emSize / (fBottom - fTop));
  const middle = pointingRight.includes(icon) ? drawingSize / 2 : (fLeft + fRight) / 2;
  return svgpath(outline)
    .translate(-middle, -(fTop + fBottom) / 2)
    .scale(scale, -scale)
    .translate(emSize / 2, emSize / 2 - descent)
    .round(1)
    .toString();
}

const icons = JSON.parse(readFileSync(here('glyphs.json'), 'utf8'));
const taken = new Set(Object.values(fixedCodes));
let nextCode = 0xe900;
const codes = {};
const glyphs = Object.entries(icons).map(([name, icon]) => {
  while (taken.has(nextCode)) nextCode += 1;
  codes[name] = fixedCodes[name] ?? nextCode++;
  return `<glyph glyph-name="${name}" unicode="&#${codes[name]};" d="${fitted(outlineOf(icon), icon)}"/>`;
});

const font = `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="pelidor-icons" horiz-adv-x="${emSize}">
<font-face font-family="pelidor-icons" units-per-em="${emSize}" ascent="${emSize - descent}" descent="${-descent}"/>
<missing-glyph/>
${glyphs.join('\n')}
</font></defs></svg>`;

const ttf = svg2ttf(font, { ts: 0, description: 'Icons of the Pelidor app', url: ' ' });
writeFileSync(here('../../assets/fonts/pelidor-icons.ttf'), ttf.buffer);
writeFileSync(here('../../src/app/shared/ui/glyphs.generated.json'), `${JSON.stringify(codes, null, 2)}\n`);
