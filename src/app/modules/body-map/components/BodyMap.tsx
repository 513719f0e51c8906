import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { formatString } from '@/modules/body-map/formatString';
import { useFrameSize } from '@/platform/frame';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Pressable } from '@/shared/ui/Pressable';
import { Shimmer } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { BODY_PART_SELECT, setActiveBodyMapBottomSheet, setSelectedBodyPart } from '../actions';
import { Body, sizeOfBody, startOf, unitsPerPoint } from '../figure/Body';
import figure from '../figure/figure.generated.json';
import { regionAt, type Side } from '../figure/regionAt';
import { ZoomArea } from '../figure/ZoomArea';
import { useActiveDate, useReports } from '../useReports';

const SCALE = 1.8;
/** How far a finger reaches, in points. */
const REACH = 16;
/** The empty part of the drawing above the head. */
const EMPTY = 40;

/**
 * Shares of the screen: the form that covers the figure's feet, and the room below the figure to scroll them into view.
 */
const [FORM, ROOM] = [0.5, 0.65];
/** Least distance of a selected part from the form. */
const MARGIN = 32;
/** After this time (ms) no second tap follows, which would enlarge the figure. */
const SETTLED = 300;

/** The figure from both sides, coloured by the day's reports or by the one that is being written. */
export function BodyMap({ isLoading }: { isLoading: boolean }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const { width, height } = useFrameSize();
  const dispatch = useAppDispatch();
  const [side, setSide] = useState<Side>('front');
  const { issues } = useReports(useActiveDate());
  const selected = useAppSelector(({ bodyMap }) => bodyMap.data.selectedBodyPart);
  const isReporting = useAppSelector(({ bodyMap }) => bodyMap.data.activeBodyMapModal === BODY_PART_SELECT);
  const isEntered = useAppSelector(({ bodyMap }) => bodyMap.data.enteredOn !== null);
  const reported = issues.map(({ bodyPart, severity }) => ({ slug: bodyPart, intensity: severity + 1 }));

  const view = useRef<View>(null);
  const page = useRef<ScrollView>(null);
  const part = useRef<View>(null);
  const scrolled = useRef(0);
  /** The figure's scroll position before it followed a part. */
  const stood = useRef<number>(null);
  const chosen = isReporting && selected ? selected.slug : undefined;
  const chosenPlace = figure[side].regions.find(({ slug }) => slug === chosen)?.middle;
  const showPart = useEffectEvent(() => {
    part.current?.measureInWindow((_, y) =>
      view.current?.measureInWindow((__, top, ___, length) => {
        const room = length - FORM * height;
        const at = y - top;
        const isSeen = at > MARGIN && at < room - MARGIN;
        if (isSeen) return;
        stood.current ??= scrolled.current;
        page.current?.scrollTo({ y: scrolled.current + at - room / 2 });
      }),
    );
  });
  useEffect(() => {
    if (!chosen) return;
    const timer = setTimeout(() => showPart(), SETTLED);
    return () => clearTimeout(timer);
  }, [chosen]);
  useEffect(() => {
    if (isReporting || stood.current === null) return;
    page.current?.scrollTo({ y: stood.current });
    stood.current = null;
  }, [isReporting]);

  const select = (slug: string) => {
    dispatch(setActiveBodyMapBottomSheet(BODY_PART_SELECT));
    dispatch(setSelectedBodyPart({ slug }));
  };
  const units = unitsPerPoint(SCALE);
  const placeOf = ([x = 0, y = 0]: number[]) => ({ left: (x - startOf(side)) / units, top: y / units });
  const start = (width - sizeOfBody(SCALE).width) / 2;
  const handleTap = ({ x, y }: { x: number; y: number }, zoom: number) => {
    const place = [(x - start) * units + startOf(side), (y + EMPTY) * units] as const;
    const slug = regionAt(side, place, (REACH * units) / zoom);
    if (slug) select(slug);
  };

  return (
    <View ref={view} style={styles.view}>
      <ScrollView
        contentContainerStyle={[styles.page, { paddingBottom: ROOM * height }]}
        onScroll={({ nativeEvent }) => {
          scrolled.current = nativeEvent.contentOffset.y;
        }}
        ref={page}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
      >
        <Pressable
          aria-label={`Show the ${side === 'front' ? 'back' : 'front'}`}
          onPress={() => setSide(side === 'front' ? 'back' : 'front')}
          style={styles.switch}
        >
          {(['front', 'back'] as const).map((one) => (
            <View key={one} style={[styles.segment, one === side && styles.shown]}>
              <Text color={one === side ? colors.page : colors.text} fontWeight="700">
                {one.toUpperCase()}
              </Text>
            </View>
          ))}
        </Pressable>
        <View style={styles.figure}>
          <ZoomArea isTapLate={isEntered} onTap={handleTap}>
            <View style={styles.drawing}>
              <Body
                colours={colors.severity}
                data={isReporting && selected ? [selected] : reported}
                scale={SCALE}
                side={side}
              />
              {figure[side].regions.map(({ slug, middle }) => (
                <Pressable
                  aria-label={nameOf(slug, issues.find(({ bodyPart }) => bodyPart === slug)?.severity)}
                  key={slug}
                  onPress={() => select(slug)}
                  style={[styles.region, placeOf(middle)]}
                />
              ))}
              {chosenPlace ? <View ref={part} style={[styles.middle, placeOf(chosenPlace)]} /> : null}
            </View>
          </ZoomArea>
          {isLoading ? <Shimmer style={styles.light} /> : null}
        </View>
      </ScrollView>
      <View aria-hidden style={styles.letters}>
        {(side === 'front' ? ['R', 'L'] : ['L', 'R']).map((letter) => (
          <View key={letter} style={styles.letter}>
            <Text fontSize={26} fontWeight="700">
              {letter}
            </Text>
          </View>
        ))}
      </View>
    </View>
  );
}

const nameOf = (slug: string, severity?: number) =>
  `${formatString(slug)}${severity === undefined ? '' : `, severity ${severity}`}`;

const useStyles = themed(({ colors }) => ({
  view: { flex: 1 },
  page: { alignItems: 'center' },
  switch: {
    borderColor: colors.text,
    borderRadius: radius.field,
    borderWidth: 1,
    flexDirection: 'row',
    marginVertical: 12,
    overflow: 'hidden',
    width: '45%',
  },
  segment: { alignItems: 'center', flex: 1, justifyContent: 'center' },
  shown: { backgroundColor: colors.text },
  figure: { width: '100%' },
  drawing: { marginTop: -EMPTY },
  // Only for screen readers: fingers go to the nearest region, through these.
  region: {
    height: 44,
    marginLeft: -22,
    marginTop: -22,
    pointerEvents: 'none',
    position: 'absolute',
    width: 44,
  },
  middle: { height: 1, position: 'absolute', width: 1 },
  light: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  // The letters stay while the figure scrolls and grows beneath them.
  letters: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    left: 12,
    pointerEvents: 'none',
    position: 'absolute',
    right: 12,
    top: '20%',
  },
  letter: {
    alignItems: 'center',
    backgroundColor: colors.page,
    borderRadius: radius.round,
    height: 40,
    justifyContent: 'center',
    opacity: 0.85,
    width: 40,
  },
}));
