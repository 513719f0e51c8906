import { createContext } from 'react';

/** Whether there is a `SwipeArea` around. On phones, what scrolls sideways in it has to take its touches first. */
export const InSwipeArea = createContext(false);
