import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { alerts } from '@/shared/feedback/alerts';
import '@/shared/ui/OpenSheet';

import { press, renderInApp, sent, startApp } from '../../../../../tests/unit/app';
import type { Entry } from '../entry';
import { MediaEntry } from './MediaEntry';

// Node has a browser's form, and no phone's files.
jest.mock('@/shared/media/mediaForm', () => jest.requireActual('@/shared/media/mediaForm.web'));

const entry = {
  item: { exercise: { name: 'Back Squat' } },
  address: { assignedWorkoutId: 7, workoutDate: '2027-01-01' },
} as unknown as Entry;
const picked = {
  type: 'image',
  extendedType: 'image/png',
  filePath: 'data:text/plain,squat',
  name: 'squat',
  title: '',
} as const;

test('a photo goes into the journal with its caption, and stays in the sheet while that fails', async () => {
  const app = await startApp('ann.lee@example.test');
  const onDismiss = jest.fn();
  app.service.addRule({ path: '/media/upload/image', drop: true });
  renderInApp(<MediaEntry entry={entry} isOpen onDismiss={onDismiss} picked={picked} />, app.store);
  await press('OK');
  await press('Try Again');
  fireEvent.changeText(await screen.findByLabelText('Caption'), 'Depth');
  app.service.addRule({ path: '/media/*', method: 'PUT', status: 400, message: 'Not now' });
  await press('Add To Journal');
  await waitFor(() => expect(alerts.items()).toMatchObject([{ message: 'Not now' }]));
  alerts.items()[0]?.answer(true);
  expect([onDismiss.mock.calls.length, sent(app, /journal/, 'POST').length]).toEqual([0, 0]);

  await press('Add To Journal');
  await waitFor(() => expect(onDismiss).toHaveBeenCalledTimes(1));
  const [created] = sent(app, /journal/, 'POST');
  expect(JSON.parse(created?.body ?? '')).toMatchObject({ title: 'Back Squat', associatedWorkoutAssignedId: 7 });
  screen.unmount();
});
