import { lazy, Suspense } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { fetchCode } from '@/shared/fetchCode';
import { setDisplayedMedia } from '@/shared/state/actions';
import { IconButton } from '@/shared/ui/IconButton';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { DarkPage } from './DarkPage';
import { WholePicture } from './WholePicture';

// Loaded when the first video opens.
const FullScreenVideoPlayer = lazy(() => fetchCode(() => import('./FullScreenVideoPlayer')));

/** Shows the displayed photo or video over the whole app. */
export function MediaViewer() {
  const dispatch = useAppDispatch();
  const { top, bottom } = useSafeAreaInsets();
  const { mediaType, url } = useAppSelector((state) => state.shared.data.displayedMedia) ?? {};
  const isVideo = mediaType === 'video';
  return (
    <DarkPage
      isOpen={Boolean(url) && (isVideo || mediaType === 'image')}
      label={isVideo ? 'Video' : 'Photo'}
      opacity={0.9}
    >
      <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
        <View style={styles.box}>
          <IconButton
            color="white"
            glyph="remove"
            label="Close"
            onPress={() => dispatch(setDisplayedMedia(''))}
            size={18}
            style={styles.close}
          />
          {isVideo ? (
            <Suspense fallback={<ActivityIndicator color="white" size="large" />}>
              <FullScreenVideoPlayer />
            </Suspense>
          ) : (
            url && <WholePicture key={url} url={url} />
          )}
        </View>
      </View>
    </DarkPage>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', paddingHorizontal: 20 },
  box: { height: '80%', justifyContent: 'center' },
  close: { position: 'absolute', right: -25, top: -65 },
});
