const { readFileSync } = require('node:fs');
const { join } = require('node:path');

/** The settings that a build takes from the environment, or from a file .env. */
const names = readFileSync(join(__dirname, '.env.example'), 'utf8').match(/^\w+(?==)/gm);

/** Writes the value of each `process.env.NAME` into the code: there is no environment on a phone. */
const inlineSettings = ({ types }) => ({
  name: 'inline-build-settings',
  visitor: {
    MemberExpression(path, { filename }) {
      const name = path.node.property.name;
      if (!path.get('object').matchesPattern('process.env')) return;
      if (names.includes(name)) path.replaceWith(types.stringLiteral(process.env[name] ?? ''));
      else if (filename.startsWith(join(__dirname, 'src')))
        throw path.buildCodeFrameError(`Not in .env.example: ${name}`);
    },
  },
});

/** Changes with every setting, so that no bundle is made from code cached under older ones. */
const settingsVersion = () => JSON.stringify(names.map((name) => process.env[name] ?? ''));

module.exports = { names, inlineSettings, settingsVersion };
