import './OpenSheet';

import { act, render, screen } from '@testing-library/react-native';
import { BackHandler, DeviceEventEmitter, Keyboard } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { OverlayHost } from '@/shared/feedback/OverlayHost';
import { createAppStore } from '@/store/store';

import { androidGround } from '../../../../../tests/unit/androidGround';
import { pressBack } from '../../../../../tests/unit/pressBack';
import { Text } from '../Text';
import { AppBottomSheet } from './AppBottomSheet';

const onDismiss = jest.fn();
const insets = { top: 0, right: 0, bottom: 0, left: 0 };

const { store } = createAppStore(true);
const page = (isOpen: boolean, hasSheet = true) => (
  <Provider store={store}>
    <SafeAreaInsetsContext value={insets}>
      <OverlayHost>
        {hasSheet ? (
          <AppBottomSheet
            label="Sheet"
            isOpen={isOpen}
            onDismiss={onDismiss}
            renderContent={() => <Text>Content</Text>}
            snapPoints={[400]}
          />
        ) : null}
      </OverlayHost>
    </SafeAreaInsetsContext>
  </Provider>
);

const content = () => screen.queryByText('Content');
const goDown = () => act(() => jest.runOnlyPendingTimers());

async function openSheet() {
  jest.spyOn(BackHandler, 'addEventListener');
  const { rerender } = render(page(true));
  await screen.findByText('Content');
  return {
    setOpen: (isOpen: boolean) => rerender(page(isOpen)),
    leavePage: () => rerender(page(true, false)),
  };
}

test('closed by its flag, it is dismissed once, when it is down', async () => {
  const { setOpen } = await openSheet();

  setOpen(false);
  expect(content()).toBeTruthy();
  expect(onDismiss).not.toHaveBeenCalled();

  goDown();
  expect(content()).toBeNull();
  expect(onDismiss).toHaveBeenCalledTimes(1);
});

test('closed by the user, it stays closed until its flag has fallen', async () => {
  const { setOpen } = await openSheet();

  pressBack();
  goDown();
  expect(content()).toBeNull();
  expect(onDismiss).toHaveBeenCalledTimes(1);

  setOpen(false);
  setOpen(true);
  expect(content()).toBeTruthy();
  expect(onDismiss).toHaveBeenCalledTimes(1);
});

test('wanted again on its way down, it comes back and was not dismissed', async () => {
  const { setOpen } = await openSheet();

  setOpen(false);
  setOpen(true);
  goDown();

  expect(content()).toBeTruthy();
  expect(onDismiss).not.toHaveBeenCalled();
});

test('a page that goes away takes its sheet along without dismissing it', async () => {
  const { leavePage } = await openSheet();

  leavePage();
  goDown();

  expect(content()).toBeNull();
  expect(onDismiss).not.toHaveBeenCalled();
});

test('it closes the keyboard of the page, which would lie over it', async () => {
  jest.spyOn(Keyboard, 'dismiss');
  act(() => void DeviceEventEmitter.emit('keyboardWillShow', { endCoordinates: { screenY: 508 } }));

  await openSheet();
  expect(Keyboard.dismiss).toHaveBeenCalledTimes(1);
});

test('a touch between what stands in it does not reach what closes it from behind', async () => {
  await openSheet();
  expect(androidGround(screen.toJSON())).toBe('#ffffff');
});
