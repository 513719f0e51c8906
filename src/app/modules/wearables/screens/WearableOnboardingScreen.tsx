import { LinearGradient } from 'expo-linear-gradient';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { settings } from '@/platform/settings';
import { HeaderRow } from '@/shared/navigation/HeaderRow';
import { goBackTo, openPage } from '@/shared/navigation/openPage';
import { setEmbeddedUrl } from '@/shared/state/actions';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { IconButton } from '@/shared/ui/IconButton';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { HealthPicture } from '../components/HealthPicture';
import { WideButton } from '../components/WideButton';
import { healthApp } from '../health';

const DEVICES = `${settings.website}help/compatible-devices`;

const benefits = [
  [
    'Use our new Exertion score',
    "designed by our in-house Sports Scientist to see how hard you're working in every workout.",
  ],
  ['Track your progress', 'over time and aggregate data from your wearable all in one place.'],
  ['Get an overview of your wearable data', 'and use your activity insights to improve your workout.'],
];

/** Explains what a connected phone brings. */
export function WearableOnboardingScreen() {
  const dispatch = useAppDispatch();
  const { top, bottom } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <HealthPicture colours={['rgba(58, 58, 131, 0.25)', '#3a3a83']} style={[styles.head, { paddingTop: top }]}>
        <HeaderRow>
          <IconButton color="white" glyph="remove" label="Close" onPress={() => goBackTo('Wearables')} size={20} />
        </HeaderRow>
        <Text color="white" fontSize={32} fontWeight="700" role="heading" style={styles.title}>
          Connect Your Wearable
        </Text>
      </HealthPicture>
      <LinearGradient colors={['#3a3a83', '#171D36']} style={[styles.rest, { paddingBottom: bottom + 8 }]}>
        <ScrollView contentContainerStyle={styles.texts}>
          <Text color="white" fontSize={15}>
            {`Using Pelidor paired with ${healthApp} gives you the power to improve your workouts by utilizing your heart rate, step count, sleep data, and more to provide insight into your performance.`}
          </Text>
          <Text color="white" fontSize={15}>
            When you sync your wearable with Pelidor you can:
          </Text>
          {benefits.map(([lead, rest]) => (
            <View key={lead} style={styles.benefit}>
              <Text color="white" fontSize={30} style={styles.mark}>
                {'•\u00a0'}
              </Text>
              <Text color="white" fontSize={15} style={styles.text}>
                <Text color="white" fontSize={15} fontWeight="800">
                  {lead}
                </Text>
                {` ${rest}`}
              </Text>
            </View>
          ))}
        </ScrollView>
        <View style={styles.foot}>
          <WideButton label=" Connect A Device " onPress={() => openPage('WearableOnboardingScreen2')} />
          <Pressable onPress={() => dispatch(setEmbeddedUrl(DEVICES))} style={styles.link}>
            <Text color="white">Compatible Device List</Text>
            <GlyphIcon color="white" name="right-arrow" size={14} />
          </Pressable>
        </View>
      </LinearGradient>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  head: { flex: 1, justifyContent: 'space-between' },
  title: { padding: 16 },
  rest: { flex: 2 },
  texts: { gap: 12, padding: 16 },
  benefit: { flexDirection: 'row' },
  mark: { lineHeight: 24, width: 20 },
  text: { flex: 1 },
  foot: { gap: 8, paddingHorizontal: 16, paddingTop: 8 },
  link: { alignItems: 'center', flexDirection: 'row', gap: 8, justifyContent: 'center' },
});
