import type { ReactNode } from 'react';

import { NotLoaded } from '@/shared/ui/NotLoaded';
import { useAppDispatch } from '@/store/hooks';
import { loadedDropped } from '@/store/sharedActions';

import { ErrorBoundaryProvider } from './ErrorBoundaryProvider';
import { LoadedAnew } from './LoadedAnew';

/**
 * Catches content that can't be drawn: reports it, and shows "Try Again" in its place. Headers, tabs and other cards
 * stay.
 */
export function Guarded({ hasBack, children }: { hasBack?: boolean; children: ReactNode }) {
  const dispatch = useAppDispatch();
  // The same data would fail again.
  const dropData = () => dispatch(loadedDropped());
  return (
    <LoadedAnew>
      <ErrorBoundaryProvider
        onTry={dropData}
        renderFallback={(reset) => <NotLoaded hasBack={hasBack} onRetry={reset} text="This could not be shown." />}
      >
        {children}
      </ErrorBoundaryProvider>
    </LoadedAnew>
  );
}
