import { Fragment } from 'react';

/** In a wide browser window the app stands in a frame of a phone's size. A phone needs none. */
export const PhoneFrame = Fragment;
