import { lazy, Suspense } from 'react';

import { settings } from './settings';

// Loaded when the first page opens.
const WebView = lazy(() => import('react-native-webview'));

export const WebPage = ({ url }: { url: string }) => (
  <Suspense>
    <WebView source={{ uri: url, headers: { Referer: settings.website } }} allowsFullscreenVideo />
  </Suspense>
);
