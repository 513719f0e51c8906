/*
 * Lays a black film over a `Picture`. Both fill the parent absolutely, so the film has to come
 * second to lie on top.
 */
import type { ImageProps } from 'expo-image';
import { StyleSheet, View } from 'react-native';

import { Picture } from '@/shared/ui/Picture';

/**
 * `shade` is the film's opacity, from 0 to 1: at 0.5 a white pixel of 255 darkens to about 128.
 */
type Props = Pick<ImageProps, 'source' | 'blurRadius' | 'contentPosition'> & { shade?: number };

/** A picture that fills its parent, dark enough for white text. */
export const ShadedPicture = ({ source, blurRadius, contentPosition, shade = 0.5 }: Props) => (
  <>
    <Picture
      blurRadius={blurRadius}
      contentPosition={contentPosition}
      recyclingKey={typeof source === 'string' ? source : undefined}
      source={source}
      style={StyleSheet.absoluteFill}
      transition={200}
    />
    <View style={[StyleSheet.absoluteFill, { backgroundColor: `rgba(0, 0, 0, ${shade})` }]} />
  </>
);
