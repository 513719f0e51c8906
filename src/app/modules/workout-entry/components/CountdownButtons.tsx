import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { useCountdown } from '../useCountdown';
import { RoundButton } from './RoundButton';

type Props = Pick<ReturnType<typeof useCountdown>, 'isPlaying' | 'handleRestart' | 'handlePausePlay'> & {
  /** Further buttons. */
  children?: ReactNode;
};

export const CountdownButtons = ({ isPlaying, handleRestart, handlePausePlay, children }: Props) => (
  <View style={styles.row}>
    <RoundButton glyph="restart" label="Restart" onPress={handleRestart} />
    <RoundButton
      glyph={isPlaying ? 'pause' : 'play-filled'}
      label={isPlaying ? 'Pause' : 'Play'}
      onPress={handlePausePlay}
    />
    {children}
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 24, justifyContent: 'center' } });
