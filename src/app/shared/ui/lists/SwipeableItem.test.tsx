import { fireEvent, render, screen } from '@testing-library/react-native';

import { Pressable } from '../Pressable';
import { Text } from '../Text';
import { SwipeableItem } from './SwipeableItem';

test("a closed row hides its buttons, and offers them as a screen reader's actions", () => {
  const remove = jest.fn();
  const action = { label: 'Delete', glyph: 'trashcan', colour: 'red', onPress: remove } as const;
  render(
    <SwipeableItem actions={[action]}>
      {(named) => (
        <Pressable {...named}>
          <Text>Row</Text>
        </Pressable>
      )}
    </SwipeableItem>,
  );
  expect(screen.getAllByRole('button')).toHaveLength(1);
  const row = screen.getByRole('button', { name: 'Row' });
  const [{ name }] = row.props.accessibilityActions;
  fireEvent(row, 'accessibilityAction', { nativeEvent: { actionName: name } });
  expect(remove).toHaveBeenCalledTimes(1);
});
