// The settings that a build takes from the environment, or from a file .env. See .env.example.
const names = [
  'ENVIRONMENT',
  'API_URL',
  'SOCKET_API_URL',
  'DEEPLINK_URL_SCHEME',
  'CLIENT_ID',
  'CLIENT_SECRET',
  'WEBSITE_URL',
  'STATUS_PAGE_URL',
  'SENTRY_REMOTE_URL',
  'LAUNCHDARKLY_PROD_KEY',
  'LAUNCHDARKLY_STAGING_KEY',
  'GIPHY_API_KEY',
  'GOOGLE_CLIENT_ID_ANDROID',
  'GOOGLE_CLIENT_ID_IOS',
  'PUSH_REGION',
  'PUSH_PROD_APP_ID',
  'PUSH_PROD_IDENTITY_POOL_ID',
  'PUSH_DEV_APP_ID',
  'PUSH_DEV_IDENTITY_POOL_ID',
  'DEVELOPMENT_FLAGS',
];

/** Writes the value of each `process.env.NAME` into the code: there is no environment on a phone. */
const inlineSettings = ({ types }) => ({
  name: 'inline-build-settings',
  visitor: {
    MemberExpression(path) {
      const name = path.node.property.name;
      if (names.includes(name) && path.get('object').matchesPattern('process.env')) {
        path.replaceWith(types.stringLiteral(process.env[name] ?? ''));
      }
    },
  },
});

/** Changes with every setting, so that no bundle is made from code cached under older ones. */
const settingsVersion = () => JSON.stringify(names.map((name) => process.env[name] ?? ''));

module.exports = { inlineSettings, settingsVersion };
