import type { VideoPlayer, VideoView } from 'expo-video';

export async function pictureSize(_player: VideoPlayer, view: VideoView) {
  const video: HTMLVideoElement = view.nativeRef.current;
  if (!video.videoWidth) await new Promise((resolve) => video.addEventListener('loadeddata', resolve, { once: true }));
  return { width: video.videoWidth, height: video.videoHeight };
}
