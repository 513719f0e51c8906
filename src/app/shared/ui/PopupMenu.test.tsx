/*
 * Renders a menu on a red page and compares what `androidGround` finds in the rendered tree before
 * and after the menu opens.
 */
import { screen } from '@testing-library/react-native';
import { View } from 'react-native';

import { androidGround } from '../../../../tests/unit/androidGround';
import { press, renderInApp } from '../../../../tests/unit/app';
import { PopupMenu } from './PopupMenu';

test('a touch beside an open menu does not reach the page below it', async () => {
  renderInApp(
    <View style={{ backgroundColor: 'red', flex: 1 }}>
      <PopupMenu items={[{ glyph: 'pencil', label: 'Edit', onPress: jest.fn() }]} label="Options">
        {null}
      </PopupMenu>
    </View>,
  );
  // Without this check the last one would also pass if the red page had never been found.
  expect(androidGround(screen.toJSON())).toBe('red');
  await press('Options');
  expect(androidGround(screen.toJSON())).not.toBe('red');
});
