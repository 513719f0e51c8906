import { CommonActions, StackActions } from '@react-navigation/native';

import { focusedPath, mountedStacks } from './focusedPath';
import { navigationRef } from './navigationRef';
import { type PageName, type PageParams, type StackPath, stacks } from './pages';

type Params<Name extends PageName> =
  Record<never, never> extends PageParams[Name] ? [params?: PageParams[Name]] : [params: PageParams[Name]];
/** What `openPage` takes. */
export type Target = { [Name in PageName]: [name: Name, ...params: Params<Name>] }[PageName];

const paths = new Map<string, string[]>();
for (const [stack, pages] of Object.entries(stacks))
  for (const name of Object.keys(pages)) paths.set(name, [...stack.split('/'), name]);

const pathTo = (name: PageName) => paths.get(name) ?? [];

/** Goes back to a page that its stack already holds, at every level of the path, rather than opening a second one. */
function navigate(path: string[], params?: object, options?: { initial: false }) {
  if (!navigationRef.isReady()) return;
  const shown = mountedStacks(navigationRef.getRootState());
  // Without the stacks that already show: each one that is named would be drawn again.
  const [outermost = '', ...inner] = path.slice(path.slice(0, -1).findIndex((name, level) => name !== shown[level]));
  const nest = (rest: object | undefined, screen: string) => ({ pop: true, screen, params: rest, ...options });
  navigationRef.dispatch(CommonActions.navigate(outermost, inner.reduceRight(nest, params), { pop: true }));
}

/** Opens a page, wherever the user is. Before the navigation is ready nothing happens. */
export const openPage = <Name extends PageName>(name: Name, ...[params]: Params<Name>) =>
  navigate(pathTo(name), params);

/** Opens a stack, or the tabs, as they were left. */
export const openStack = (path: StackPath | 'Tabs') => navigate(path.split('/'));

/** Goes back to a page of this stack, or puts it in place of the present one if the stack doesn't hold it. */
export const goBackTo = <Name extends PageName>(name: Name, ...[params]: Params<Name>) =>
  navigationRef.dispatch(StackActions.popTo(name, params));

/** Opens a page above the present one, even the same page with other parameters. */
export const openOver = <Name extends PageName>(name: Name, ...[params]: Params<Name>) =>
  navigationRef.dispatch(StackActions.push(name, params));

let timer: ReturnType<typeof setTimeout>;
type Next = Readonly<Target> | undefined;

/**
 * Opens a page and, `delay` ms later, another one over it, which `next` names then. The second one doesn't open if the
 * user has gone elsewhere meanwhile, or signed out.
 */
export function openInSteps(first: Target, next: () => Next | Promise<Next>, delay: number) {
  const open = ([name, params]: Readonly<Target>) => navigate(pathTo(name), params, { initial: false });
  const isShown = ([name]: Target) => focusedPath(navigationRef.getRootState()).join() === pathTo(name).join();
  open(first);
  clearTimeout(timer);
  timer = setTimeout(async () => {
    const target = await next();
    if (target && isShown(first)) open(target);
  }, delay);
}
