import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Animated, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useFrameSize } from '@/platform/frame';
import { CloseButton } from '@/shared/navigation/CloseButton';
import { HeaderRow } from '@/shared/navigation/HeaderRow';
import { goBackTo } from '@/shared/navigation/openPage';
import { setAthletePickerVisibility } from '@/shared/state/actions';
import { radius, raised, textSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { animateTo } from '@/shared/ui/animateTo';
import { Button } from '@/shared/ui/Button';
import { PageDots } from '@/shared/ui/PageDots';
import { SwipeArea } from '@/shared/ui/sideways/SwipeArea';
import { Text } from '@/shared/ui/Text';
import { useIsLate } from '@/shared/useIsLate';
import { useAppDispatch, useCurrentUser } from '@/store/hooks';

import { setFirstTime } from '../actions';
import { bodyMapStart } from '../bodyMapStart';
import { Rings } from '../components/Rings';
import { StepPicture } from '../components/StepPicture';
import { STEPS } from '../steps';

const PANEL = 240;

/** Explains the body map at the first visit. */
export function Tutorial() {
  const styles = useStyles();
  const { colors } = useTheme();
  const { height } = useFrameSize();
  const { top, bottom } = useSafeAreaInsets();
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const [step, setStep] = useState(0);
  const { title, description } = STEPS[step] ?? STEPS[0];
  const isLast = step === STEPS.length - 1;
  const turnTo = (next: number) => setStep(Math.min(STEPS.length - 1, Math.max(0, next)));

  /** The tutorial leaves its stack, or the way back would lead to it again. */
  const leave = () =>
    dispatch((_, getState) => {
      dispatch(setFirstTime(false));
      goBackTo(bodyMapStart(getState()));
    });
  const close = () => {
    const isAlone = navigation.getState()?.routes.length === 1;
    if (isAlone) {
      leave();
      navigation.getParent()?.goBack();
    } else {
      navigation.goBack();
      dispatch(setFirstTime(false));
    }
  };
  const start = () => {
    leave();
    if (admin) dispatch(setAthletePickerVisibility(true));
  };

  return (
    <SwipeArea
      onSwipeLeft={() => turnTo(step + 1)}
      onSwipeRight={() => turnTo(step - 1)}
      style={styles.page}
      threshold={6}
    >
      <Rings />
      <View style={[styles.picture, { paddingTop: top + 56 }]}>
        <StepPicture height={height - top - 56 - PANEL - bottom} step={step} />
      </View>
      <View style={[styles.close, { top }]}>
        <HeaderRow>
          <CloseButton onPress={close} />
        </HeaderRow>
      </View>
      <View style={[styles.panel, { minHeight: PANEL + bottom, paddingBottom: bottom + 16 }]}>
        <Text fontWeight="700" role="heading" size="title">
          {title}
        </Text>
        <Text color={colors.quiet} style={styles.description}>
          {description}
        </Text>
        <PageDots count={STEPS.length} index={step} onMove={turnTo} />
        {isLast ? <StartButton onPress={start} /> : null}
      </View>
    </SwipeArea>
  );
}

/** Appears when the last page has been read. */
function StartButton({ onPress }: { onPress: () => void }) {
  const [opacity] = useState(() => new Animated.Value(0));
  const isThere = useIsLate(600);
  useEffect(() => {
    if (isThere) animateTo(opacity, 1, 600);
  }, [isThere, opacity]);
  return (
    <Animated.View style={{ height: 48, opacity, width: '95%' }}>
      {isThere ? <Button label="Get Started" onPress={onPress} /> : null}
    </Animated.View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.ground, flex: 1 },
  picture: { flex: 1 },
  close: { left: 0, position: 'absolute' },
  panel: {
    ...raised,
    alignItems: 'center',
    backgroundColor: colors.card,
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    gap: 12,
    paddingHorizontal: 24,
    paddingTop: 24,
  },
  description: { fontSize: textSize.body, lineHeight: 25, textAlign: 'center' },
}));
