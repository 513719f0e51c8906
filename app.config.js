const { readFileSync, rmSync, writeFileSync } = require('node:fs');
const { withDangerousMod } = require('expo/config-plugins');

/** The address under which iOS comes back from the sign-in with Google: its client id, turned round. */
const googleScheme = process.env.GOOGLE_CLIENT_ID_IOS?.split('.').reverse().join('.');
const googleSignIn = ['@react-native-google-signin/google-signin', { iosUrlScheme: googleScheme }];

/** On Android the web view hands the camera to every page once the app may use it. This build of it hands it to none. */
const withoutCameraInPages = (config) =>
  withDangerousMod(config, [
    'android',
    (mod) => {
      const file = require.resolve(
        'react-native-webview/android/src/main/java/com/reactnativecommunity/webview/RNCWebChromeClient.java',
      );
      const source = readFileSync(file, 'utf8');
      const own = source.replace('androidPermission = Manifest.permission.CAMERA;', '// Not for pages.');
      if (!own.includes('// Not for pages.')) throw new Error(`${file} gives pages the camera in another way now`);
      // The file may be shared with other projects.
      rmSync(file);
      writeFileSync(file, own);
      return mod;
    },
  ]);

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
    // Without it, "Save Image" among the ways to share ends the app.
    infoPlist: { NSPhotoLibraryAddUsageDescription: 'Save pictures of the leaderboard.' },
  },
  android: {
    package: 'com.pelidor.native',
    // What is not named here is neither asked for nor granted.
    permissions: ['STEPS', 'TOTAL_CALORIES_BURNED', 'HEART_RATE', 'SLEEP'].map(
      (reading) => `android.permission.health.READ_${reading}`,
    ),
    // Its libraries ask for these. Videos are recorded by the phone's own camera app.
    blockedPermissions: ['android.permission.RECORD_AUDIO', 'android.permission.SYSTEM_ALERT_WINDOW'],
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
    [
      '@kingstinct/react-native-healthkit',
      {
        NSHealthShareUsageDescription: 'See your heart rate, sleep, steps and energy beside your training.',
        NSHealthUpdateUsageDescription: 'Your health data are read only. Nothing in them changes.',
      },
    ],
    'react-native-health-connect',
    // Health Connect needs Android 8. iOS 27 ends an app without scenes as it starts.
    ['expo-build-properties', { android: { minSdkVersion: 26 }, ios: { enableSceneSupport: true } }],
    ['expo-screen-orientation', { initialOrientation: 'PORTRAIT' }],
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 200, backgroundColor: '#1c212f' }],
    // Empty: a build that uploads source maps names them by SENTRY_ORG, SENTRY_PROJECT and SENTRY_AUTH_TOKEN.
    ['@sentry/react-native/expo', { organization: '', project: '' }],
    withoutCameraInPages,
  ],
  experiments: { reactCompiler: true },
};
