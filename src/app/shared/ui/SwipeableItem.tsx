/*
 * Wraps a row so that drawing it to the left uncovers a strip of coloured buttons, one for each
 * action. The outer view offers the same list as accessibility actions, and both ways end in
 * `run`, which closes the row and calls the action's `onPress`. Labels are the React keys of the
 * buttons and also the names looked up, so they must differ within one row.
 */
import { type ReactNode, useRef } from 'react';
import { View } from 'react-native';
import ReanimatedSwipeable, { type SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';

import { themed } from '@/shared/theme/Theme';

import { GlyphIcon, type GlyphName } from './GlyphIcon';
import { Pressable } from './Pressable';
import { Text } from './Text';

export type SwipeAction = { label: string; glyph: GlyphName; colour: string; onPress: () => void };

/**
 * Half of a button, 38, is also the threshold past which the released row stays open.
 */
const WIDTH = 76;

type Props = {
  /** From left to right. */
  actions: readonly SwipeAction[];
  children: ReactNode;
};

/** A row that is drawn to the left to show what can be done with it. Screen readers find the same as its actions. */
export function SwipeableItem({ actions, children }: Props) {
  const styles = useStyles();
  const row = useRef<SwipeableMethods>(null);
  const run = ({ onPress }: SwipeAction) => {
    // Closing comes before the action, so the row is told to go back even if `onPress` throws or
    // takes the row away.
    row.current?.close();
    onPress();
  };
  return (
    <View
      accessibilityActions={actions.map(({ label }) => ({ name: label, label }))}
      onAccessibilityAction={({ nativeEvent }) => {
        // The event brings back only a name, which was set to the label above. An unknown name
        // runs nothing.
        const action = actions.find(({ label }) => label === nativeEvent.actionName);
        if (action) run(action);
      }}
    >
      <ReanimatedSwipeable
        friction={1.5}
        overshootRight={false}
        ref={row}
        renderRightActions={() => (
          <View style={styles.actions}>
            {actions.map((action) => (
              <Pressable
                key={action.label}
                onPress={() => run(action)}
                style={[styles.action, { backgroundColor: action.colour }]}
              >
                <GlyphIcon color="white" name={action.glyph} size={20} />
                <Text color="white" fontWeight="600" numberOfLines={1} size="caption">
                  {action.label}
                </Text>
              </Pressable>
            ))}
          </View>
        )}
        rightThreshold={WIDTH / 2}
      >
        {children}
      </ReanimatedSwipeable>
    </View>
  );
}

const useStyles = themed(() => ({
  actions: { flexDirection: 'row' },
  action: { alignItems: 'center', gap: 4, justifyContent: 'center', width: WIDTH },
}));
