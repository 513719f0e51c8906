import { Fragment, type ReactNode } from 'react';

import { useAppSelector } from '@/store/hooks';

/** Mounts its content again after what was loaded has been dropped. Pages and effects load as they mount. */
export const LoadedAnew = ({ children }: { children: ReactNode }) => (
  <Fragment key={useAppSelector(({ shared }) => shared.ui.drops)}>{children}</Fragment>
);
