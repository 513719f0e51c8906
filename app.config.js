const { spawnSync } = require('node:child_process');
const { readFileSync } = require('node:fs');
const { parse } = require('node:path');
const { withProjectBuildGradle } = require('expo/config-plugins');

/** The address under which iOS comes back from the sign-in with Google: its client id, turned round. */
const googleScheme = process.env.GOOGLE_CLIENT_ID_IOS?.split('.').reverse().join('.');
const googleSignIn = ['@react-native-google-signin/google-signin', { iosUrlScheme: googleScheme }];

/** For builds that upload source maps, with SENTRY_AUTH_TOKEN. The plugin makes others fail. */
const { SENTRY_ORG, SENTRY_PROJECT } = process.env;
const sourceMaps = ['@sentry/react-native/expo', { organization: SENTRY_ORG, project: SENTRY_PROJECT }];

/**
 * The icons that organisations have on iPhones: square pictures of 1024 points without transparency. A file has the name
 * that the service gives as `customAppIcon`, with a capital: './assets/Tarnwick.png' for "tarnwick".
 */
const appIcons = [];

/**
 * On Android the web view hands the camera to every page once the app may use it. This app's hands it to none. Each build
 * sees to that, since an install brings back the library's own file.
 */
const withoutCameraInPages = (config) =>
  withProjectBuildGradle(config, ({ modResults, ...mod }) => {
    const file = 'react-native-webview/android/src/main/java/com/reactnativecommunity/webview/RNCWebChromeClient.java';
    const [camera, none] = ['androidPermission = Manifest.permission.CAMERA;', '// Not for pages.'];
    const source = readFileSync(require.resolve(file), 'utf8');
    if (!source.includes(camera) && !source.includes(none))
      throw new Error(`${file} gives pages the camera differently`);
    const step = `
new File(["node", "--print", "require.resolve('${file}')"].execute(null, rootDir).text.trim()).with {
  def own = text.replace('${camera}', '${none}')
  if (!own.contains('${none}')) throw new GradleException("Web pages would get the camera: $it")
  // The file may be shared with other projects.
  if (own != text && delete()) text = own
}
`;
    const contents = modResults.contents.replace(step, '') + step;
    return { ...mod, modResults: { ...modResults, contents } };
  });

/**
 * iOS ends an app that was built with Xcode 27 and has no scenes. With them Expo's libraries may not find the window over
 * which they show the photo picker and the sign-ins, and a closed app doesn't start for new health data.
 */
const [, xcode] = /^Xcode (\d+)/.exec(spawnSync('xcodebuild', ['-version']).stdout) ?? [];
const enableSceneSupport = Number(xcode) >= 27;

const { version } = require('./package.json');

const scheme = process.env.DEEPLINK_URL_SCHEME || 'pelidor';
const website = process.env.WEBSITE_URL || 'https://www.pelidor.example/';

module.exports = {
  name: 'PelidorNative',
  slug: 'pelidor-native',
  scheme,
  version,
  orientation: 'default',
  icon: './assets/icon.png',
  ios: {
    userInterfaceStyle: 'automatic',
    usesAppleSignIn: true,
    supportsTablet: false,
    bundleIdentifier: 'com.pelidor.native',
    // The app uses the system's encryption only. Without this, the store asks at each upload.
    config: { usesNonExemptEncryption: false },
    // Without it, "Save Image" among the ways to share ends the app.
    infoPlist: { NSPhotoLibraryAddUsageDescription: 'Save pictures of the leaderboard.' },
  },
  android: {
    package: 'com.pelidor.app',
    // Google Play takes higher numbers only: 10203 for 1.2.3.
    versionCode: version.split('.').reduce((code, part) => code * 100 + Number(part), 0),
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
    [
      'expo-secure-store',
      {
        configureAndroidBackup: true,
        // Never shown. Apple may refuse an app without it, since the library could ask.
        faceIDPermission: 'Your sign-in is kept without Face ID.',
      },
    ],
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
    ['./native/withPrivacyPolicy', { url: `${website}privacy-policy` }],
    'react-native-health-connect',
    // Health Connect needs Android 8.
    ['expo-build-properties', { android: { minSdkVersion: 26 }, ios: { enableSceneSupport } }],
    ['expo-screen-orientation', { initialOrientation: 'PORTRAIT' }],
    ['expo-splash-screen', { image: './assets/splash.png', imageWidth: 200, backgroundColor: '#1c212f' }],
    ['expo-alternate-app-icons', appIcons],
    ...(SENTRY_ORG ? [sourceMaps] : []),
    './native/withOwnActivity',
    withoutCameraInPages,
  ],
  extra: { appIcons: appIcons.map((file) => parse(file).name) },
  experiments: { reactCompiler: true },
};
