import type { LinkingOptions, NavigationState, ParamListBase, PartialState } from '@react-navigation/native';

import { focusedPath } from '@/shared/navigation/focusedPath';
import { stacks } from '@/shared/navigation/pages';

/** The pages that have an address, and the path to each. */
const pages = Object.entries(stacks).flatMap(([stack, all]) =>
  Object.entries<{ address?: string }>(all).flatMap(([name, { address }]) =>
    address ? [{ address, path: `${stack}/${name}` }] : [],
  ),
);
const firstPages = new Map(Object.entries(stacks).map(([stack, all]) => [stack, Object.keys(all)[0]]));

const getPathFromState: LinkingOptions<ParamListBase>['getPathFromState'] = (state) => {
  const { search } = window.location;
  for (const names = focusedPath(state); names.length > 0; names.pop()) {
    const route = names.join('/');
    const page = pages.find(({ path }) => path === route) ?? pages.find(({ path }) => path.startsWith(`${route}/`));
    if (page) return page.address + search;
  }
  return `/${search}`;
};

const getStateFromPath: LinkingOptions<ParamListBase>['getStateFromPath'] = (address) => {
  const page = pages.find((one) => one.address === address.replace(/\?.*/, ''));
  return page?.path.split('/').reduceRight<PartialState<NavigationState> | undefined>((state, name, depth, names) => {
    const first = firstPages.get(names.slice(0, depth).join('/')) ?? name;
    return { routes: first === name ? [{ name, state }] : [{ name: first }, { name, state }] };
  }, undefined);
};

/** Gives pages an address, and lets the browser's buttons go back and forth. */
export const addressBar: LinkingOptions<ParamListBase> = { prefixes: [], getPathFromState, getStateFromPath };
