import type { VideoPlayer, VideoView } from 'expo-video';

/** The size of a video's picture as it is drawn. Its track doesn't say that a phone was held upright; a frame does. */
export async function pictureSize(player: VideoPlayer, _view: VideoView) {
  const [frame] = await player.generateThumbnailsAsync(0, { maxWidth: 320, maxHeight: 320 });
  return frame;
}
