import { type ReactNode, useDeferredValue } from 'react';

type Props = { children: ReactNode; placeholder?: ReactNode };

/** Mounts its children only after the first screen has been drawn: for whatever can wait a moment at the start. */
export const AfterFirstScreen = ({ children, placeholder = null }: Props) =>
  useDeferredValue(true, false) ? children : placeholder;
