/**
 * What a build takes from its environment. Each `process.env.NAME` is replaced by its value when the app is bundled,
 * so each name stands here in full.
 */
const environment = process.env.ENVIRONMENT || 'development';
const isProduction = environment === 'prod';
const website = process.env.WEBSITE_URL || 'https://www.pelidor.example/';

export const settings = {
  environment,
  isProduction,
  /** Crash reporting runs in these two environments only. */
  isReleased: isProduction || environment === 'staging',
  apiUrl:
    process.env.API_URL || (isProduction ? 'https://api.pelidor.example/' : 'https://api.staging.pelidor.example/'),
  socketApiUrl: process.env.SOCKET_API_URL ?? '',
  deeplinkScheme: process.env.DEEPLINK_URL_SCHEME || 'pelidor',
  clientId: process.env.CLIENT_ID ?? '',
  clientSecret: process.env.CLIENT_SECRET ?? '',
  website,
  statusPage: process.env.STATUS_PAGE_URL || `${website}help/status`,
  sentryDsn: process.env.SENTRY_REMOTE_URL ?? '',
  featureFlagKey: (isProduction ? process.env.LAUNCHDARKLY_PROD_KEY : process.env.LAUNCHDARKLY_STAGING_KEY) ?? '',
  /** JSON of a record of flags: what they are where no key is set. */
  developmentFlags: process.env.DEVELOPMENT_FLAGS ?? '',
  /** The search for GIFs. */
  gifs: { url: process.env.GIPHY_API_URL || 'https://api.giphy.com/', key: process.env.GIPHY_API_KEY ?? '' },
  googleClientIds: {
    android: process.env.GOOGLE_CLIENT_ID_ANDROID ?? '',
    ios: process.env.GOOGLE_CLIENT_ID_IOS ?? '',
  },
  push: {
    region: process.env.PUSH_REGION ?? '',
    appId: (isProduction ? process.env.PUSH_PROD_APP_ID : process.env.PUSH_DEV_APP_ID) ?? '',
    identityPoolId:
      (isProduction ? process.env.PUSH_PROD_IDENTITY_POOL_ID : process.env.PUSH_DEV_IDENTITY_POOL_ID) ?? '',
  },
};
