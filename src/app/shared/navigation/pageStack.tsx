import { type ComponentType, type ElementType, Fragment } from 'react';

import { Guarded } from '@/shared/errors/Guarded';

import { AboveTabs, coversTabs } from './AboveTabs';
import { type PageName, type PageParams, type StackPath, stacks } from './pages';
import { stackOptions } from './StackHeader';

type Pages<Path extends StackPath, Options> = {
  [Name in keyof (typeof stacks)[Path]]: Options & {
    /** Gets the page's parameters as its properties. */
    component: ComponentType<Name extends PageName ? PageParams[Name] : never>;
  };
};

/** Pages without a header draw their own back button. If such a page can't be drawn, the error page shows one. */
const isHeadless = ({ headerShown = true }: { headerShown?: boolean }) => !headerShown;

/** Makes stacks of one kind. The compiler asks for all pages of a stack, and for no others. */
export const pageStack =
  <Options extends object>(createNavigator: () => { Navigator: ElementType; Screen: ElementType }, common?: Options) =>
  <Path extends StackPath>(path: Path, pages: Pages<Path, Options>, options?: Options) => {
    const { Navigator, Screen } = createNavigator();
    const [first] = Object.keys(stacks[path]);
    const isInTabs = /^Tabs.[^/]+$/.test(path);
    const screens = Object.entries<Options & { component: ElementType }>(pages).map(
      ([name, { component: Component, ...own }]) => {
        const Room = isInTabs && !coversTabs(name) ? AboveTabs : Fragment;
        return (
          <Screen key={name} name={name} options={own}>
            {({ route }: { route: { params?: object } }) => (
              <Room>
                <Guarded hasBack={isHeadless({ ...common, ...options, ...own })}>
                  <Component {...route.params} />
                </Guarded>
              </Room>
            )}
          </Screen>
        );
      },
    );
    return () => (
      <Navigator initialRouteName={first} screenOptions={{ ...stackOptions, ...common, ...options }}>
        {screens}
      </Navigator>
    );
  };
