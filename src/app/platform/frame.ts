import { useWindowDimensions } from 'react-native';

/** Size of the room that the app has: the window, or the phone's frame in a wide browser window. */
export const useFrameSize = useWindowDimensions;
