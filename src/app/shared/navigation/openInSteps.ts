import { navigate, navigationRef } from '@/shared/navigation/navigationRef';

import { focusedPath } from './focusedPath';

export type Steps = {
  /** The way to the stack, from the drawer down. */
  stack: string[];
  /** The stack's first page. */
  first: string;
  firstParams?: object;
  next?: string;
  nextParams?: object;
  /** What the first page has to settle, in ms. */
  delay: number;
};

/** `initial: false`: a stack that mounts for it has its first page beneath. */
function open([name = '', ...inner]: string[], params?: object) {
  const nest = (rest: object | undefined, screen: string) => ({ initial: false, screen, params: rest });
  navigate(name, inner.reduceRight(nest, params));
}

let timer: ReturnType<typeof setTimeout>;

/** Opens a page and, a moment later, one over it: unless the user has gone elsewhere meanwhile, or signed out. */
export function openInSteps({ stack, first, firstParams, next, nextParams, delay }: Steps) {
  const start = [...stack, first];
  open(start, firstParams);
  clearTimeout(timer);
  if (!next) return;
  timer = setTimeout(() => {
    if (focusedPath(navigationRef.getRootState()).join() === start.join()) open([...stack, next], nextParams);
  }, delay);
}
