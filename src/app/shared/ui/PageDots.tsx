import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';

type Props = {
  count: number;
  /** Of the page that shows, from 0. */
  index: number;
  size?: number;
  /** Of that page's dot, and of the others. */
  colours?: readonly [string, string];
};

/** Where one is in a row of pages. */
export function PageDots({ count, index, size = 10, colours }: Props) {
  const styles = useStyles();
  const [here, elsewhere] = colours ?? [styles.here.color, styles.elsewhere.color];
  const shape = { borderRadius: size / 2, height: size, width: size };
  return (
    <View accessible aria-label={`Page ${index + 1} of ${count}`} role="img" style={[styles.row, { gap: size }]}>
      {Array.from({ length: count }, (_, page) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
        <View key={page} style={[shape, { backgroundColor: page === index ? here : elsewhere }]} />
      ))}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  row: { flexDirection: 'row', justifyContent: 'center' },
  here: { color: colors.text },
  elsewhere: { color: colors.faint },
}));
