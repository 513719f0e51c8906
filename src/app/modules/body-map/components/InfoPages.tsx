import { useState } from 'react';
import { Animated, ScrollView, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';

import { useFrameSize } from '@/platform/frame';
import { textSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { animateTo } from '@/shared/ui/animateTo';
import { Button } from '@/shared/ui/Button';
import { PageDots } from '@/shared/ui/PageDots';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { MAIN, setActiveBodyMapBottomSheet } from '../actions';
import { STEPS } from '../steps';
import { StepPicture } from './StepPicture';

/** The sheet's share of the screen, and the height of everything in it but the picture. */
const [SHEET, TEXTS] = [0.7, 272];
/** Speed of a quick swipe, in points a second. */
const FLING = 800;

/** Explains the body map. A quick swipe turns the page. */
export function InfoPages() {
  const styles = useStyles();
  const { colors } = useTheme();
  const { height } = useFrameSize();
  const dispatch = useAppDispatch();
  const [step, setStep] = useState(0);
  const [opacity] = useState(() => new Animated.Value(1));
  const { title, description } = STEPS[step] ?? STEPS[0];

  const turnTo = (next: number) => {
    if (!STEPS[next]) return;
    animateTo(opacity, 0, 200, () => {
      setStep(next);
      animateTo(opacity, 1, 200);
    });
  };
  const fling = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX([-10, 10])
    .onEnd(({ velocityX }) => {
      if (Math.abs(velocityX) > FLING) turnTo(step + (velocityX < 0 ? 1 : -1));
    });

  return (
    <GestureDetector gesture={fling} touchAction="pan-y">
      <ScrollView contentContainerStyle={styles.page}>
        <Animated.View style={[styles.content, { opacity }]}>
          <Text fontWeight="700" role="heading" size="title">
            {title}
          </Text>
          <Text color={colors.quiet} style={styles.description}>
            {description}
          </Text>
          <StepPicture height={Math.round(SHEET * height) - TEXTS} step={step} />
        </Animated.View>
        <PageDots count={STEPS.length} index={step} onMove={turnTo} />
        <View style={styles.close}>
          <Button label="Close" onPress={() => dispatch(setActiveBodyMapBottomSheet(MAIN))} />
        </View>
      </ScrollView>
    </GestureDetector>
  );
}

const useStyles = themed(() => ({
  page: { alignItems: 'center', gap: 20, paddingBottom: 100, paddingHorizontal: 16 },
  content: { alignItems: 'center', gap: 8, width: '100%' },
  description: { fontSize: textSize.body, lineHeight: 25, minHeight: 75, textAlign: 'center' },
  close: { maxWidth: 330, width: '100%' },
}));
