import { type ReactNode, useDeferredValue, useState } from 'react';
import { View } from 'react-native';

import { formatString } from '@/modules/body-map/formatString';
import { useFrameSize } from '@/platform/frame';
import { useReadOnOpening } from '@/shared/ui/reader/readerFocus';
import { DockedSheet } from '@/shared/ui/sheets/DockedSheet';
import { useAppSelector } from '@/store/hooks';

import { BODY_PART_SELECT, INFO, MAIN, type SheetMode } from '../actions';
import { dayPath } from '../issues';
import { useActiveDate, useReports } from '../useReports';
import { BodyPartForm } from './BodyPartForm';
import { InfoPages } from './InfoPages';
import { ReportList } from './ReportList';
import { SheetHeader } from './SheetHeader';

/** Shares of the screen at which the sheet rests, and the one at which it opens. */
const places: Record<SheetMode, { heights: number[]; opensAt: number }> = {
  [MAIN]: { heights: [0.16, 0.4, 0.6], opensAt: 0 },
  [BODY_PART_SELECT]: { heights: [0.1, 0.5, 0.8], opensAt: 1 },
  [INFO]: { heights: [0.7, 0.8], opensAt: 0 },
};

/** Enough for the header and a line of the list. */
const LOWEST = 132;

type Props = { hasFailed: boolean; onRetry: () => void };

/** Covers the reports. Otherwise a phone's screen reader would have to pass the whole figure first. */
const Opened = ({ label, children }: { label: string; children: ReactNode }) => (
  <View aria-label={label} ref={useReadOnOpening()} role="group" style={{ flex: 1 }}>
    {children}
  </View>
);

/** The sheet below the figure: the day's reports, the form for one of them, or the explanations. */
export function BodyMapSheet({ hasFailed, onRetry }: Props) {
  const { height } = useFrameSize();
  // Deferred, so that a touched region takes its colour before the form is drawn.
  const mode = useDeferredValue(useAppSelector(({ bodyMap }) => bodyMap.data.activeBodyMapModal));
  const part = useDeferredValue(useAppSelector(({ bodyMap }) => bodyMap.data.selectedBodyPart));
  const { subject } = useReports(useActiveDate());
  const { heights, opensAt } = places[mode];
  const [place, setPlace] = useState({ mode, index: opensAt });
  if (place.mode !== mode) setPlace({ mode, index: opensAt });
  return (
    <DockedSheet
      header={mode === MAIN ? <SheetHeader hasFailed={hasFailed} onRetry={onRetry} /> : null}
      index={place.mode === mode ? place.index : opensAt}
      onMove={(index) => setPlace({ mode, index })}
      snapPoints={heights.map((share) => Math.max(Math.round(share * height), mode === MAIN ? LOWEST : 0))}
    >
      {mode === MAIN ? <ReportList /> : null}
      {mode === BODY_PART_SELECT && part && subject ? (
        // The key: what is entered belongs to one athlete and one part.
        <Opened key={dayPath(subject, part.slug)} label={formatString(part.slug) ?? part.slug}>
          <BodyPartForm bodyPart={part.slug} subject={subject} />
        </Opened>
      ) : null}
      {mode === INFO ? (
        <Opened label="Information">
          <InfoPages />
        </Opened>
      ) : null}
    </DockedSheet>
  );
}
