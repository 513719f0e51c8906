import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { shown } from '@/store/loaded';

import { setIsFeedShowing } from '../actions';
import { countQuestion } from '../feedQuestions';

/** A banner above the posts that leads to today's personal records. */
export function NewRecordsBanner() {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const count = useAppSelector((state) => shown(state.feed.data.feedPRCount, countQuestion(state))?.count);
  if (!count) return null;
  return (
    <Pressable isRow onPress={() => dispatch(setIsFeedShowing(false))} style={styles.bar}>
      <LinearGradient
        colors={['transparent', colors.onAccent === 'white' ? 'rgba(0, 0, 0, 0.5)' : 'rgba(255, 255, 255, 0.3)']}
        end={{ x: 1, y: 0.5 }}
        start={{ x: 0, y: 0 }}
        style={StyleSheet.absoluteFill}
      />
      <GlyphIcon color={colors.onAccent} name="ribbon" size={20} />
      <Text color={colors.onAccent} fontWeight="700" style={styles.text}>
        {`${count} New PR${count === 1 ? '' : 's'} Today!`}
      </Text>
      <GlyphIcon color={colors.onAccent} name="right-arrow" size={14} />
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  bar: { backgroundColor: colors.accent, marginBottom: 12, minHeight: 48 },
  text: { flex: 1 },
}));
