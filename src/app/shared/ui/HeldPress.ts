import { createContext } from 'react';

/** What a long press does anywhere inside, even on a button with a press of its own. */
export const HeldPress = createContext<(() => void) | undefined>(undefined);
