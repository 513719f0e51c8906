import { useEffect } from 'react';

import { useFrameSize } from '@/platform/frame';
import { MENU_EDGE } from '@/shared/navigation/menuEdge';

/** Stops the browser from scrolling, or leaving the app, during the sideways drags that move the drawer. */
export function useDrawerTouches(isOpen: boolean) {
  const { width } = useFrameSize();
  useEffect(() => {
    const edge = (window.innerWidth - width) / 2 + MENU_EDGE;
    let start: Pick<Touch, 'clientX' | 'clientY'> = { clientX: 0, clientY: 0 };
    const handleStart = ({ touches }: TouchEvent) => {
      start = touches[0] ?? start;
    };
    const handleMove = (event: TouchEvent) => {
      const touch = event.touches[0] ?? start;
      const isSideways = Math.abs(touch.clientX - start.clientX) > Math.abs(touch.clientY - start.clientY);
      if (isSideways && event.cancelable && (isOpen || start.clientX < edge)) event.preventDefault();
    };
    document.addEventListener('touchstart', handleStart);
    // Browsers wait for this listener only if told to.
    document.addEventListener('touchmove', handleMove, { passive: false });
    return () => {
      document.removeEventListener('touchstart', handleStart);
      document.removeEventListener('touchmove', handleMove);
    };
  }, [isOpen, width]);

  // Otherwise the second tap of a double tap on the menu presses what lies beneath.
  useEffect(() => {
    if (!isOpen) return;
    return () => {
      const handleClick = (event: MouseEvent) => {
        if (event.detail > 1) event.stopPropagation();
        else document.removeEventListener('click', handleClick, true);
      };
      document.addEventListener('click', handleClick, true);
    };
  }, [isOpen]);
}
