// Renders the moving background of the welcome screen, its first frame and the background of the error screen.
// Takes some minutes and needs ffmpeg.

import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { chromium } from 'playwright-core';

const here = (path) => fileURLToPath(new URL(path, import.meta.url));
const asset = (name) => here(`../../assets/${name}`);

const width = 720;
const height = 1280;
const seconds = 12;
const framesPerSecond = 30;

const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM_PATH ?? '/usr/bin/chromium',
  args: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
});
const page = await browser.newPage();
await page.setContent('<canvas></canvas>');
await page.evaluate(
  (fragmentShader) => {
    const canvas = document.querySelector('canvas');
    const gl = canvas.getContext('webgl2', { preserveDrawingBuffer: true });
    const program = gl.createProgram();
    const wholeCanvas = `#version 300 es
    void main() { gl_Position = vec4(vec2(gl_VertexID & 1, gl_VertexID >> 1) * 4.0 - 1.0, 0, 1); }`;
    for (const [type, source] of [
      [gl.VERTEX_SHADER, wholeCanvas],
      [gl.FRAGMENT_SHADER, fragmentShader],
    ]) {
      const shader = gl.createShader(type);
      gl.shaderSource(shader, source);
      gl.compileShader(shader);
      gl.attachShader(program, shader);
    }
    gl.linkProgram(program);
    if (!gl.getProgramParameter(program, gl.LINK_STATUS)) throw new Error(gl.getProgramInfoLog(program));
    gl.useProgram(program);

    window.draw = (turn, width, height) => {
      Object.assign(canvas, { width, height });
      gl.viewport(0, 0, width, height);
      gl.uniform2f(gl.getUniformLocation(program, 'size'), width, height);
      gl.uniform1f(gl.getUniformLocation(program, 'turn'), turn);
      gl.drawArrays(gl.TRIANGLES, 0, 3);
      return canvas.toDataURL('image/png').split(',')[1];
    };
  },
  readFileSync(here('plates.frag'), 'utf8'),
);

/** One frame, drawn twice as large as needed so that its edges are smooth once it is scaled down. */
const draw = async (turn, width, height) =>
  Buffer.from(await page.evaluate((options) => window.draw(...options), [turn, width * 2, height * 2]), 'base64');
const scaledDown = 'scale=iw/2:ih/2:flags=area';

/** Hands the frames to ffmpeg, one after the other. */
async function encode(frames, ...options) {
  const input = ['-f', 'image2pipe', '-r', framesPerSecond, '-i', '-'];
  const ffmpeg = spawn('ffmpeg', ['-v', 'error', '-y', ...input, ...options], {
    stdio: ['pipe', 'inherit', 'inherit'],
  });
  const end = once(ffmpeg, 'close');
  for await (const frame of frames) if (!ffmpeg.stdin.write(frame)) await once(ffmpeg.stdin, 'drain');
  ffmpeg.stdin.end();
  const [code] = await end;
  if (code !== 0) throw new Error(`ffmpeg ended with ${code}`);
}

async function* loop() {
  const count = seconds * framesPerSecond;
  for (let frame = 0; frame < count; frame++) yield draw(frame / count, width, height);
}

await encode([await draw(0, width, height)], '-vf', scaledDown, '-q:v', '3', asset('backgroundVideoPoster.jpg'));
const calm = `${scaledDown},gblur=sigma=5,colorlevels=romax=0.7:gomax=0.75:bomax=0.85`;
await encode([await draw(0.3, 1080, 2340)], '-vf', calm, '-q:v', '3', asset('errorBackground.jpg'));
if (!process.argv.includes('--stills')) {
  // A grain too fine to see keeps the dark slopes from falling into steps.
  const video = `${scaledDown}:out_color_matrix=bt709:out_range=tv,format=yuv420p,gradfun=1.2:16,noise=c0s=2`;
  await encode(
    loop(),
    ...['-vf', video, '-colorspace', 'bt709'],
    ...['-color_primaries', 'bt709', '-color_trc', 'bt709', '-an'],
    ...['-c:v', 'libx264', '-preset', 'veryslow', '-crf', '22', '-aq-mode', '3'],
    // What the weakest phone decodes without effort.
    ...['-profile:v', 'high', '-level', '3.1', '-refs', '4', '-g', seconds * framesPerSecond],
    ...['-movflags', '+faststart', asset('backgroundVideo.mp4')],
  );
}
await browser.close();
