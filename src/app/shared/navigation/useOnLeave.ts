import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** Calls `react` when the user closes the page or goes back from it, but not when he turns to another tab. */
export function useOnLeave(react: () => void) {
  const navigation = useNavigation();
  const leave = useEffectEvent(react);
  useEffect(() => navigation.addListener('beforeRemove', () => leave()), [navigation]);
}
