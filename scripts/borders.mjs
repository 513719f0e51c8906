// Who may import whom, and that no imports go round in a circle. Types may cross every border.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';

/** From the highest down: each takes only from those after it. */
const rooms = ['modules', 'shared', 'store', 'platform'];

/** These join what the features hold. */
const joinsParts = /^src\/app\/store\/(rootReducer|store|unsent|waitingOperations)\.ts$/;
/** Pages are no part of a feature's index. */
const isStack = /(Screens|Stack)$/;

/** What is wrong with the import of `target` in `file`, if anything. */
function fault(file, { target, isLater }) {
  const [, room, feature] = /^src\/app\/(\w+)\/([\w-]+)/.exec(file) || [];
  const [, targetRoom, targetFeature, inner] = /^src\/app\/(\w+)\/([\w-]+)(\/.+)?/.exec(target) || [];
  if (file.startsWith('service/')) return target.startsWith('src/') && 'the service takes only types from the app';
  if (/^service\b/.test(target)) return 'the app takes nothing from the service';
  if (joinsParts.test(file) || !target.startsWith('src/app/')) return false;
  if (rooms.indexOf(targetRoom) < rooms.indexOf(room)) return `${room} lies below ${targetRoom ?? 'the root'}`;
  if (targetRoom !== 'modules' || targetFeature === feature) return false;
  // The shell belongs to the root.
  if (isLater || isStack.test(target) || (!room && targetFeature === 'navigation')) return false;
  return inner && `another feature is used through its index: @/modules/${targetFeature}`;
}

const statement =
  /^(?:import|export)\s+(?!type\b)(?:([^'";]*?)\s+from\s+)?'([^']+)'|\b(?:import|require)\('([^']+)'\)/gm;
const hasOnlyTypes = /^\{(\s*type [^,}]+,?)+\s*\}$/;

function importsOf(file) {
  const text = readFileSync(file, 'utf8');
  return [...text.matchAll(statement)].flatMap(({ 1: names = '', 2: from, 3: called, index }) => {
    const name = from || called;
    if (hasOnlyTypes.test(names) || !/^(@\/|\.)/.test(name)) return [];
    const target = name.startsWith('@/') ? join('src/app', name.slice(2)) : normalize(join(dirname(file), name));
    return { target, isLater: Boolean(called), line: text.slice(0, index).split('\n').length };
  });
}

const files = ['src', 'service']
  .flatMap((folder) => readdirSync(folder, { recursive: true }).map((name) => join(folder, name)))
  .filter((file) => /(?<!\.test)\.tsx?$/.test(file));
const imports = new Map(files.map((file) => [file, importsOf(file)]));

/** The files of a module: some have one for each platform. */
const modules = {};
for (const file of files) {
  const name = file.replace(/(\/index)?(\.(web|ios|android))?\.tsx?$/, '');
  modules[name] = [...(modules[name] ?? []), file];
}

const faults = files.flatMap((file) =>
  imports.get(file).flatMap((one) => {
    const text = fault(file, one);
    return text ? `${file}:${one.line} imports ${one.target}: ${text}` : [];
  }),
);

const done = new Set();
function follow(file, way) {
  if (way.includes(file)) faults.push(`A circle: ${[...way.slice(way.indexOf(file)), file].join(' → ')}`);
  if (done.has(file) || way.includes(file)) return;
  for (const { target, isLater } of imports.get(file))
    if (!isLater) for (const next of modules[target.replace(/\.tsx?$/, '')] ?? []) follow(next, [...way, file]);
  done.add(file);
}
for (const file of files) follow(file, []);

console.log(faults.join('\n') || `${files.length} files keep to their borders.`);
process.exitCode = faults.length ? 1 : 0;
