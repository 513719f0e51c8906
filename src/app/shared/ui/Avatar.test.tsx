import { render, screen } from '@testing-library/react-native';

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
