import { act, fireEvent, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { useState } from 'react';
import { View } from 'react-native';

import { connectionChange } from '@/store/sharedActions';

import { renderInApp } from '../../../../tests/unit/app';
import { Avatar } from './Avatar';

test.each([
  [{ first: 'alpha', last: 'beta' }, 'AB'],
  [{ last: 'beta' }, 'B'],
  [{ first: 'émile', last: '' }, 'É'],
  [{ first: null }, ''],
])('without a picture, %j is drawn as "%s"', (data, initials) => {
  renderInApp(<Avatar data={data} size={40} border source={{ uri: 'https://service/pic/default.png' }} />);

  expect(screen.getByText(initials, { includeHiddenElements: true })).toHaveStyle({ fontSize: 20.5 });
});

/** A press gives her another picture. */
function Ann() {
  const [uri, setUri] = useState('https://service/ann.jpg');
  return (
    <View onTouchEnd={() => setUri('https://service/newer.jpg')} testID="ann">
      <Avatar data={{ first: 'Ann', last: 'Lee' }} source={{ uri }} />
    </View>
  );
}

test('a picture that does not load gives way to the initials until there is another one, or another network', () => {
  const initials = () => screen.queryByText('AL', { includeHiddenElements: true });
  const fail = () => fireEvent(screen.UNSAFE_getByType(Image), 'error');
  const { store } = renderInApp(<Ann />);
  expect(initials()).toBeNull();
  fail();
  expect(initials()).not.toBeNull();
  for (const isOnline of [false, true]) act(() => void store.dispatch(connectionChange(isOnline)));
  expect(initials()).toBeNull();
  fail();
  expect(initials()).not.toBeNull();
  fireEvent(screen.getByTestId('ann'), 'touchEnd');
  expect(initials()).toBeNull();
});
