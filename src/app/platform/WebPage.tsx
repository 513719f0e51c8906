import { lazy, Suspense, useState } from 'react';
import type { WebViewProps } from 'react-native-webview';

import { encrypted } from './encrypted';
import { settings } from './settings';

// Loaded when the first page opens.
const WebView = lazy(() => import('react-native-webview'));

export function WebPage({ url }: { url: string }) {
  const [address, setAddress] = useState(url);
  const [restarts, setRestarts] = useState(0);
  const restart = () => setRestarts((before) => before + 1);
  const follow: WebViewProps['onShouldStartLoadWithRequest'] = ({ url: next, isTopFrame }) => {
    // Other addresses would open another app, or another page of this one.
    if (!/^(https?|about):/i.test(next)) return false;
    if (isTopFrame === false || encrypted(next) === next) return true;
    setAddress(encrypted(next));
    return false;
  };
  return (
    <Suspense>
      <WebView
        allowsFullscreenVideo
        key={restarts}
        // Phones end pages in the background when memory runs short. This one would stay white.
        onContentProcessDidTerminate={restart}
        onRenderProcessGone={restart}
        onShouldStartLoadWithRequest={follow}
        // The web view hands addresses that aren't on this list to the phone, without asking `follow`.
        originWhitelist={['*']}
        // Android would open new windows without asking, too.
        setSupportMultipleWindows={false}
        source={{ uri: address, headers: { Referer: settings.website } }}
      />
    </Suspense>
  );
}
