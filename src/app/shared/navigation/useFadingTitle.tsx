import { useEffect } from 'react';

import { CustomTitle } from '@/shared/ui/CustomTitle';
import { setScreenHandleHeaderScroll } from '@/shared/ui/headerScroll';
import { useLayout } from '@/shared/ui/useLayout';

/**
 * Header titles of a stack that show once the page's own title has scrolled away. As a page scrolls it calls the
 * handler that `getScreenHandleHeaderScroll` finds under the stack's name.
 */
export function useFadingTitle(stack: string) {
  const { fadeAnim, handleHeaderScroll } = useLayout();
  useEffect(() => setScreenHandleHeaderScroll(stack, handleHeaderScroll));
  return (title: string) => () => <CustomTitle title={title} fadeAnim={fadeAnim} />;
}
