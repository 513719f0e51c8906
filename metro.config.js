const path = require('node:path');
const { stripVTControlCharacters } = require('node:util');
const { getDefaultConfig } = require('expo/metro-config');
const { withSentryResolver } = require('@sentry/react-native/metro');

const { settingsVersion } = require('./buildSettings');

const config = getDefaultConfig(__dirname);
config.cacheVersion = settingsVersion();

// The drawer's own view for browsers knows no gestures. They take the phones' one, so that a swipe moves it there too.
const drawer = `${path.sep}react-native-drawer-layout${path.sep}`;
const phoneFiles = {
  Drawer: 'Drawer.native.js',
  GestureHandler: 'GestureHandlerNative.js',
  InteractionManager: 'InteractionManager.native.js',
};
// They take a covered page out of the layout.
const coveredScreen = { type: 'sourceFile', filePath: path.join(__dirname, 'src/app/platform/CoveredScreen.web.tsx') };
const isCovering = (origin, moduleName) =>
  (moduleName === './components/Screen' && origin.includes('react-native-screens')) ||
  // By folder: Metro resolves a name once for all files of one.
  (moduleName === '@react-navigation/elements' && /(drawer|native-stack)\Wlib\Wmodule\Wviews\W\w+\.js$/.test(origin));

const next = config.resolver.resolveRequest;
config.resolver.resolveRequest = (context, moduleName, platform) => {
  const origin = context.originModulePath;
  const file = phoneFiles[path.basename(moduleName, '.js')];
  if (platform === 'web' && file && moduleName.startsWith('.') && origin.includes(drawer)) {
    const root = origin.slice(0, origin.indexOf(drawer) + drawer.length);
    return { type: 'sourceFile', filePath: path.join(root, 'lib/module/views', file) };
  }
  if (platform === 'web' && isCovering(origin, moduleName)) return coveredScreen;
  return (next ?? context.resolveRequest)(context, moduleName, platform);
};

/** In the page. */
function showFault(text) {
  document.body.style.cssText = 'font: 14px monospace; overflow: auto; padding: 16px; white-space: pre-wrap';
  document.body.textContent = `${text}\n\nMend it, then reload the page.`;
}

// A bundle that can't be made would leave the page white: a script in its place says why.
config.server.enhanceMiddleware = (serve) => (request, response, next) => {
  const { writeHead, end } = response;
  if (request.headers['sec-fetch-dest'] === 'script') {
    response.writeHead = (status, ...rest) => {
      if (status < 400) return writeHead.call(response, status, ...rest);
      response.end = (fault) => {
        const text = stripVTControlCharacters(JSON.parse(fault).message);
        return end.call(response, `(${showFault})(${JSON.stringify(text)})`);
      };
      return writeHead.call(response, 200, { 'content-type': 'text/javascript' });
    };
  }
  return serve(request, response, next);
};

// Without the crash reporter's session replay, which is for browsers only and unused.
module.exports = withSentryResolver(config, false);
