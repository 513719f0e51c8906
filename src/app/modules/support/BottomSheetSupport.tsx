import { closeSupportModal } from '@/shared/state/actions';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { SupportModalContent } from './SupportModalContent';

export function BottomSheetSupport() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector((state) => state.support.data.isSupportModalOpen);
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Support"
      onDismiss={() => dispatch(closeSupportModal())}
      renderContent={() => <SupportModalContent />}
      snapPoints={[600]}
    />
  );
}
