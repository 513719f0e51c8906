import type { ImageProps } from 'expo-image';
import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native';

/** Those of expo-image lie in the graphics memory, and Android can't capture a view that holds one. */
export const CapturedImage = ({ onError, recyclingKey, source, style }: ImageProps) => (
  <Image
    key={recyclingKey}
    onError={({ nativeEvent }) => onError?.({ error: String(nativeEvent.error) })}
    resizeMethod="resize"
    source={source as ImageSourcePropType}
    style={style as StyleProp<ImageStyle>}
  />
);
