import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Circle, Path } from 'react-native-svg';

import { HeaderRow } from '@/shared/navigation/HeaderRow';
import { radius } from '@/shared/theme/scale';
import { buildTheme, ThemeProvider, themed, useTheme } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { IconButton } from '@/shared/ui/IconButton';
import { PageDots } from '@/shared/ui/PageDots';
import { SwipeArea } from '@/shared/ui/sideways/SwipeArea';

/** Height of the cards. They are scaled down where there is less room. */
const CARDS = 450;

const light = buildTheme();

type Props = {
  /** Above the panel. */
  cards: ReactNode;
  /** In the panel. */
  children: ReactNode;
  button: string;
  /** The page that shows, from 0. There are two. */
  page?: number;
  hasBack?: boolean;
  onBack: () => void;
  onNext: () => void;
  onSwipeLeft?: () => void;
  onSwipeRight?: () => void;
};

/** A page that explains habits. Its panel and cards are white in the dark theme, too. */
export function Introduction({ cards, children, button, page, hasBack, onBack, onNext, ...swipes }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { top, bottom } = useSafeAreaInsets();
  const [room, setRoom] = useState(CARDS);
  return (
    <LinearGradient colors={colors.violetGradient} style={styles.page}>
      <Pattern />
      <SwipeArea {...swipes} style={[styles.content, { paddingTop: top }]}>
        <HeaderRow>
          <IconButton
            color="white"
            glyph={hasBack ? 'left-arrow' : 'remove'}
            label={hasBack ? 'Back' : 'Close'}
            onPress={onBack}
            size={24}
          />
        </HeaderRow>
        <ThemeProvider theme={light}>
          <View aria-hidden onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)} style={styles.room}>
            <View style={[styles.cards, { transform: [{ scale: Math.max(0.6, Math.min(room / CARDS, 1)) }] }]}>
              {cards}
            </View>
          </View>
          <View style={[styles.panel, { paddingBottom: bottom + 24 }]}>
            {children}
            {page === undefined ? null : (
              <View style={styles.dots}>
                <PageDots colours={['#333333', '#cccccc']} count={2} index={page} />
              </View>
            )}
            <Button label={button} look="dark" onPress={onNext} />
          </View>
        </ThemeProvider>
      </SwipeArea>
    </LinearGradient>
  );
}

/** A faint pattern of rings and waves. */
const Pattern = () => (
  <Svg
    height="80%"
    // As a style it would count twice on phones, and nothing would show.
    opacity={0.1}
    preserveAspectRatio="xMidYMid slice"
    style={styles.pattern}
    viewBox="0 0 400 700"
    width="100%"
  >
    {[0, 1, 2, 3, 4, 5].map((place) => (
      <Circle
        cx={place % 2 ? 350 : 50}
        cy={60 + 120 * place}
        fill="none"
        key={place}
        r={50 + 14 * place}
        stroke="white"
        strokeWidth={10}
      />
    ))}
    {[0, 1, 2, 3].map((place) => (
      <Path
        d={`M-20 ${150 + 160 * place} C 100 ${60 + 160 * place}, 260 ${260 + 160 * place}, 420 ${130 + 160 * place}`}
        fill="none"
        key={place}
        stroke="white"
        strokeWidth={6}
      />
    ))}
  </Svg>
);

const styles = StyleSheet.create({ pattern: { position: 'absolute', top: 0 } });

const useStyles = themed(() => ({
  page: { flex: 1 },
  content: { flex: 1 },
  room: { flex: 1, overflow: 'hidden', pointerEvents: 'none' },
  cards: { height: CARDS, transformOrigin: 'top' },
  panel: {
    backgroundColor: '#ffffff',
    borderTopLeftRadius: radius.card,
    borderTopRightRadius: radius.card,
    gap: 12,
    padding: 24,
  },
  dots: { alignItems: 'center', paddingVertical: 8 },
}));
