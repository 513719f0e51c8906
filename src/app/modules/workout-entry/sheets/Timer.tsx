import { useState } from 'react';
import { View } from 'react-native';

import { setTimerCountdown, setTimerModalOpen } from '@/modules/workouts';
import { phone } from '@/platform/phone';
import { themed } from '@/shared/theme/Theme';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { CountdownButtons } from '../components/CountdownButtons';
import { CountdownRing } from '../components/CountdownRing';
import { RoundButton } from '../components/RoundButton';
import { leftOf } from '../countdown';
import { useCountdown } from '../useCountdown';

/** The rest timer. It closes at its end. */
export function Timer() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const timerDuration = useAppSelector(({ workouts }) => workouts.data.timerDuration);
  // The timer may have ended while another page showed.
  const isOpen = useAppSelector(
    ({ workouts: { data } }) => data.isTimerModalOpen && leftOf(data.timerCountdown, Date.now()) > 0,
  );
  // Closing clears the duration while the sheet is still moving.
  const [seconds, setSeconds] = useState(timerDuration);
  if (timerDuration && timerDuration !== seconds) setSeconds(timerDuration);
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Rest timer"
      onDismiss={() => dispatch(setTimerModalOpen(false))}
      renderContent={() => (
        <View style={styles.content}>
          <TitleText size="heading" fontWeight="800" textAlign="center">
            Set Rest Timer
          </TitleText>
          {seconds ? <TimerContent seconds={seconds} /> : null}
        </View>
      )}
      snapPoints={[phone === 'ios' ? 450 : 550]}
    />
  );
}

function TimerContent({ seconds }: { seconds: number }) {
  const dispatch = useAppDispatch();
  const close = () => void dispatch(setTimerModalOpen(false));
  const held = useAppSelector(({ workouts }) => workouts.data.timerCountdown);
  const countdown = useCountdown(seconds, [held, (next) => dispatch(setTimerCountdown(next))], close);
  return (
    <>
      <CountdownRing {...countdown} />
      <CountdownButtons {...countdown}>
        <RoundButton glyph="stop" label="Stop" onPress={close} />
      </CountdownButtons>
    </>
  );
}

const useStyles = themed(() => ({
  content: { flex: 1, gap: 20 },
}));
