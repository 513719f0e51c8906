import { lazy, Suspense } from 'react';

import { settings } from './settings';

// Loaded when the first page opens.
const WebView = lazy(() => import('react-native-webview'));

/** Other addresses would leave the page for another app, or for another page of this one. */
const isPageAddress = ({ url }: { url: string }) => /^(https?|about):/i.test(url);

export const WebPage = ({ url }: { url: string }) => (
  <Suspense>
    <WebView
      allowsFullscreenVideo
      onShouldStartLoadWithRequest={isPageAddress}
      // The web view hands what is missing here to the phone, without asking.
      originWhitelist={['*']}
      // On Android a new window would do the same.
      setSupportMultipleWindows={false}
      source={{ uri: url, headers: { Referer: settings.website } }}
    />
  </Suspense>
);
