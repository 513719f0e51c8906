import { type ReactNode, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import ReanimatedSwipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';

import { themed } from '@/shared/theme/Theme';

import { GlyphIcon, type GlyphName } from '../GlyphIcon';
import { Pressable } from '../Pressable';
import { type NamedAction, namedActions } from '../reader/namedActions';
import { Text } from '../Text';
import { RowMenu } from './RowMenu';

export type SwipeAction = NamedAction & { glyph: GlyphName; colour: string };

const WIDTH = 76;

type Props = {
  /** The buttons below the row, from left to right. */
  actions: readonly SwipeAction[];
  /** What a long press on the row does. */
  held?: readonly NamedAction[];
  /** Draws the row. `named` goes to its own button, where phones' screen readers offer the actions. */
  children: (named: ReturnType<typeof namedActions>) => ReactNode;
};

/**
 * A row that can be swiped to the left, off buttons for its actions. Keys and screen readers don't reach these while
 * the row covers them.
 */
export function SwipeableItem({ actions, held = [], children }: Props) {
  const styles = useStyles();
  const row = useRef<SwipeableMethods>(null);
  const [isOpen, setOpen] = useState(false);
  // Drawn at the first swipe: most rows are never swiped, and the buttons are half of the work.
  const [hasButtons, setHasButtons] = useState(false);
  const isBare = isOpen && actions.length === 0;
  useEffect(() => {
    if (isBare) row.current?.close();
  }, [isBare]);
  const run = ({ onPress }: SwipeAction) => {
    row.current?.close();
    onPress();
  };
  return (
    <View>
      <ReanimatedSwipeable
        friction={1.5}
        onSwipeableOpenStartDrag={() => setHasButtons(true)}
        onSwipeableWillClose={() => setOpen(false)}
        onSwipeableWillOpen={() => setOpen(true)}
        overshootRight={false}
        ref={row}
        renderRightActions={() => (
          <View aria-hidden={!isOpen} style={[styles.actions, { width: WIDTH * actions.length }]}>
            {hasButtons
              ? actions.map((action) => (
                  <Pressable
                    tabIndex={isOpen ? 0 : -1}
                    key={action.label}
                    onPress={() => run(action)}
                    style={[styles.action, { backgroundColor: action.colour }]}
                  >
                    <GlyphIcon color="white" name={action.glyph} size={20} />
                    <Text color="white" fontWeight="600" numberOfLines={1} size="caption">
                      {action.label}
                    </Text>
                  </Pressable>
                ))
              : null}
          </View>
        )}
        rightThreshold={WIDTH / 2}
      >
        {children(namedActions([...actions, ...held]))}
      </ReanimatedSwipeable>
      <RowMenu actions={isOpen ? [] : actions} />
    </View>
  );
}

const useStyles = themed(() => ({
  actions: { flexDirection: 'row' },
  action: { alignItems: 'center', gap: 4, justifyContent: 'center', width: WIDTH },
}));
