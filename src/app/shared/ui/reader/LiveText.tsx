import { type ComponentProps, useEffect, useRef } from 'react';

import { Text } from '../Text';
import { speak } from './speak';

type Props = Omit<ComponentProps<typeof Text>, 'children'> & {
  children: string | null | undefined;
  /** It has a text when it first shows. Others speak when they change. */
  isNew?: boolean;
};

/** A text that screen readers read by themselves. */
export function LiveText({ children, isNew, ...text }: Props) {
  const spoken = useRef(isNew ? null : children);
  useEffect(() => {
    if (children && children !== spoken.current) speak(children);
    spoken.current = children;
  }, [children]);
  // Android ignores `aria-live` on a text.
  return (
    <Text accessibilityLiveRegion="polite" {...text}>
      {children}
    </Text>
  );
}
