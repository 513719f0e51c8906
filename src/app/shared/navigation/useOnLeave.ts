import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

/** The user closes the page, or goes back from it. It may also go because another tab shows: that is no leave. */
export function useOnLeave(react: () => void) {
  const navigation = useNavigation();
  const leave = useEffectEvent(react);
  useEffect(() => navigation.addListener('beforeRemove', () => leave()), [navigation]);
}
