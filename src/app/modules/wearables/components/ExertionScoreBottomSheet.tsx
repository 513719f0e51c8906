import { ScrollView, StyleSheet, View } from 'react-native';

import { settings } from '@/platform/settings';
import { setEmbeddedUrl } from '@/shared/state/actions';
import { Button } from '@/shared/ui/Button';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setIsIntensityBottomSheetOpen } from '../actions';

const ARTICLE = `${settings.website}help/exertion-score`;

/** Explains the exertion score. */
export function ExertionScoreBottomSheet() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector(({ wearables }) => wearables.ui.isIntensityBottomSheetOpen);
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Exertion Score"
      onDismiss={() => dispatch(setIsIntensityBottomSheetOpen(false))}
      renderContent={() => (
        <View style={styles.content}>
          <ScrollView contentContainerStyle={styles.texts}>
            <Text fontSize={32} fontWeight="700" role="heading">
              Exertion Score
            </Text>
            <Text>
              The Exertion score is 0-10 and calculated by time spent within certain heart rate zones throughout the
              day. The more time you spend in higher zones, the more physiological stress is put on the body. Over time
              and with enough information, your score will start to change with the regularity of exercise. The more
              consistent you are with your training, your score will scale to fit your current level of fitness.
            </Text>
          </ScrollView>
          <Button label="Learn More" onPress={() => dispatch(setEmbeddedUrl(ARTICLE))} />
        </View>
      )}
      snapPoints={['55%']}
    />
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, gap: 16, padding: 16, paddingTop: 8 },
  texts: { gap: 16 },
});
