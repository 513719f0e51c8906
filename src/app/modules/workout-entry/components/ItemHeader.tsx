import { useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { isItemCompleted } from '@/modules/workouts';
import { useFrameSize } from '@/platform/frame';
import { Dialog } from '@/shared/feedback/Dialog';
import { setEmbeddedUrl } from '@/shared/state/actions';
import { radius, type TextSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Picture } from '@/shared/ui/Picture';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { enteredFor } from '../openItem';
import { useOpenItem } from '../useOpenItem';

/** The item's name, its targets, and whether it is done. */
export function ItemHeader() {
  const styles = useStyles();
  const theme = useTheme();
  const dispatch = useAppDispatch();
  const { item } = useOpenItem();
  const { height } = useFrameSize();
  const { top } = useSafeAreaInsets();
  const media = item.exercise?.media?.[0];
  const color = media ? 'white' : theme.colors.text;
  const isLong = item.title.length > 28;

  return (
    <View style={[styles.header, { height: Math.max(height / 4, 168) + top }, media && styles.withMedia]}>
      {media ? <Picture contentFit="cover" source={media.thumbnailUrl} style={styles.picture} /> : null}
      <View style={[styles.middle, { paddingTop: top }]}>
        {media ? (
          <Pressable
            aria-label="Play demo video"
            onPress={() => dispatch(setEmbeddedUrl(media.mediaUrl))}
            style={styles.play}
          >
            <GlyphIcon name="play-filled" size={18} color="white" />
          </Pressable>
        ) : null}
        <Title color={color} hasVideo={media !== undefined} size={isLong ? 'large' : 'heading'} />
      </View>
      <View style={styles.facts}>
        {factsOf(item).map((fact, place) => (
          <Text
            color={color}
            size={isLong ? 'small' : 'large'}
            fontWeight="600"
            key={fact}
            numberOfLines={1}
            // Only the first may shrink: it can be long. The others are a tempo.
            style={{ flexShrink: place ? 0 : 1 }}
          >
            {fact}
          </Text>
        ))}
      </View>
      <CompletionBar />
    </View>
  );
}

type Item = ReturnType<typeof useOpenItem>['item'];

function factsOf({ type, subTitle, workingMax, tempo }: Item): string[] {
  const max = workingMax?.value;
  const hasMax = max !== undefined && max !== null && max !== '';
  const first = type === 'P' ? subTitle : hasMax && `${type === 'H' ? 'Last' : 'Max'}: ${max}`;
  return [first, tempo && `Tempo: ${tempo}`].filter((fact): fact is string => Boolean(fact));
}

/** The item's title. A press shows all of a long one. */
function Title({ color, size, hasVideo }: { color: string; size: TextSize; hasVideo: boolean }) {
  const styles = useStyles();
  const { title } = useOpenItem().item;
  const [isOpen, setIsOpen] = useState(false);
  if (!title) return null;
  const text = (
    <Text color={color} size={size} fontWeight="700" numberOfLines={2} role="heading" textAlign="center">
      {title}
    </Text>
  );
  if (title.length <= 77) return <View style={styles.title}>{text}</View>;
  return (
    <>
      <Pressable onPress={() => setIsOpen(true)} style={styles.title}>
        {text}
      </Pressable>
      <Dialog isOpen={isOpen} onCancel={() => setIsOpen(false)} title="Exercise:">
        <Text>{title}</Text>
        {hasVideo ? <Text size="small">** press play to view demo video</Text> : null}
      </Dialog>
    </>
  );
}

function CompletionBar() {
  const styles = useStyles();
  const { openItem, item } = useOpenItem();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const isCompletedHere = useAppSelector(
    (state) => !state.workouts.ui.isEditingInput && isItemCompleted(item, enteredFor(openItem)(state)),
  );
  const isCompleted = offlineOrOfflineModeOn ? isCompletedHere : Boolean(item.fullyCompleted);
  return (
    <View
      accessible
      aria-label={isCompleted ? 'Completed' : 'Not completed'}
      role="img"
      style={[styles.bar, isCompleted && styles.completed]}
    />
  );
}

const useStyles = themed(({ colors }) => ({
  header: { backgroundColor: colors.card, justifyContent: 'flex-end' },
  withMedia: { backgroundColor: 'black' },
  picture: { bottom: 0, left: 0, opacity: 0.45, position: 'absolute', right: 0, top: 0 },
  middle: { alignItems: 'center', flex: 1, gap: 8, justifyContent: 'center' },
  play: {
    alignItems: 'center',
    borderColor: 'white',
    borderRadius: radius.round,
    borderWidth: 2,
    height: 44,
    width: 44,
  },
  title: { marginHorizontal: 16 },
  facts: {
    flexDirection: 'row',
    gap: 12,
    justifyContent: 'space-between',
    marginBottom: 24,
    marginHorizontal: 16,
    minHeight: 24,
  },
  bar: { backgroundColor: 'grey', height: 5 },
  completed: { backgroundColor: colors.green },
}));
