import { useNavigation } from '@react-navigation/native';
import { useEffectEvent, useLayoutEffect } from 'react';

import { afterAutocorrect } from '../afterAutocorrect';
import { CloseButton } from './CloseButton';

/** Puts a cross into the header that discards what was entered. Every other way out keeps it. */
export function useCross(throwAway: () => void) {
  const navigation = useNavigation();
  const leave = useEffectEvent(() => {
    throwAway();
    navigation.goBack();
  });
  useLayoutEffect(() => {
    navigation.setOptions({ headerLeft: () => <CloseButton onPress={() => afterAutocorrect(leave)} /> });
  }, [navigation]);
}
