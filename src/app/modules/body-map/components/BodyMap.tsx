import { useState } from 'react';
import { View } from 'react-native';

import { useFrameSize } from '@/platform/frame';
import { formatString } from '@/shared/formatString';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { BODY_PART_SELECT, setActiveBodyMapBottomSheet, setSelectedBodyPart } from '../actions';
import { Body, sizeOfBody, startOf, unitsPerPoint } from '../figure/Body';
import figure from '../figure/figure.generated.json';
import { regionAt, type Side } from '../figure/regionAt';
import { ZoomArea } from '../figure/ZoomArea';
import { useActiveDate, useReports } from '../useReports';

const SCALE = 1.8;
/** Of a finger, in points. */
const REACH = 16;
/** Above the head the drawing is empty. */
const EMPTY = 40;

/** The figure from both sides, coloured by the day's reports or by the one that is being written. */
export function BodyMap() {
  const styles = useStyles();
  const { colors } = useTheme();
  const { width } = useFrameSize();
  const dispatch = useAppDispatch();
  const [side, setSide] = useState<Side>('front');
  const { issues } = useReports(useActiveDate());
  const selected = useAppSelector(({ bodyMap }) => bodyMap.data.selectedBodyPart);
  const isReporting = useAppSelector(({ bodyMap }) => bodyMap.data.activeBodyMapModal === BODY_PART_SELECT);
  const isEntered = useAppSelector(({ bodyMap }) => bodyMap.data.enteredOn !== null);
  const reported = issues.map(({ bodyPart, severity }) => ({ slug: bodyPart, intensity: severity + 1 }));

  const select = (slug: string) => {
    dispatch(setActiveBodyMapBottomSheet(BODY_PART_SELECT));
    dispatch(setSelectedBodyPart({ slug }));
  };
  const units = unitsPerPoint(SCALE);
  const start = (width - sizeOfBody(SCALE).width) / 2;
  const handleTap = ({ x, y }: { x: number; y: number }, zoom: number) => {
    const place = [(x - start) * units + startOf(side), (y + EMPTY) * units] as const;
    const slug = regionAt(side, place, (REACH * units) / zoom);
    if (slug) select(slug);
  };

  return (
    <View style={styles.view}>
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
            {figure[side].regions.map(({ slug, middle: [x = 0, y = 0] }) => (
              <Pressable
                aria-label={nameOf(slug, issues.find(({ bodyPart }) => bodyPart === slug)?.severity)}
                key={slug}
                onPress={() => select(slug)}
                style={[styles.region, { left: (x - startOf(side)) / units - 22, top: y / units - 22 }]}
              />
            ))}
          </View>
        </ZoomArea>
        <View aria-hidden style={styles.letters}>
          {(side === 'front' ? ['R', 'L'] : ['L', 'R']).map((letter) => (
            <Text color={colors.hint} fontSize={26} fontWeight="700" key={letter}>
              {letter}
            </Text>
          ))}
        </View>
      </View>
    </View>
  );
}

const nameOf = (slug: string, severity?: number) =>
  `${formatString(slug)}${severity === undefined ? '' : `, severity ${severity}`}`;

const useStyles = themed(({ colors }) => ({
  view: { alignItems: 'center' },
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
  // For screen readers: fingers go to the nearest region, through these.
  region: { height: 44, pointerEvents: 'none', position: 'absolute', width: 44 },
  letters: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    left: 20,
    pointerEvents: 'none',
    position: 'absolute',
    right: 20,
    top: '15%',
  },
}));
