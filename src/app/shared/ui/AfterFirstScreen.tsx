import { type ReactNode, useDeferredValue } from 'react';

type Props = { children: ReactNode; placeholder?: ReactNode };

/** A start shows its first screen before it draws, loads or reckons what can wait a moment. */
export const AfterFirstScreen = ({ children, placeholder = null }: Props) =>
  useDeferredValue(true, false) ? children : placeholder;
