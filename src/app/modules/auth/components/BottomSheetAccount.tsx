import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setActiveBottomSheet } from '../actions';
import { AccountList } from './AccountList';

/** Lets a signed-in user change to another of his organisations. */
export function BottomSheetAccount() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector((state) => state.auth.ui.activeBottomSheet === 'switchAccount');
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Switch Account"
      onDismiss={() => dispatch(setActiveBottomSheet(''))}
      renderContent={() => <AccountList />}
      snapPoints={[500]}
    />
  );
}
