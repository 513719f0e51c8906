import { useWindowDimensions } from 'react-native';

export const MAX_FRAME_WIDTH = 430;

export function useFrameSize() {
  const { width, ...rest } = useWindowDimensions();
  return { ...rest, width: Math.min(width, MAX_FRAME_WIDTH) };
}
