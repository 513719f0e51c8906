import type { VideoPlayer, VideoView } from 'expo-video';

export async function pictureSize(_player: VideoPlayer, view: VideoView) {
  const { videoWidth, videoHeight }: HTMLVideoElement = view.nativeRef.current;
  return { width: videoWidth, height: videoHeight };
}
