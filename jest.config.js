// One time zone for all tests, wherever they run. A test that needs another one names it: tests/unit/inZone.js.
process.env.TZ = 'UTC';

/** Packages that ship ES modules or untranspiled source, and so have to pass through Babel. */
const transformed = [
  '(jest-)?react-native',
  '@react-native',
  'expo',
  '@expo',
  '@react-navigation',
  'standard-navigation',
  '@gorhom',
  '@sentry/react-native',
  '@launchdarkly/react-native-client-sdk',
  'react-freeze',
  'react-redux',
  'immer',
];

const project = (platform, overrides) => {
  const { watchPlugins: _, ...preset } = require(`jest-expo/${platform}/jest-preset`);
  return {
    ...preset,
    rootDir: __dirname,
    // Node's network is put aside before the preset mocks it.
    setupFiles: ['<rootDir>/tests/unit/environment.js', ...preset.setupFiles],
    transformIgnorePatterns: [
      `/node_modules/(?!(${transformed.join('|')}))`,
      '/node_modules/react-native-reanimated/plugin/',
      '/node_modules/@react-native/babel-preset/',
    ],
    clearMocks: true,
    ...overrides,
  };
};

const native = {
  testMatch: ['<rootDir>/{src,service,tests/random}/**/*.test.ts?(x)'],
  testPathIgnorePatterns: ['/node_modules/', '\\.web\\.test\\.'],
  setupFilesAfterEnv: ['<rootDir>/tests/unit/setup.ts'],
  resolver: '<rootDir>/tests/unit/resolver.js',
};

module.exports = {
  // For busy machines. A test that waits in vain finds out at once: its clock runs as fast as answers come.
  testTimeout: 180_000,
  projects: [
    project('ios', native),
    // What the two phones do differently is tested on both, in `….phones.test.ts`.
    project('android', { ...native, testMatch: ['<rootDir>/src/**/*.phones.test.ts?(x)'] }),
    // How the app behaves in a browser is tested in a browser; this is for rules that only its twins have.
    project('web', {
      testMatch: ['<rootDir>/src/**/*.web.test.ts?(x)'],
      setupFilesAfterEnv: ['<rootDir>/tests/unit/setup.web.ts'],
    }),
  ],
};
