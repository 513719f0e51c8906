import { View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';
import { plus } from '@/shared/typedNumber';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { enterText, shownRows } from '../grid/enter';
import type { cellsOf } from '../grid/focusedCell';
import { lastSetWeight } from '../grid/rows';
import type { OpenItem } from '../openItem';

type Props = { openItem: OpenItem; cell: ReturnType<typeof cellsOf>[number] };

/** Buttons that enter the previous set's load, or a little more. */
export function QuickWeights({ openItem, cell: { setId, value } }: Props) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { id, userSettings } = useCurrentUser();
  const isMetric = userSettings?.weight === 'kgs';
  const weight = useAppSelector((state) => lastSetWeight(openItem.item, shownRows(openItem)(state), setId));
  if (openItem.item.type !== 'L' || value.valueName !== 'primary1' || setId === 1 || !weight) return null;

  const [small, large] = isMetric ? [1, 5] : [5, 10];
  // A coach's athlete may use another unit.
  const unit = openItem.address.userId !== id ? '' : isMetric ? ' kgs' : ' lbs';
  const choices = [
    { title: `+${small}${unit}`, text: plus(weight, small) },
    { title: `${weight}${unit}`, text: weight },
    { title: `+${large}${unit}`, text: plus(weight, large) },
  ];
  return (
    <View style={styles.row}>
      {choices.map(({ title, text }) => (
        <Pressable key={title} onPress={() => dispatch(enterText(openItem, setId, value, text))} style={styles.choice}>
          <Text fontWeight="700" numberOfLines={1}>
            {title}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 12, paddingTop: 8 },
  choice: {
    alignItems: 'center',
    backgroundColor: colors.control,
    borderRadius: radius.control,
    flex: 1,
    height: 44,
    justifyContent: 'center',
  },
}));
