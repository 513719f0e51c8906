/*
 * Shows whatever the store holds as the displayed medium on a dark page, and closes by clearing
 * that entry, so opening and closing need no state here. There are two layouts: a whole picture
 * that can be swiped away, and a box with a cross above it for other photos and for videos. The
 * video player isn't given an address; it reads the same entry of the store.
 */
import { lazy, Suspense } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { fetchCode } from '@/shared/fetchCode';
import { setDisplayedMedia } from '@/shared/state/actions';
import { radius } from '@/shared/theme/scale';
import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { DarkPage } from './DarkPage';
import { SwipeAway } from './SwipeAway';
import { WholePicture } from './WholePicture';

// Loaded when the first video opens.
const FullScreenVideoPlayer = lazy(() => fetchCode(() => import('./FullScreenVideoPlayer')));

/** Shows the displayed photo or video over the whole app. */
export function MediaViewer() {
  const dispatch = useAppDispatch();
  const { top, bottom } = useSafeAreaInsets();
  // With nothing displayed, all three are undefined and the page stays closed.
  const { mediaType, url, isWhole } = useAppSelector((state) => state.shared.data.displayedMedia) ?? {};
  // An empty type leaves an entry without an address, and that closes the page.
  const close = () => dispatch(setDisplayedMedia(''));
  const isVideo = mediaType === 'video';
  const cross = (place: StyleProp<ViewStyle>) => (
    <IconButton color="white" glyph="remove" label="Close" onPress={close} size={18} style={place} />
  );
  // A medium of another type, such as "external_url", leaves the page closed even with an address.
  // The pictures are keyed by their address, so another one starts afresh and doesn't inherit how
  // far the last was swiped.
  return (
    <DarkPage
      isOpen={Boolean(url) && (isVideo || mediaType === 'image')}
      label={isVideo ? 'Video' : 'Photo'}
      onBack={isWhole ? close : undefined}
      opacity={isWhole ? 1 : 0.9}
    >
      {isWhole && url ? (
        <>
          <SwipeAway key={url} onGone={close}>
            <WholePicture url={url} />
          </SwipeAway>
          {cross([styles.corner, { top }])}
        </>
      ) : (
        <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
          <View style={styles.box}>
            {cross(styles.close)}
            {isVideo ? (
              <Suspense fallback={<ActivityIndicator color="white" size="large" />}>
                <FullScreenVideoPlayer />
              </Suspense>
            ) : (
              url && <WholePicture hasCorners key={url} url={url} />
            )}
          </View>
        </View>
      )}
    </DarkPage>
  );
}

/**
 * The negative offsets of `close` put the cross outside the box, above its right corner.
 */
const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', paddingHorizontal: 20 },
  box: { height: '80%', justifyContent: 'center' },
  close: { position: 'absolute', right: -25, top: -65 },
  // The picture below may be white.
  corner: { backgroundColor: 'rgba(0, 0, 0, 0.5)', borderRadius: radius.round, position: 'absolute', right: 8 },
});
