// Proves that the projects for Xcode and Android Studio can be made. They are no part of the repository.
import { spawnSync } from 'node:child_process';
import { cpSync, mkdtempSync, rmSync, symlinkSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';

const folder = mkdtempSync(join(tmpdir(), 'native-projects-'));
for (const name of ['app.config.js', 'assets', 'package.json']) cpSync(name, join(folder, name), { recursive: true });
symlinkSync(resolve('node_modules'), join(folder, 'node_modules'));

// Without its name, the template of another release would be taken.
const template = 'expo-template-bare-minimum@57.0.28';
const { status } = spawnSync(
  process.execPath,
  ['node_modules/expo/bin/cli', 'prebuild', '--no-install', '--template', template],
  { cwd: folder, stdio: 'inherit' },
);
rmSync(folder, { recursive: true });
process.exitCode = status ?? 1;
