/** The address under which iOS comes back from the sign-in with Google: its client id, turned round. */
const googleScheme = process.env.GOOGLE_CLIENT_ID_IOS?.split('.').reverse().join('.');
const googleSignIn = ['@react-native-google-signin/google-signin', { iosUrlScheme: googleScheme }];

const scheme = process.env.DEEPLINK_URL_SCHEME || 'pelidor';

module.exports = {
  name: 'PelidorNative',
  slug: 'pelidor-native',
  scheme,
  version: require('./package.json').version,
  orientation: 'default',
  icon: './assets/icon.png',
  ios: {
    userInterfaceStyle: 'automatic',
    usesAppleSignIn: true,
    supportsTablet: false,
    bundleIdentifier: 'com.pelidor.native',
  },
  android: {
    package: 'com.pelidor.native',
    adaptiveIcon: {
      backgroundColor: '#1c212f',
      foregroundImage: './assets/icon-foreground.png',
      monochromeImage: './assets/icon-monochrome.png',
    },
    predictiveBackGestureEnabled: false,
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/favicon.png' },
  plugins: [
    'expo-font',
    'expo-image',
    'expo-video',
    'expo-notifications',
    'expo-web-browser',
    'expo-apple-authentication',
    ...(googleScheme ? [googleSignIn] : []),
    ['expo-secure-store', { configureAndroidBackup: true, faceIDPermission: false }],
    [
      'expo-image-picker',
      {
        photosPermission: 'Choose photos and videos to share with your team.',
        cameraPermission: 'Take photos and videos to share with your team.',
        microphonePermission: 'Record sound with your videos.',
      },
    ],
    ['expo-screen-orientation', { initialOrientation: 'PORTRAIT' }],
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 200, backgroundColor: '#1c212f' }],
    // Empty: a build that uploads source maps names them by SENTRY_ORG, SENTRY_PROJECT and SENTRY_AUTH_TOKEN.
    ['@sentry/react-native/expo', { organization: '', project: '' }],
  ],
  experiments: { reactCompiler: true },
};
