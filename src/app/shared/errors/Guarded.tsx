import type { ReactNode } from 'react';

import { NotLoaded } from '@/shared/ui/NotLoaded';
import { useAppDispatch } from '@/store/hooks';
import { loadedDropped } from '@/store/sharedActions';

import { ErrorBoundaryProvider } from './ErrorBoundaryProvider';

/**
 * If its content can't be drawn, that is reported, and "Try Again" takes its place. All around it stays: headers, tabs,
 * other cards.
 */
export function Guarded({ children }: { children: ReactNode }) {
  const dispatch = useAppDispatch();
  // The same data would fail again.
  const loadAnew = () => dispatch(loadedDropped());
  return (
    <ErrorBoundaryProvider
      onTry={loadAnew}
      renderFallback={(reset) => <NotLoaded onRetry={reset} text="This could not be shown." />}
    >
      {children}
    </ErrorBoundaryProvider>
  );
}
