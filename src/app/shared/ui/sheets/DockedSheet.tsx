import BottomSheet, {
  BottomSheetHandle,
  type BottomSheetHandleProps,
  useBottomSheetTimingConfigs,
} from '@gorhom/bottom-sheet';
import { createContext, type ReactNode, use, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { useTheme } from '@/shared/theme/Theme';

import { SheetInput } from './SheetInput';
import { RisingInput, SheetBackground, unnamed } from './sheetParts';
import { unscroll } from './unscroll';

type Props = {
  /** The heights at which it rests, in points, lowest first. */
  snapPoints: number[];
  index: number;
  /** Called when the user has moved it, and it rests. */
  onMove: (index: number) => void;
  background?: string;
  /** Also shows while the sheet is low, and moves it as the handle does. */
  header: ReactNode;
  children: ReactNode;
};

/** A sheet that is part of its page: it never closes, and what is beside it can be pressed. */
export function DockedSheet({ snapPoints, index, onMove, background, header, children }: Props) {
  const { colors } = useTheme();
  const animation = useBottomSheetTimingConfigs({ duration: 250 });
  const content = useRef<View>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it moves
  useLayoutEffect(() => unscroll(content.current), [index, snapPoints]);
  return (
    <Header value={header}>
      <BottomSheet
        {...unnamed}
        animateOnMount={false}
        animationConfigs={animation}
        backgroundComponent={SheetBackground}
        backgroundStyle={[styles.background, { backgroundColor: background ?? colors.card }]}
        // Its content scrolls instead.
        enableContentPanningGesture={false}
        enableDynamicSizing={false}
        handleComponent={Handle}
        handleIndicatorStyle={{ backgroundColor: colors.faint, width: 30 }}
        index={index}
        keyboardBlurBehavior="restore"
        onChange={onMove}
        // It hardly gives way. If it didn't at all, it would not tell that it was pulled past its highest place.
        overDragResistanceFactor={0.01}
        snapPoints={snapPoints}
      >
        <View ref={content} style={styles.content}>
          <SheetInput value={RisingInput}>{children}</SheetInput>
        </View>
      </BottomSheet>
    </Header>
  );
}

// The sheet library takes a component, and would mount a new one each time.
const Header = createContext<ReactNode>(null);

const Handle = (props: BottomSheetHandleProps) => (
  <>
    <BottomSheetHandle {...props} {...unnamed} />
    {use(Header)}
  </>
);

const styles = StyleSheet.create({
  content: { flex: 1 },
  background: {
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    boxShadow: '0 -4px 16px rgba(0, 0, 0, 0.12)',
  },
});
