// First in every command: the right Node, and the packages of package-lock.json.
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

process.chdir(fileURLToPath(new URL('..', import.meta.url)));

const [major, minor] = process.versions.node.split('.').map(Number);
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Node ${process.versions.node} is too old: this project needs Node 20.19 or newer.`);
  process.exit(1);
}

function isInstalled() {
  const read = (file) => JSON.parse(readFileSync(file, 'utf8')).packages;
  try {
    const installed = read('node_modules/.package-lock.json');
    // Optional packages are those of other machines, too.
    return Object.entries(read('package-lock.json')).every(
      ([path, { version, optional }]) =>
        !path || optional || (installed[path]?.version === version && existsSync(path)),
    );
  } catch {
    return false;
  }
}

if (!isInstalled()) {
  console.log('Installing packages …');
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund'], { stdio: 'inherit' });
  if (status !== 0) process.exit(1);
}
