import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';

import { radius } from '@/shared/theme/scale';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setIsTypingFalse } from './conversationsActions';

/** After this time (ms) without a message, the typing user has left unnoticed. */
const LONGEST = 60_000;

/** Shows that somebody else is typing. */
export function TypingDots({ conversationId }: { conversationId: number }) {
  const dispatch = useAppDispatch();
  const typing = useAppSelector(({ conversations }) =>
    conversations.data.usersTyping.find((one) => one.conversationId === conversationId),
  );
  useEffect(() => {
    if (!typing) return;
    const timer = setTimeout(() => dispatch(setIsTypingFalse(typing)), LONGEST);
    return () => clearTimeout(timer);
  }, [dispatch, typing]);
  if (!typing) return null;
  return (
    <Animated.View accessible aria-label="Somebody is typing" role="status" style={styles.pill}>
      {[0, 1, 2].map((place) => (
        <Animated.View key={place} style={[styles.dot, rising(place)]} />
      ))}
    </Animated.View>
  );
}

const rising = (place: number) => ({
  animationDelay: 150 * place,
  animationDuration: 900,
  animationIterationCount: 'infinite' as const,
  animationName: { '0%': { opacity: 0.3 }, '30%': { opacity: 1 }, '60%': { opacity: 0.3 } },
});

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    backgroundColor: '#f1f1f1',
    borderRadius: radius.round,
    flexDirection: 'row',
    gap: 5,
    height: 35,
    justifyContent: 'center',
    marginBottom: 8,
    marginLeft: 58,
    width: 52,
  },
  dot: { backgroundColor: 'rgba(0, 0, 0, 0.5)', borderRadius: 4, height: 8, width: 8 },
});
