import { type ReactNode, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { themed } from '@/shared/theme/Theme';
import { CustomTitle } from '@/shared/ui/CustomTitle';

import { BackButton } from './BackButton';

const LEAST_SIDE = 56;

type Props = {
  options: {
    title?: string;
    /** A text, or a function that draws the title. */
    headerTitle?: string | ((props: { children: string }) => ReactNode);
    headerLeft?: (props: object) => ReactNode;
    headerRight?: (props: object) => ReactNode;
    headerStyle?: unknown;
    headerTransparent?: boolean;
  };
};

/** The header of every stack, drawn the same on both phones and in the browser. */
function StackHeader({ options: { title = '', headerTitle = title, headerTransparent, ...options } }: Props) {
  const styles = useStyles();
  const { top, left, right } = useSafeAreaInsets();
  return (
    <View
      style={[
        styles.header,
        { paddingTop: top, paddingLeft: left, paddingRight: right },
        headerTransparent && styles.transparent,
        options.headerStyle as StyleProp<ViewStyle>,
      ]}
    >
      <Side>{options.headerLeft?.({})}</Side>
      <View style={styles.title}>
        {typeof headerTitle === 'function' ? headerTitle({ children: title }) : <CustomTitle title={headerTitle} />}
      </View>
      <Side isEnd>{options.headerRight?.({})}</Side>
    </View>
  );
}

/**
 * One side of the header. Both sides shrink equally, which keeps the title in the middle, and a long title can't push
 * out the buttons.
 */
function Side({ isEnd, children }: { isEnd?: boolean; children: ReactNode }) {
  const styles = useStyles();
  const [minWidth, setMinWidth] = useState(LEAST_SIDE);
  return (
    <View style={[styles.side, { minWidth }, isEnd && styles.end]}>
      <View
        onLayout={({ nativeEvent }) => setMinWidth(Math.max(LEAST_SIDE, nativeEvent.layout.width))}
        style={styles.buttons}
      >
        {children}
      </View>
    </View>
  );
}

/** Options for every page that doesn't set its own. `headerTransparent` lays the header over the page. */
export const stackOptions = {
  header: (props: Props) => <StackHeader {...props} />,
  headerLeft: () => <BackButton />,
};

const useStyles = themed(({ colors }) => ({
  header: {
    alignItems: 'center',
    backgroundColor: colors.page,
    boxSizing: 'content-box',
    flexDirection: 'row',
    height: 56,
    pointerEvents: 'box-none',
  },
  transparent: { backgroundColor: 'transparent' },
  // The sides shrink, the title hardly. If they grew instead, phones would give each its least width first, and then
  // half of the rest.
  side: { flexBasis: '50%', flexDirection: 'row', flexShrink: 10_000, pointerEvents: 'box-none' },
  buttons: { flexDirection: 'row', pointerEvents: 'box-none' },
  end: { justifyContent: 'flex-end' },
  title: { alignItems: 'center', flexShrink: 1, pointerEvents: 'box-none' },
}));
