import { View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { Pressable } from '@/shared/ui/Pressable';
import { tabList } from '@/shared/ui/reader/tabList';
import { Text } from '@/shared/ui/Text';

const tabs = ['All', 'Similar To'] as const;
type ExerciseFilter = (typeof tabs)[number];

type Props = { chosen: ExerciseFilter; onChoose: (tab: ExerciseFilter) => void };

/** Tabs for the kinds of substitutes. */
export function ExerciseTabs({ chosen, onChoose }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View {...tabList} style={styles.row}>
      {tabs.map((tab) => {
        const isChosen = tab === chosen;
        return (
          <Pressable
            aria-selected={isChosen}
            key={tab}
            onPress={() => onChoose(tab)}
            role="tab"
            style={[styles.tab, isChosen && styles.chosen]}
          >
            <Text color={isChosen ? colors.text : colors.hint} fontWeight="700">
              {tab}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  row: { flexDirection: 'row', marginHorizontal: 16 },
  tab: {
    alignItems: 'center',
    borderBottomColor: colors.ground,
    borderBottomWidth: 2,
    flex: 1,
    height: 48,
    justifyContent: 'center',
  },
  chosen: { borderBottomColor: colors.text },
}));
