import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';

import { CountdownRing } from '../../components/CountdownRing';
import { RoundButton } from '../../components/RoundButton';
import { useCountdown } from '../../useCountdown';
import { useEntry } from '../../useEntry';

/** Counts while the athlete holds on. Nothing is saved. */
export function WorkoutItemTimer() {
  const styles = useStyles();
  const { timerDurationInSeconds = 0 } = useEntry().item;
  const { isPlaying, handleRestart, handlePausePlay, ...left } = useCountdown(timerDurationInSeconds, {
    isRunning: false,
  });
  return (
    <View style={styles.content}>
      <CountdownRing {...left} />
      <View style={styles.buttons}>
        <RoundButton glyph="restart" label="Restart" onPress={handleRestart} />
        <RoundButton
          glyph={isPlaying ? 'pause' : 'play-filled'}
          label={isPlaying ? 'Pause' : 'Play'}
          onPress={handlePausePlay}
        />
      </View>
    </View>
  );
}

const useStyles = themed(() => ({
  content: { gap: 24 },
  buttons: { flexDirection: 'row', gap: 24, justifyContent: 'center' },
}));
