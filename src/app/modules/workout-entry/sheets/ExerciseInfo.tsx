import { ScrollView, View } from 'react-native';

import { setIsExerciseInfoModalOpen } from '@/modules/workouts';
import { useFrameSize } from '@/platform/frame';
import { phone } from '@/platform/phone';
import { MediaStrip } from '@/shared/media/MediaStrip';
import { setDisplayedMedia, setEmbeddedUrl } from '@/shared/state/actions';
import { themed, useTheme } from '@/shared/theme/Theme';
import type { ItemExercise, ShownMedium } from '@/shared/types';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { openItemOf } from '../openItem';

/** Explains the open item's exercise. */
export function ExerciseInfo() {
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector(({ workouts }) => workouts.data.isExerciseInfoModalOpen);
  const exercise = useAppSelector(openItemOf)?.item.exercise;
  return (
    <AppBottomSheet
      background={colors.page}
      isOpen={isOpen}
      label="About the exercise"
      onDismiss={() => dispatch(setIsExerciseInfoModalOpen(false))}
      renderContent={() => (exercise ? <ExerciseInfoContent exercise={exercise} /> : null)}
      snapPoints={[phone === 'ios' ? 400 : 500]}
    />
  );
}

function ExerciseInfoContent({ exercise: { name, description, media } }: { exercise: ItemExercise }) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { width } = useFrameSize();

  const open = ({ type, mediaUrl }: ShownMedium) => {
    if (type === 'EMBED_LINK') dispatch(setEmbeddedUrl(mediaUrl));
    else dispatch(setDisplayedMedia(type === 'VIDEO' ? 'video' : 'image', mediaUrl));
  };

  return (
    <View style={styles.content}>
      <TitleText size="heading" fontWeight="800" marginHorizontal={16}>
        {name}
      </TitleText>
      <ScrollView contentContainerStyle={styles.scrolled} showsVerticalScrollIndicator={false}>
        {description ? <Text lineHeight={24}>{description}</Text> : null}
        {media?.length ? (
          <MediaStrip
            captionOf={({ title }) => title || 'Video'}
            isOfCoach
            media={media}
            onPress={open}
            tileWidth={width * 0.36}
          />
        ) : null}
      </ScrollView>
    </View>
  );
}

const useStyles = themed(() => ({
  content: { flex: 1, gap: 12 },
  scrolled: { gap: 20, paddingBottom: 16, paddingHorizontal: 16 },
}));
