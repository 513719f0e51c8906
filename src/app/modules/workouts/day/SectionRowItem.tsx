import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useTap } from '@/shared/useTap';
import { useAppSelector } from '@/store/hooks';

import { isCompletedOn } from '../items/entered';
import { useItemOpener } from '../items/useItemOpener';
import type { SessionRow } from './dayRows';
import type { UserDay } from './userDay';

type Props = { row: SessionRow; day: UserDay; isNext: boolean; onFold: (row: SessionRow) => void };

/** The head of a session. A press folds or unfolds its items. Without items it opens the session itself. */
export function SectionRowItem({ row, day, isNext, onFold }: Props) {
  const styles = useStyles();
  const openItem = useItemOpener();
  const { isOpen, items, sectionIndex } = row;
  const [session, ...inside] = items;
  const isCompleted = useAppSelector((state) => {
    const toDo = inside.filter(({ completeableItem }) => completeableItem);
    return toDo.length > 0 && toDo.every((item) => isCompletedOn(day, item)(state));
  });
  const tap = useTap(() => {
    if (inside.length > 0) onFold(row);
    else if (session) openItem(session, sectionIndex, 0);
  });
  if (!session) return null;

  const count = inside.length === 1 ? '1 item' : `${inside.length} items`;
  return (
    <Pressable
      {...tap}
      aria-expanded={inside.length > 0 ? isOpen : undefined}
      aria-label={[session.title, count, isCompleted && 'completed'].filter(Boolean).join(', ')}
      style={[styles.bar, isOpen ? styles.open : styles.closed]}
    >
      <View style={[styles.badge, isNext && styles.next, isCompleted && styles.completed]}>
        <GlyphIcon
          color={isCompleted ? 'white' : isNext ? styles.next.color : 'black'}
          name={isCompleted ? 'checkmark' : session.icon}
          size={isCompleted ? 20 : 24}
        />
      </View>
      <View style={styles.texts}>
        {session.title ? (
          <Text color="white" size="title" fontWeight="600" numberOfLines={2}>
            {session.title}
          </Text>
        ) : null}
        <Text style={styles.count}>{count}</Text>
      </View>
      {inside.length > 0 ? <GlyphIcon color="white" name={isOpen ? 'up-arrow' : 'down-arrow'} size={18} /> : null}
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  bar: {
    alignItems: 'center',
    backgroundColor: colors.bar,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    flexDirection: 'row',
    gap: 16,
    marginHorizontal: 16,
    marginTop: 8,
    minHeight: 68,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  open: {},
  closed: { borderBottomLeftRadius: radius.card, borderBottomRightRadius: radius.card, marginBottom: 8 },
  badge: {
    alignItems: 'center',
    backgroundColor: 'white',
    borderRadius: radius.round,
    height: 44,
    justifyContent: 'center',
    width: 44,
  },
  // The next item is folded away in it.
  next: { backgroundColor: colors.accent, color: colors.onAccent },
  completed: { backgroundColor: colors.green },
  texts: { flex: 1 },
  count: { color: 'rgba(255, 255, 255, 0.8)' },
}));
