import { render, waitFor } from '@testing-library/react-native';

import { PdfPage } from './PdfPage';

let mockFail = () => {};
jest.mock('react-native-pdf', () => ({
  __esModule: true,
  default: ({ onError }: { onError: () => void }) => {
    mockFail = onError;
    return null;
  },
}));

test('a document that fails to load says so only while it is open', async () => {
  const onFail = jest.fn();
  const { unmount } = render(<PdfPage onFail={onFail} url="https://gym.example/plan.pdf" />);
  await waitFor(() => {
    mockFail();
    expect(onFail).toHaveBeenCalledTimes(1);
  });
  unmount();
  mockFail();
  expect(onFail).toHaveBeenCalledTimes(1);
});
