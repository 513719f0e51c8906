import { type ReactNode, useState } from 'react';
import { Animated, View } from 'react-native';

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

/** A page that is a list. */
export function TitledList<Row>({ title, headerTitle = title, pinned, children, ...list }: Props<Row>) {
  const styles = useStyles();
  const handleHeaderScroll = useFadingTitle(headerTitle);
  const [titleHeight, setTitleHeight] = useState(0);
  const [pinnedHeight, setPinnedHeight] = useState(0);
  const [scrolled] = useState(() => new Animated.Value(0));
  // The list's own pinned rows are drawn twice, each with its focus and its text. So this lies over the list.
  const translateY = scrolled.interpolate({
    extrapolateRight: 'clamp',
    inputRange: [0, titleHeight || 1],
    outputRange: [titleHeight, 0],
  });
  return (
    <View style={styles.page}>
      <List
        {...list}
        ListHeaderComponent={
          <>
            <View style={[styles.head, { paddingBottom: pinned ? pinnedHeight : 0 }]}>
              <View onLayout={({ nativeEvent }) => setTitleHeight(nativeEvent.layout.height)}>
                <PageHeaderText>{title}</PageHeaderText>
              </View>
            </View>
            {children}
          </>
        }
        onScroll={(event) => {
          scrolled.setValue(event.nativeEvent.contentOffset.y);
          handleHeaderScroll(event);
          list.onScroll?.(event);
        }}
      />
      {pinned ? (
        <Animated.View
          onLayout={({ nativeEvent }) => setPinnedHeight(nativeEvent.layout.height)}
          style={[styles.pinned, { transform: [{ translateY }] }]}
        >
          {pinned}
        </Animated.View>
      ) : null}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { flex: 1 },
  head: { backgroundColor: colors.page },
  pinned: { backgroundColor: colors.page, left: 0, position: 'absolute', right: 0, top: 0 },
}));
