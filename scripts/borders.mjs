// Who may import whom. Types may cross every border.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';

/** Joining the features is the work of these. */
const joinsFeatures = /^src\/app\/([^/]+|modules\/navigation\/.+|store\/(rootReducer|waitingOperations)\.ts)$/;

/** What is wrong with the import of `target` in `file`, if anything. */
function fault(file, target) {
  const [, room, feature] = /^src\/app\/(\w+)\/([\w-]+)/.exec(file) || [];
  const [, targetRoom, targetFeature, inner] = /^src\/app\/(\w+)\/([\w-]+)(\/.+)?/.exec(target) || [];
  if (file.startsWith('service/')) return target.startsWith('src/') && 'the service takes only types from the app';
  if (/^service\b/.test(target)) return 'the app takes nothing from the service';
  if (joinsFeatures.test(file) || !targetRoom) return false;
  if (room === 'platform') return targetRoom !== 'platform' && 'the platform modules know nothing of the app';
  if (targetRoom !== 'modules') return false;
  if (room !== 'modules') return 'what features share does not know them';
  return targetFeature !== feature && inner && `another feature is used through its index: @/modules/${targetFeature}`;
}

const statement =
  /^(?:import|export)\s+(?!type\b)(?:([^'";]*?)\s+from\s+)?'([^']+)'|\b(?:import|require)\('([^']+)'\)/gm;
const hasOnlyTypes = /^\{(\s*type [^,}]+,?)+\s*\}$/;

function* imports(file) {
  for (const { 1: names = '', 2: from, 3: called, index } of readFileSync(file, 'utf8').matchAll(statement)) {
    const name = from || called;
    if (hasOnlyTypes.test(names)) continue;
    if (name.startsWith('@/')) yield [join('src/app', name.slice(2)), index];
    if (name.startsWith('.')) yield [normalize(join(dirname(file), name)), index];
  }
}

const files = ['src', 'service']
  .flatMap((folder) => readdirSync(folder, { recursive: true }).map((name) => join(folder, name)))
  .filter((file) => /(?<!\.test)\.tsx?$/.test(file));

const faults = files.flatMap((file) =>
  [...imports(file)].flatMap(([target, index]) => {
    const text = fault(file, target);
    const line = readFileSync(file, 'utf8').slice(0, index).split('\n').length;
    return text ? [`${file}:${line} imports ${target}: ${text}`] : [];
  }),
);
console.log(faults.join('\n') || `${files.length} files keep to their borders.`);
process.exitCode = faults.length ? 1 : 0;
