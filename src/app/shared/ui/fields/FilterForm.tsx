import { type ReactNode, useRef } from 'react';
import { ScrollView, View } from 'react-native';

import { themed } from '@/shared/theme/Theme';

import { Button } from '../Button';
import { Pressable } from '../Pressable';
import { Text } from '../Text';
import { TitleText } from '../TitleText';

type Props = { children: ReactNode; isApplying?: boolean; onApply: () => void; onClear: () => void };

/** The content of a sheet with filters, which count once they are applied. */
export function FilterForm({ children, isApplying, onApply, onClear }: Props) {
  const styles = useStyles();
  const filters = useRef<ScrollView>(null);
  const height = useRef(Infinity);
  // A choice may ask for more, below it.
  const showMore = (_width: number, newHeight: number) => {
    if (newHeight > height.current) filters.current?.scrollToEnd();
    height.current = newHeight;
  };
  return (
    <View style={styles.page}>
      <View style={styles.head}>
        <TitleText fontWeight="700" style={styles.title}>
          Filters
        </TitleText>
        <Pressable onPress={onClear} style={styles.clear}>
          <Text fontWeight="600">Clear All</Text>
        </Pressable>
      </View>
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={showMore}
        ref={filters}
        style={styles.filters}
      >
        {children}
      </ScrollView>
      <Button isLoading={isApplying} label="Apply Filters" onPress={onApply} style={styles.apply} />
    </View>
  );
}

const useStyles = themed(() => ({
  page: { flex: 1, paddingHorizontal: 16 },
  head: { justifyContent: 'center', minHeight: 44 },
  clear: { bottom: 0, position: 'absolute', right: 0, top: 0 },
  title: { textAlign: 'center' },
  // Only as high as they are, so that the button follows them; on small phones it stays in view.
  filters: { flexGrow: 0 },
  content: { gap: 12, paddingBottom: 16, paddingTop: 8 },
  apply: { marginBottom: 16, marginTop: 8 },
}));
