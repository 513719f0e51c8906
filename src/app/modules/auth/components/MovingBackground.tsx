import { type ComponentType, useState } from 'react';
import { AccessibilityInfo, Image, StyleSheet } from 'react-native';

import { screenCode } from '@/shared/navigation/LazyScreen';

const video = screenCode(async () => (await import('./BackgroundVideo')).BackgroundVideo);

/** A still picture at first, so that the first screen comes fast, then a video, unless the user has reduced motion. */
export function MovingBackground() {
  const [Video, setVideo] = useState<ComponentType | undefined>(video.loaded);
  const startVideo = async () => {
    if (await AccessibilityInfo.isReduceMotionEnabled()) return;
    const loaded = await video.load();
    setVideo(() => loaded);
  };
  return (
    <>
      <Image
        accessible={false}
        onLoad={startVideo}
        resizeMode="cover"
        source={require('../../../../../assets/backgroundVideoPoster.jpg')}
        style={styles.poster}
      />
      {Video ? <Video /> : null}
    </>
  );
}

const styles = StyleSheet.create({ poster: { ...StyleSheet.absoluteFill, height: '100%', width: '100%' } });
