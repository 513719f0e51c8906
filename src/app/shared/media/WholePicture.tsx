import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { Picture } from '@/shared/ui/Picture';

type Size = { width: number; height: number };

/** An uncut picture, as large as its place allows. */
export function WholePicture({ url, hasCorners = false }: { url: string; hasCorners?: boolean }) {
  const [place, setPlace] = useState<Size>();
  const [picture, setPicture] = useState<Size>();
  const [isLoading, setLoading] = useState(true);
  return (
    <View onLayout={({ nativeEvent }) => setPlace(nativeEvent.layout)} style={styles.place}>
      {isLoading && <ActivityIndicator color="white" size="large" style={StyleSheet.absoluteFill} />}
      <Picture
        alt="Photo"
        onError={() => setLoading(false)}
        onLoad={({ source }) => {
          setLoading(false);
          setPicture(source);
        }}
        source={url}
        style={[styles.picture, hasCorners && styles.corners, place && picture && fitted(picture, place)]}
      />
    </View>
  );
}

function fitted(picture: Size, place: Size): Size {
  const scale = Math.min(place.width / picture.width, place.height / picture.height);
  return { width: picture.width * scale, height: picture.height * scale };
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  picture: { height: '100%', width: '100%' },
  corners: { borderRadius: 20 },
});
