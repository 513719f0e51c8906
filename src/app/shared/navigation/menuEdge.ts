import { phone } from '@/platform/phone';

/** Width of the strip from which the menu can be drawn. The outer half belongs to Android's back gesture. */
export const MENU_EDGE = phone === 'android' ? 56 : 32;
