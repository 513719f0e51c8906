import { createContext, type ReactNode, use, useState } from 'react';
import { Animated, Platform, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useFadingTitle } from '@/shared/navigation/useFadingTitle';
import { themed } from '@/shared/theme/Theme';

import { List, type ListProps } from './List';
import { PageHeaderText } from './PageHeaderText';

type Props<Row> = Omit<ListProps<Row>, 'ListHeaderComponent'> & {
  /** Scrolls away with the rows, and shows in the header then. */
  title: string;
  headerTitle?: string;
  /** Below the title. It stays when that has gone. */
  pinned?: ReactNode;
  /** Before the rows, and scrolls with them. */
  children?: ReactNode;
};

/** How far the list is scrolled. */
const Scrolled = createContext(new Animated.Value(0));

/** Moves what is pinned on the phone's own thread: by events alone it would lag behind the list. */
function Scroller({ onScroll, ...scroller }: ScrollViewProps) {
  const y = use(Scrolled);
  const handleScroll = Animated.event([{ nativeEvent: { contentOffset: { y } } }], {
    listener: onScroll,
    useNativeDriver: Platform.OS !== 'web',
  });
  return <Animated.ScrollView {...scroller} onScroll={handleScroll} />;
}

/** Tells its height before it shows, and when that changes. */
const Measured = ({ onHeight, children }: { onHeight: (height: number) => void; children: ReactNode }) => (
  <View
    onLayout={({ nativeEvent }) => onHeight(nativeEvent.layout.height)}
    ref={(view) => {
      if (view) onHeight(view.getBoundingClientRect().height);
    }}
  >
    {children}
  </View>
);

/** A page that is a list. */
export function TitledList<Row>({ title, headerTitle = title, pinned, children, ...list }: Props<Row>) {
  const styles = useStyles();
  const handleHeaderScroll = useFadingTitle(headerTitle);
  const [titleHeight, setTitleHeight] = useState(0);
  const [pinnedHeight, setPinnedHeight] = useState(0);
  const { bottom } = useSafeAreaInsets();
  const content = StyleSheet.flatten(list.contentContainerStyle);
  const [scrolled] = useState(() => new Animated.Value(0));
  // The list's own pinned rows are drawn twice, each with its focus and its text. So this lies over the list.
  const translateY = scrolled.interpolate({
    extrapolateRight: 'clamp',
    inputRange: [0, titleHeight || 1],
    outputRange: [titleHeight, 0],
  });
  return (
    <View style={styles.page}>
      {pinned ? (
        <Animated.View style={[styles.pinned, { opacity: titleHeight ? 1 : 0, transform: [{ translateY }] }]}>
          <Measured onHeight={setPinnedHeight}>{pinned}</Measured>
        </Animated.View>
      ) : null}
      <Scrolled value={scrolled}>
        <List
          {...list}
          contentContainerStyle={{ ...content, paddingBottom: bottom + Number(content?.paddingBottom ?? 0) }}
          ListHeaderComponent={
            <>
              <View style={[styles.head, { paddingBottom: pinned ? pinnedHeight : 0 }]}>
                <Measured onHeight={setTitleHeight}>
                  <PageHeaderText>{title}</PageHeaderText>
                </Measured>
              </View>
              {children}
            </>
          }
          onScroll={(event) => {
            handleHeaderScroll(event);
            list.onScroll?.(event);
          }}
          renderScrollComponent={Scroller}
        />
      </Scrolled>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { flex: 1 },
  head: { backgroundColor: colors.page },
  pinned: { backgroundColor: colors.page, left: 0, position: 'absolute', right: 0, top: 0, zIndex: 1 },
}));
