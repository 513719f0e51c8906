import { createContext } from 'react';

/** Whether what stands here takes no touches. Screen readers press without any. */
export const Untouched = createContext(false);
