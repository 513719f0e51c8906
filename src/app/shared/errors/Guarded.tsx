import type { ReactNode } from 'react';

import { NotLoaded } from '@/shared/ui/NotLoaded';
import { useAppDispatch } from '@/store/hooks';
import { loadedDropped } from '@/store/sharedActions';

import { ErrorBoundaryProvider } from './ErrorBoundaryProvider';
import { LoadedAnew } from './LoadedAnew';

/**
 * If its content can't be drawn, that is reported, and "Try Again" shows in its place. What is around it stays: headers,
 * tabs, other cards.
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
