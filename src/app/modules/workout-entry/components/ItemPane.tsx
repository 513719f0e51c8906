import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useEffectEvent } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { AthleteName, GroupLetter, type WorkoutItem } from '@/modules/workouts';
import { inkOn } from '@/shared/theme/inkOn';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { SwipeArea, type Swipes } from '@/shared/ui/sideways/SwipeArea';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { formOf } from '../formOf';
import { ItemBody } from '../ItemBody';
import { coversFooter, roomAroundFocus, useFocusInView } from '../keyboard';
import { type OpenItem, savePending } from '../openItem';
import { supersetPlace } from '../superset';
import { OpenItemContext } from '../useOpenItem';
import { ActionButtons } from './ActionButtons';
import { AdditionalInformation } from './AdditionalInformation';
import { Documents } from './Documents';
import { ItemHeader } from './ItemHeader';

type Props = {
  openItem: OpenItem;
  /** Whether the user is on this item. When this ends, pending changes are saved. */
  isInUse: boolean;
  /** Swipes to other items. Only over the header, as grids and sliders take their own swipes. */
  swipes?: Swipes;
};

/** The page of one item. */
export function ItemPane({ openItem, isInUse, swipes }: Props) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const save = useEffectEvent(() => dispatch(savePending(openItem)));
  useEffect(() => {
    if (isInUse) return () => save();
  }, [isInUse]);

  const focusInView = useFocusInView(useAppSelector(({ workouts }) => workouts.ui.dataEntryInputRefsCurrentIndex));
  const { top } = useSafeAreaInsets();
  const form = formOf(openItem.item);
  const hasTotal = Boolean(openItem.item.questionnaireTotalEnabled);
  return (
    <OpenItemContext value={openItem}>
      <View style={styles.pane}>
        {form === 'break' ? (
          <SwipeArea {...swipes} style={styles.scroll}>
            <ItemBody />
          </SwipeArea>
        ) : (
          <>
            <SwipeArea {...swipes}>
              <ItemHeader />
            </SwipeArea>
            <GroupingBadge item={openItem.item} />
            <ScrollView
              {...focusInView}
              contentContainerStyle={[styles.content, hasTotal && styles.aboveTotal]}
              keyboardShouldPersistTaps="handled"
              style={[styles.scroll, !hasTotal && roomAroundFocus]}
            >
              <SupersetPill item={openItem.item} />
              {form === 'text' ? null : <ActionButtons />}
              <Documents />
              <AdditionalInformation />
              <ItemBody />
            </ScrollView>
          </>
        )}
        <AthleteName
          color={form !== 'break' && openItem.item.exercise?.media?.length ? 'white' : undefined}
          style={[styles.athlete, { top: top + 12 }]}
        />
        {hasTotal ? <Total /> : null}
      </View>
    </OpenItemContext>
  );
}

function GroupingBadge({ item }: { item: WorkoutItem }) {
  const styles = useStyles();
  const { groupingColorCode: colour, icon } = item;
  return (
    <View aria-hidden style={styles.badgePlace}>
      <View style={[styles.badge, colour ? { borderColor: colour } : null]}>
        <GlyphIcon name={icon} size={24} />
        <GroupLetter item={item} size={20} style={styles.letter} />
      </View>
    </View>
  );
}

function SupersetPill({ item }: { item: WorkoutItem }) {
  const styles = useStyles();
  const place = supersetPlace(
    useAppSelector(({ workouts }) => workouts.data.currentWorkout),
    item,
  );
  const colour = item.groupingColorCode;
  if (!place) return null;
  return (
    <View style={[styles.superset, colour ? { backgroundColor: colour } : null]}>
      <Text color={inkOn(colour ?? '#808080')} size="small" fontWeight="700">
        SUPERSET {place.position} OF {place.size}
      </Text>
    </View>
  );
}

/** The sum of the answers, above the footer. */
function Total() {
  const styles = useStyles();
  const total = useAppSelector(({ workouts }) => workouts.data.scienceTotalValue);
  const isEditing = useAppSelector(({ workouts }) => workouts.ui.isEditingInput);
  const { ground } = useTheme().colors;
  const { bottom } = useSafeAreaInsets();
  if (isEditing && coversFooter) return null;
  return (
    <View style={[styles.foot, { marginBottom: Math.max(bottom, 16) + 89 }]}>
      <LinearGradient colors={[`${ground}00`, ground]} style={styles.fade} />
      <View style={styles.total}>
        <Text color="white" size="large" fontWeight="700">
          Total: {total}
        </Text>
      </View>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  pane: { backgroundColor: colors.ground, flex: 1 },
  scroll: { flex: 1 },
  // Room for the footer, which lies over the content.
  content: { gap: 16, paddingBottom: 140, paddingTop: 32 },
  aboveTotal: { paddingBottom: 16 },
  badgePlace: { alignItems: 'flex-start', height: 0, paddingLeft: 16, zIndex: 1 },
  badge: {
    alignItems: 'center',
    backgroundColor: colors.card,
    borderColor: 'grey',
    borderRadius: radius.round,
    borderWidth: 2,
    height: 48,
    justifyContent: 'center',
    top: -24,
    width: 48,
  },
  letter: { right: -8, top: -6 },
  superset: {
    alignSelf: 'center',
    backgroundColor: 'grey',
    borderRadius: radius.round,
    height: 28,
    justifyContent: 'center',
    marginTop: -20,
    paddingHorizontal: 14,
  },
  athlete: { left: 16, maxWidth: '40%', pointerEvents: 'none', position: 'absolute' },
  foot: { alignItems: 'center' },
  // Otherwise the last card's shadow ends in a line.
  fade: { alignSelf: 'stretch', height: 32, marginTop: -32, pointerEvents: 'none' },
  total: {
    alignItems: 'center',
    backgroundColor: colors.green,
    borderRadius: radius.round,
    height: 45,
    justifyContent: 'center',
    marginTop: 8,
    width: 147,
  },
}));
