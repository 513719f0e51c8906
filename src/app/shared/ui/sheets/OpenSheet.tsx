import BottomSheet, {
  BottomSheetBackdrop,
  type BottomSheetBackdropProps,
  BottomSheetHandle,
  type BottomSheetHandleProps,
  useBottomSheetTimingConfigs,
} from '@gorhom/bottom-sheet';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useFrameSize } from '@/platform/frame';
import { Guarded } from '@/shared/errors/Guarded';
import { DOUBLE } from '@/shared/navigation/doubleTap';
import { radius } from '@/shared/theme/scale';
import { useTheme } from '@/shared/theme/Theme';

import { OpenedView } from '../reader/OpenedView';
import { useBottomInset } from '../useBottomInset';
import type { SheetLook } from './AppBottomSheet';
import { SheetInput } from './SheetInput';
import { RisingInput, SheetBackground, unnamed } from './sheetParts';

/** What stays in view above the highest sheet. A press there closes it. */
const LEFT = 64;

type Props = SheetLook & { isClosing: boolean; onDown: () => void };

/** The sheet itself, from opening until it is down. */
export default function OpenSheet({
  isClosing,
  onDown,
  label,
  background,
  renderContent,
  snapPoints,
  ...sheet
}: Props) {
  const { colors } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  const bottomInset = useBottomInset();
  const { height } = useFrameSize();
  const points = snapPoints.map((point) =>
    typeof point === 'number' ? point : (Number.parseFloat(point) / 100) * height,
  );
  const ref = useRef<BottomSheet>(null);
  const animation = useBottomSheetTimingConfigs({ duration: 250 });
  const handleDown = useEffectEvent(onDown);

  useEffect(() => {
    if (!isClosing) return;
    ref.current?.close();
    // A sheet that was never laid out doesn't report that it is down.
    const timer = setTimeout(() => handleDown(), 500);
    return () => clearTimeout(timer);
  }, [isClosing]);

  return (
    <GestureHandlerRootView style={StyleSheet.absoluteFill}>
      <BottomSheet
        {...unnamed}
        animationConfigs={animation}
        backdropComponent={Backdrop}
        backgroundComponent={SheetBackground}
        backgroundStyle={{ backgroundColor: background ?? colors.card, borderRadius: radius.card }}
        // On Android the sheet would move instead of the content that scrolls. The handle moves it.
        enableContentPanningGesture={false}
        enableDynamicSizing={false}
        enablePanDownToClose
        handleComponent={Handle}
        handleIndicatorStyle={{ backgroundColor: colors.faint }}
        keyboardBlurBehavior="restore"
        snapPoints={points.map((point) => Math.min(point + bottom, height - top - LEFT))}
        topInset={top}
        {...sheet}
        onClose={onDown}
        ref={ref}
      >
        <SheetInput value={RisingInput}>
          <OpenedView aria-label={label} style={[styles.content, { paddingBottom: bottomInset }]}>
            <Guarded>{renderContent()}</Guarded>
          </OpenedView>
        </SheetInput>
      </BottomSheet>
    </GestureHandlerRootView>
  );
}

const Handle = (props: BottomSheetHandleProps) => <BottomSheetHandle {...props} {...unnamed} />;

function Backdrop(props: BottomSheetBackdropProps) {
  // Ignores the second tap of a double one that has opened the sheet: it would close it.
  const [isNew, setNew] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setNew(false), DOUBLE);
    return () => clearTimeout(timer);
  }, []);
  const pressBehavior = isNew ? 'none' : 'close';
  return (
    <BottomSheetBackdrop
      {...props}
      {...unnamed}
      appearsOnIndex={0}
      disappearsOnIndex={-1}
      pressBehavior={pressBehavior}
    />
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
