import { useState } from 'react';
import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';

import { CountdownButtons } from '../../components/CountdownButtons';
import { CountdownRing } from '../../components/CountdownRing';
import { useCountdown } from '../../useCountdown';
import { useOpenItem } from '../../useOpenItem';

/** A stopwatch for an exercise that is held. Nothing is saved. */
export function WorkoutItemTimer() {
  const styles = useStyles();
  const { timerDurationInSeconds = 0 } = useOpenItem().item;
  const countdown = useCountdown(timerDurationInSeconds, useState({ left: timerDurationInSeconds * 1000 }));
  return (
    <View style={styles.content}>
      <CountdownRing {...countdown} />
      <CountdownButtons {...countdown} />
    </View>
  );
}

const useStyles = themed(() => ({
  content: { gap: 24 },
}));
