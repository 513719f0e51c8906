import { FullScreenModal } from '@/shared/feedback/FullScreenModal';
import { LazyScreen, screenCode } from '@/shared/navigation/LazyScreen';
import { useAppSelector } from '@/store/hooks';

import { useLogin } from '../useLogin';

const registrationPage = screenCode(async () => (await import('./RegistrationPage')).RegistrationPage);

/** The registration form. It opens over the signed-out screens when an account is to be created or completed. */
export function RegisterForm() {
  const { handleClearRegistration } = useLogin();
  const isOpen = useAppSelector((state) => state.auth.ui.showRegistration);
  return (
    <FullScreenModal isCloseOnRight isOpen={isOpen} label="Registration" onClose={handleClearRegistration} staysOnBack>
      <LazyScreen code={registrationPage} />
    </FullScreenModal>
  );
}
