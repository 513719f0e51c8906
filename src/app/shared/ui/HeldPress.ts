import { createContext } from 'react';

/** What a long press does anywhere inside, also on something that has a press of its own. */
export const HeldPress = createContext<(() => void) | undefined>(undefined);
