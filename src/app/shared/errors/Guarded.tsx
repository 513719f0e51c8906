import type { ReactNode } from 'react';

import { NotLoaded } from '@/shared/ui/NotLoaded';
import { useAppDispatch } from '@/store/hooks';
import { loadedDropped } from '@/store/sharedActions';

import { ErrorBoundaryProvider } from './ErrorBoundaryProvider';

/** What can't be drawn is reported and gives way to another try. All around it stays: headers, tabs, the other cards. */
export function Guarded({ children }: { children: ReactNode }) {
  const dispatch = useAppDispatch();
  // With the same data it would fail again.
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
