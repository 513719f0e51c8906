import type { ImageProps } from 'expo-image';
import { Image, type ImageStyle, type StyleProp } from 'react-native';

/** Android can't capture a view that holds a picture of expo-image, which lies in the graphics memory. */
export const CapturedImage = ({ onError, recyclingKey, source, style }: ImageProps) => (
  <Image
    key={recyclingKey}
    onError={({ nativeEvent }) => onError?.({ error: String(nativeEvent.error) })}
    resizeMethod="resize"
    source={{ uri: source as string }}
    style={style as StyleProp<ImageStyle>}
  />
);
