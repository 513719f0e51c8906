import type { ComponentProps } from 'react';
import { Animated } from 'react-native';

import { useReadOnOpening } from './readerFocus';

type Props = ComponentProps<typeof Animated.View> & { 'aria-label': string | undefined };

/** What opens over a page, by its name. A phone's screen reader begins there. */
export const OpenedView = ({ role = 'dialog', ...view }: Props) => (
  <Animated.View aria-modal={role === 'menu' ? undefined : true} role={role} {...view} ref={useReadOnOpening()} />
);
