import { useWindowDimensions } from 'react-native';

/** The size of the app: that of the window or, in a wide browser window, of the phone's frame. */
export const useFrameSize = useWindowDimensions;
