import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';

import { adjustable } from './reader/adjustable';

type Props = {
  count: number;
  /** The page that shows, from 0. */
  index: number;
  size?: number;
  /** The colours of that page's dot and of the others. */
  colours?: readonly [string, string];
  /** Lets screen readers, which can't swipe, move to the next and the previous page. */
  onMove?: (index: number) => void;
};

/** Dots that show the place in a row of pages. */
export function PageDots({ count, index, size = 10, colours, onMove }: Props) {
  const styles = useStyles();
  const [here, elsewhere] = colours ?? [styles.here.color, styles.elsewhere.color];
  const shape = { borderRadius: size / 2, height: size, width: size };
  return (
    <View
      accessible
      aria-label={`Page ${index + 1} of ${count}`}
      {...(onMove ? stepper(index, count, onMove) : { role: 'img' })}
      style={[styles.row, { gap: size }]}
    >
      {Array.from({ length: count }, (_, page) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
        <View key={page} style={[shape, { backgroundColor: page === index ? here : elsewhere }]} />
      ))}
    </View>
  );
}

/** Screen readers swipe up and down over it, and browsers have the arrow keys. */
const stepper = (index: number, count: number, onMove: (index: number) => void) => {
  const move = (by: number) => {
    if (index + by >= 0 && index + by < count) onMove(index + by);
  };
  const keys = {
    onKeyDown: ({ key }: { key: string }) => move({ ArrowRight: 1, ArrowLeft: -1 }[key] ?? 0),
    tabIndex: 0 as const,
  };
  return { ...keys, ...adjustable({ min: 1, max: count, now: index + 1, onStep: move }) };
};

const useStyles = themed(({ colors }) => ({
  row: { flexDirection: 'row', justifyContent: 'center', outlineColor: colors.chosen, outlineOffset: 4 },
  here: { color: colors.text },
  elsewhere: { color: colors.faint },
}));
