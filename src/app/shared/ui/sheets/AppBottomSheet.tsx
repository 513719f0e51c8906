import type { BottomSheetProps } from '@gorhom/bottom-sheet';
import { lazy, type ReactNode, Suspense, useState } from 'react';

import { fetchCode } from '@/shared/fetchCode';
import { usePreparation } from '@/shared/usePreparation';

import { Overlay } from '../Overlay';

export type SheetLook = Partial<Omit<BottomSheetProps, 'children' | 'onClose' | 'snapPoints' | 'ref'>> & {
  /** Names the sheet for screen readers. */
  label: string;
  background?: string;
  /**
   * The heights at which the sheet rests, in points or shares of the window ("80%"), without the phone's own bar. Some
   * of the page always stays in view.
   */
  snapPoints: (number | `${number}%`)[];
  renderContent: () => ReactNode;
};

type Props = SheetLook & {
  isOpen: boolean;
  /** Called once the sheet is down, whoever closed it: clear what opened it. */
  onDismiss: () => void;
};

// The gesture library is no part of the first screen.
const load = () => fetchCode(() => import('./OpenSheet'));
const OpenSheet = lazy(load);

/** `left`: the user closes it, and `isOpen` has yet to follow. `lowered`: `isOpen` fell. */
type Phase = 'down' | 'up' | 'left' | 'lowered' | 'dismissed';

function followFlag(phase: Phase, isOpen: boolean): Phase {
  if (isOpen) return phase === 'down' ? 'up' : phase;
  if (phase === 'dismissed') return 'down';
  return phase === 'down' ? phase : 'lowered';
}

/** A sheet that follows a flag. Its content lives from opening until it is down. */
export function AppBottomSheet({ isOpen, onDismiss, ...look }: Props) {
  const [{ phase, opening }, setState] = useState({ phase: 'down' as Phase, opening: 0 });
  const followed = followFlag(phase, isOpen);
  if (followed !== phase) setState({ phase: followed, opening });

  usePreparation(load);

  const handleDown = () => {
    if (phase === 'lowered' && isOpen) {
      setState({ phase: 'up', opening: opening + 1 });
      return;
    }
    setState({ phase: isOpen ? 'dismissed' : 'down', opening });
    onDismiss();
  };
  const handleLeave = () => setState({ phase: 'left', opening });

  if (phase === 'down' || phase === 'dismissed') return null;
  return (
    <Overlay onBack={handleLeave}>
      <Suspense>
        <OpenSheet {...look} key={opening} isClosing={phase !== 'up'} onDown={handleDown} />
      </Suspense>
    </Overlay>
  );
}
