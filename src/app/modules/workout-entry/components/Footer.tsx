import { LinearGradient } from 'expo-linear-gradient';
import { useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { setIsExerciseInfoModalOpen } from '@/modules/workouts';
import { openPage } from '@/shared/navigation/openPage';
import { radius, raised } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { IconButton } from '@/shared/ui/IconButton';
import { Pressable } from '@/shared/ui/Pressable';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { isSaving, type OpenItem } from '../openItem';
import { stepFrom } from '../step';
import { leadsBack } from '../superset';
import { useBrief } from '../useOpenItem';

/** The footer's height. */
export const FOOTER = 92;

type Props = {
  openItem: OpenItem;
  /** The previous item is still sliding out. */
  isSliding: boolean;
  onClose: () => void;
};

/** Buttons to the other items, to close, and to the exercise's history and description. */
export function Footer({ openItem, isSliding, onClose }: Props) {
  const styles = useStyles();
  const { colors, isDarkMode } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const dispatch = useAppDispatch();
  const hasNext = useAppSelector(({ workouts }) => workouts.data.isNextButtonEnabled);
  const hasPrevious = useAppSelector(({ workouts }) => workouts.data.isPreviousButtonEnabled);
  const isBusy = useAppSelector(isSaving(openItem));
  const isBackMeant = useAppSelector(leadsBack);
  const { exercise, historyEnabled, groupingColorCode } = openItem.item;
  const step = (direction: 'left' | 'right') => () => dispatch(stepFrom(openItem, direction));
  const isFree = !useBrief(isBusy) && !isSliding;

  return (
    <View style={[styles.footer, { paddingBottom: Math.max(bottom, 16) }]}>
      {/* On Android the gradient itself would take the touches. */}
      <View style={[StyleSheet.absoluteFill, styles.untouched]}>
        <LinearGradient
          colors={isDarkMode ? ['rgba(0, 0, 0, 0)', 'black'] : ['rgba(255, 255, 255, 0)', 'white']}
          style={StyleSheet.absoluteFill}
        />
      </View>
      {exercise && (exercise.description || exercise.media) ? (
        <IconButton
          glyph="info"
          label="About the exercise"
          onPress={() => dispatch(setIsExerciseInfoModalOpen(true))}
          size={18}
          style={styles.round}
        />
      ) : (
        <View style={styles.empty} />
      )}
      <View style={styles.pill}>
        <Arrow
          color={isBackMeant ? groupingColorCode : undefined}
          glyph="alt-left-arrow"
          isFree={isFree}
          leadsOn={hasPrevious}
          label="Previous item"
          onPress={step('left')}
        />
        <Pressable aria-busy={isBusy} aria-label="Close" onPress={onClose} style={styles.button}>
          {/* The press that takes the focus from an input starts a save: the button that it has hit must stay. */}
          <View style={styles.untouched}>
            {isBusy ? <ActivityIndicator color={colors.text} size="large" /> : <GlyphIcon name="remove" size={24} />}
          </View>
        </Pressable>
        <Arrow glyph="alt-right-arrow" isFree={isFree} label="Next item" leadsOn={hasNext} onPress={step('right')} />
      </View>
      {historyEnabled && exercise?.id ? (
        <IconButton
          glyph="history"
          label="Exercise history"
          onPress={() => openPage('WorkoutHistory')}
          size={26}
          style={styles.round}
        />
      ) : (
        <View style={styles.empty} />
      )}
    </View>
  );
}

type ArrowProps = {
  glyph: GlyphName;
  label: string;
  onPress: () => void;
  leadsOn: boolean;
  isFree: boolean;
  color?: string | null;
};

function Arrow({ glyph, label, onPress, leadsOn, isFree, color }: ArrowProps) {
  const styles = useStyles();
  const isEnabled = leadsOn && isFree;
  // A press takes the focus from an input, which starts a save and disables the arrow. The press must still count.
  const wasEnabled = useRef(false);
  return (
    <Pressable
      aria-disabled={!isEnabled}
      aria-label={label}
      isDisabled={!leadsOn}
      onPress={() => {
        if (isEnabled || wasEnabled.current) onPress();
        wasEnabled.current = false;
      }}
      onPressIn={() => {
        wasEnabled.current = isEnabled;
      }}
      style={styles.button}
    >
      <GlyphIcon name={glyph} size={24} color={color ?? undefined} style={{ opacity: leadsOn && !isFree ? 0.4 : 1 }} />
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  footer: {
    alignItems: 'flex-end',
    bottom: 0,
    flexDirection: 'row',
    justifyContent: 'space-between',
    left: 0,
    paddingHorizontal: 16,
    paddingTop: 30,
    pointerEvents: 'box-none',
    position: 'absolute',
    right: 0,
  },
  empty: { height: 60, width: 60 },
  // Gets narrower on small phones.
  pill: { ...raised, backgroundColor: colors.card, borderRadius: radius.card, flexDirection: 'row', flexShrink: 1 },
  button: { alignItems: 'center', flexShrink: 1, height: 60, justifyContent: 'center', width: 64 },
  round: {
    ...raised,
    backgroundColor: colors.card,
    borderRadius: radius.round,
    height: 60,
    width: 60,
  },
  untouched: { pointerEvents: 'none' },
}));
