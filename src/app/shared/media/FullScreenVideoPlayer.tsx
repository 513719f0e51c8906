import { useAppSelector } from '@/store/hooks';

import { VideoPlayer } from './VideoPlayer';

/** Plays the displayed video from its start. */
export default function FullScreenVideoPlayer() {
  const url = useAppSelector((state) => state.shared.data.displayedMedia?.url);
  return url ? <VideoPlayer key={url} url={url} /> : null;
}
