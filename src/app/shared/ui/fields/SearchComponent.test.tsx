import { fireEvent, render, screen } from '@testing-library/react-native';

import { SearchComponent } from './SearchComponent';

const field = () => screen.getByLabelText('Search for a post');

test('reports each change, and that it was cleared', () => {
  const handleSearch = jest.fn();
  render(<SearchComponent handleSearch={handleSearch} placeholder="Search for a post" />);
  expect(screen.queryByRole('button')).toBeNull();

  fireEvent.changeText(field(), 'squat');
  fireEvent.press(screen.getByRole('button', { name: 'Clear search' }));

  expect(handleSearch.mock.calls).toEqual([['squat'], ['']]);
  expect(field()).toHaveDisplayValue('');
});

test('asks at the return key, also for what was filled in from outside', () => {
  const handleSubmit = jest.fn();
  const search = (text: string) => (
    <SearchComponent onSubmit={handleSubmit} placeholder="Search for a post" text={text} />
  );
  const { rerender } = render(search(''));
  fireEvent.changeText(field(), 'squat');
  expect(handleSubmit).not.toHaveBeenCalled();
  fireEvent(field(), 'submitEditing');

  rerender(search('#sprint'));
  expect(field()).toHaveDisplayValue('#sprint');
  fireEvent(field(), 'submitEditing');

  expect(handleSubmit.mock.calls).toEqual([['squat'], ['#sprint']]);
});
