import { createContext, type ReactNode, use, useState } from 'react';
import { Animated, Platform, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { themed } from '@/shared/theme/Theme';

import { PageHeaderText } from '../PageHeaderText';
import { readFirst } from '../reader/readFirst';
import { List, type ListProps } from './List';
import { useRestingPlace } from './useRestingPlace';

type Props<Row> = Omit<ListProps<Row>, 'ListHeaderComponent'> & {
  /** Scrolls away with the rows, and then shows in the header. */
  title: string;
  headerTitle?: string;
  /** Stands below the title, and stays in view when that has gone. */
  pinned?: ReactNode;
  /** Scrolls with the rows, above the first. */
  children?: ReactNode;
};

/** How far the list is scrolled. */
const Scrolled = createContext(new Animated.Value(0));

/** Moves the pinned part on the phone's own thread: events alone would let it lag behind the list. */
function Scroller({ onScroll, ...scroller }: ScrollViewProps) {
  const y = use(Scrolled);
  const handleScroll = Animated.event([{ nativeEvent: { contentOffset: { y } } }], {
    listener: onScroll,
    useNativeDriver: Platform.OS !== 'web',
  });
  return <Animated.ScrollView {...scroller} onScroll={handleScroll} />;
}

type Heights = { title: number; pinned: number };
type Measuring = { heights: Heights; setHeight: (part: keyof Heights, height: number) => void };
const HeadHeights = createContext<Measuring>({ heights: { title: 0, pinned: 0 }, setHeight: () => {} });

/** Holds the heights, so that the list isn't drawn anew for each. */
function MeasuredHead({ children }: { children: ReactNode }) {
  const [heights, setHeights] = useState({ title: 0, pinned: 0 });
  const setHeight: Measuring['setHeight'] = (part, height) =>
    setHeights((now) => (now[part] === height ? now : { ...now, [part]: height }));
  return <HeadHeights value={{ heights, setHeight }}>{children}</HeadHeights>;
}

/** Reports its height before it shows, and when that changes. */
function Measured({ part, children }: { part: keyof Heights; children: ReactNode }) {
  const { setHeight } = use(HeadHeights);
  return (
    <View
      onLayout={({ nativeEvent }) => setHeight(part, nativeEvent.layout.height)}
      ref={(view) => {
        if (view) setHeight(part, view.getBoundingClientRect().height);
      }}
    >
      {children}
    </View>
  );
}

/** Lies over the list. The list's own pinned rows are drawn twice, each with its own focus and text. */
function Pinned({ children }: { children: ReactNode }) {
  const styles = useStyles();
  const { title } = use(HeadHeights).heights;
  const scrolled = use(Scrolled);
  useRestingPlace(scrolled);
  const translateY = scrolled.interpolate({
    extrapolateRight: 'clamp',
    inputRange: [0, title || 1],
    outputRange: [title, 0],
  });
  return (
    <View {...readFirst}>
      <Animated.View style={[styles.pinned, { opacity: title ? 1 : 0, transform: [{ translateY }] }]}>
        <Measured part="pinned">{children}</Measured>
      </Animated.View>
    </View>
  );
}

/** The title, with room for the pinned part below it. */
function Title({ hasPinned, children }: { hasPinned: boolean; children: string }) {
  const styles = useStyles();
  const { pinned } = use(HeadHeights).heights;
  return (
    <View style={[styles.head, { paddingBottom: hasPinned ? pinned : 0 }]}>
      <Measured part="title">
        <PageHeaderText>{children}</PageHeaderText>
      </Measured>
    </View>
  );
}

/** A page that is a list. */
export function TitledList<Row>({ title, headerTitle = title, pinned, children, ...list }: Props<Row>) {
  const styles = useStyles();
  const handleHeaderScroll = useFadingTitle(headerTitle);
  const { bottom } = useSafeAreaInsets();
  const content = StyleSheet.flatten(list.contentContainerStyle);
  const [scrolled] = useState(() => new Animated.Value(0));
  return (
    <View style={styles.page}>
      <Scrolled value={scrolled}>
        <MeasuredHead>
          {pinned ? <Pinned>{pinned}</Pinned> : null}
          <List
            {...list}
            contentContainerStyle={{ ...content, paddingBottom: bottom + Number(content?.paddingBottom ?? 0) }}
            ListHeaderComponent={
              <>
                <Title hasPinned={Boolean(pinned)}>{title}</Title>
                {children}
              </>
            }
            onScroll={(event) => {
              handleHeaderScroll(event);
              list.onScroll?.(event);
            }}
            renderScrollComponent={Scroller}
          />
        </MeasuredHead>
      </Scrolled>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { flex: 1 },
  head: { backgroundColor: colors.page },
  pinned: { backgroundColor: colors.page, left: 0, position: 'absolute', right: 0, top: 1 },
}));
