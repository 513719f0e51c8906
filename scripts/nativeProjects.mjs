// Proves that the projects for Xcode and Android Studio can be made. They are no part of the repository.
import { spawnSync } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

const folder = mkdtempSync(join(tmpdir(), 'native-projects-'));
for (const name of ['app.config.js', 'assets', 'native', 'package.json'])
  cpSync(name, join(folder, name), { recursive: true });
symlinkSync(resolve('node_modules'), join(folder, 'node_modules'));

const { status } = spawnSync(process.execPath, ['node_modules/expo/bin/cli', 'prebuild', '--no-install'], {
  cwd: folder,
  stdio: 'inherit',
});
process.exitCode = status ?? 1;

// Java's reserved words in the app's id would only fail when the project is compiled, which nothing here does.
const javaWords = `abstract assert boolean break byte case catch char class const continue default do double else enum
  extends false final finally float for goto if implements import instanceof int interface long native new null package
  private protected public return short static strictfp super switch synchronized this throw throws transient true try
  void volatile while`.split(/\s+/);
if (status === 0) {
  const [, id] = /namespace '(.+)'/.exec(readFileSync(join(folder, 'android/app/build.gradle'), 'utf8'));
  const word = id.split('.').find((part) => javaWords.includes(part));
  if (word) {
    console.error(`android.package in app.config.js is ${id}: Java has a meaning of its own for "${word}".`);
    process.exitCode = 1;
  }
}
rmSync(folder, { recursive: true });
