// The packages that the app is built from, with their licences: `node scripts/acknowledgements.mjs` writes the list that
// the settings show, and with `--check` tells whether it is up to date.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';

const file = 'src/app/modules/profile/acknowledgements.generated.json';
const read = (path) => JSON.parse(readFileSync(path, 'utf8'));

/** As a browser opens it: packages write "git+https://…", "github:owner/name" or "….git". */
const addressOf = (repository) =>
  (typeof repository === 'string' ? repository : (repository?.url ?? ''))
    .replace(/^git\+/, '')
    .replace(/^(git|ssh):\/\/(git@)?/, 'https://')
    .replace(/^(github:|(?=[\w-]+\/[\w.-]+$))/, 'https://github.com/')
    .replace(/\.git(#.*)?$/, '');

const packages = Object.keys(read('package.json').dependencies).map((name) => {
  const { version, license, repository } = read(`node_modules/${name}/package.json`);
  const address = addressOf(repository);
  const text = readdirSync(`node_modules/${name}`).find((one) => /^licen[cs]e(\.md|\.txt)?$/i.test(one));
  const isHub = address.startsWith('https://github.com/') && !address.includes('/tree/');
  return { name, version, licenses: license, licenseUrl: isHub && text ? `${address}/raw/HEAD/${text}` : address };
});
const key = ({ name, version }) => `${name}@${version}`;
packages.sort((a, b) => (key(a) < key(b) ? -1 : 1));

const wanted = `${JSON.stringify(packages, null, 2)}\n`;
if (!process.argv.includes('--check')) writeFileSync(file, wanted);
else if (readFileSync(file, 'utf8') !== wanted) {
  console.error('The list of packages is out of date: node scripts/acknowledgements.mjs');
  process.exitCode = 1;
}
