import type { ComponentProps } from 'react';
import { Animated } from 'react-native';

import { useReadOnOpening } from './readerFocus';

type Props = ComponentProps<typeof Animated.View> & { 'aria-label': string | undefined };

/** The view of what opens over a page, with its name. Phones' screen readers begin there. */
export const OpenedView = ({ role = 'dialog', ...view }: Props) => (
  <Animated.View aria-modal={role === 'menu' ? undefined : true} role={role} {...view} ref={useReadOnOpening()} />
);
