import { createContext } from 'react';

/** Whether a sideways swipe means something here. On a phone, what scrolls sideways has to take its touches first. */
export const InSwipeArea = createContext(false);
