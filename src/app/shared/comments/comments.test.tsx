import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import type { PickedMedia } from '@/shared/media/pickMedia';
import { renderInApp, startApp } from '../../../../tests/unit/app';
import { CommentBar } from './CommentBar';
import { type Comment, useCommentDraft } from './useCommentDraft';

const mockPicked: PickedMedia = {
  type: 'image',
  extendedType: 'image/jpeg',
  filePath: 'data:image/jpeg;base64,AAAA',
  name: 'knee.jpg',
  title: '',
};
jest.mock('@/shared/media/pickMedia', () => ({
  handleAccessPhotoLibrary: async (onPicked: (picked: PickedMedia) => void) => onPicked(mockPicked),
}));
// Node reads files as browsers do.
jest.mock('@/shared/media/mediaForm', () => jest.requireActual('@/shared/media/mediaForm.web'));

const sent: Comment[] = [];
let answer: { status: 'done'; result: unknown } | { status: 'failed'; text: string; failure: { message: string } };

function Bar() {
  const draft = useCommentDraft({
    key: 'entry 1',
    send: async (comment) => {
      sent.push(comment);
      return answer;
    },
  });
  return <CommentBar draft={draft} placeholder="Add a comment" />;
}

async function startBar() {
  sent.length = 0;
  answer = { status: 'done', result: undefined };
  const app = await startApp('ann.lee@example.test');
  const view = renderInApp(<Bar />, app.store);
  const box = () => screen.getByLabelText('Add a comment');
  return { ...app, view, box, type: (text: string) => fireEvent.changeText(box(), text) };
}

test('an empty comment is not sent, and says why', async () => {
  await startBar();
  fireEvent.press(screen.getByLabelText('Send'));
  expect(await screen.findByText('Please add text or media to reply')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('OK'));
  expect(sent).toEqual([]);
});

test('sending waits for a photo that is on its way, and takes it along', async () => {
  const { service, box, type } = await startBar();
  service.addRule({ path: '/media/upload/image', delayMs: 3000 });
  fireEvent.press(screen.getByLabelText('Add photo or video'));
  fireEvent.press(screen.getByText('Media Library'));
  type('Sore knee');
  fireEvent.press(screen.getByLabelText('Send'));
  expect(box()).toHaveProp('value', '');
  expect(sent).toEqual([]);
  await waitFor(() => expect(sent).toMatchObject([{ text: 'Sore knee', medium: { type: 'IMAGE' } }]));
});

test('a refused comment comes back once the box holds nothing new, also when its page opens again', async () => {
  const { store, view, box, type } = await startBar();
  answer = { status: 'failed', text: 'Too long', failure: { message: '' } };
  type('First');
  fireEvent.press(screen.getByLabelText('Send'));
  type('Second');
  fireEvent.press(await screen.findByText('OK'));
  expect(box()).toHaveProp('value', 'Second');
  fireEvent.press(screen.getByLabelText('Send'));
  expect(box()).toHaveProp('value', 'First');

  view.unmount();
  renderInApp(<Bar />, store);
  fireEvent.press(await screen.findByText('OK'));
  await waitFor(() => expect(box()).toHaveProp('value', 'Second'));
});
