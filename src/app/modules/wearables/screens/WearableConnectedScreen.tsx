import { LinearGradient } from 'expo-linear-gradient';
import { type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useFrameSize } from '@/platform/frame';
import { goBackTo } from '@/shared/navigation/openPage';
import { PageDots } from '@/shared/ui/PageDots';
import { Carousel } from '@/shared/ui/sideways/Carousel';
import { Text } from '@/shared/ui/Text';

import { FitnessScore } from '../components/FitnessScore';
import { WearableDataCard } from '../components/WearableDataCard';
import { WideButton } from '../components/WideButton';

/** Says that the phone is connected, and what that brings. */
export function WearableConnectedScreen() {
  const { top, bottom } = useSafeAreaInsets();
  return (
    <LinearGradient
      colors={['#3a3a83', '#171D36']}
      style={[styles.page, { paddingBottom: bottom + 16, paddingTop: top }]}
    >
      <View style={styles.head}>
        <Text color="white" fontSize={32} fontWeight="700" role="heading">
          Connected!
        </Text>
      </View>
      <WearableConnectedCarousel />
      <View style={styles.foot}>
        <WideButton label="Go to Wearable Data View" onPress={() => goBackTo('Wearables')} />
      </View>
    </LinearGradient>
  );
}

const slides: { key: string; example: ReactElement; caption: string }[] = [
  {
    key: 'card',
    example: (
      <WearableDataCard
        data={128}
        icon="heart-rate"
        navigationFunction={() => {}}
        sampleName="Heart Rate"
        time="2:29pm"
        unit="BPM"
      />
    ),
    caption: "Woo! Now that you've paired your device, you can easily overview your wearable data all in one place!",
  },
  {
    key: 'score',
    example: <FitnessScore exertionProgress={3.5} light />,
    caption: 'Wear your device for at least 45 minutes to start building your Exertion score!',
  },
];

function WearableConnectedCarousel() {
  const { width } = useFrameSize();
  const [index, setIndex] = useState(0);
  return (
    <View>
      <Carousel
        data={slides}
        itemWidth={width}
        keyExtractor={({ key }) => key}
        onIndexChange={setIndex}
        renderItem={({ item: { example, caption } }) => (
          <View style={styles.slide}>
            <View style={styles.example}>{example}</View>
            <Text color="white" size="large" textAlign="center">
              {caption}
            </Text>
          </View>
        )}
        snap
      />
      <PageDots colours={['#21c3e4', '#99eeff']} count={slides.length} index={index} size={12} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  head: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  slide: { alignItems: 'center', gap: 20, height: 340, paddingHorizontal: 32 },
  example: { alignItems: 'center', flexDirection: 'row', height: 200, justifyContent: 'center', width: 200 },
  foot: { padding: 16, paddingTop: 32 },
});
