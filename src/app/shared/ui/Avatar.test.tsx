import { fireEvent, render, screen } from '@testing-library/react-native';
import { Image } from 'expo-image';

import { Avatar } from './Avatar';

test.each([
  [{ first: 'alpha', last: 'beta' }, 'AB'],
  [{ last: 'beta' }, 'B'],
  [{ first: 'émile', last: '' }, 'É'],
  [{ first: null }, ''],
])('without a picture, %j is drawn as "%s"', (data, initials) => {
  render(<Avatar data={data} size={40} border source={{ uri: 'https://service/pic/default.png' }} />);

  expect(screen.getByText(initials, { includeHiddenElements: true })).toHaveStyle({ fontSize: 20.5 });
});

test('a picture that does not load gives way to the initials, and another one is tried', () => {
  const avatar = (uri: string) => <Avatar data={{ first: 'Ann', last: 'Lee' }} source={{ uri }} />;
  const initials = () => screen.queryByText('AL', { includeHiddenElements: true });
  render(avatar('https://service/ann.jpg'));
  expect(initials()).toBeNull();
  fireEvent(screen.UNSAFE_getByType(Image), 'error');
  expect(initials()).not.toBeNull();
  screen.rerender(avatar('https://service/newer.jpg'));
  expect(initials()).toBeNull();
});
