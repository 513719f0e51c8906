import { useEffect, useEffectEvent } from 'react';

import { confirm } from '@/shared/feedback/alerts';
import { useFailureAlert } from '@/shared/feedback/useFailureAlert';
import { useAppSelector } from '@/store/hooks';

import type { OAuthRefusal } from './types';
import { useLogin } from './useLogin';

const TITLE = 'Login';

/** Shows why a sign-in was refused. A user without an account may register with the identity that he used. */
export function useLoginAlerts() {
  const login = useLogin();
  const { loginError, googleError, appleError } = useAppSelector((state) => state.auth.ui);

  useFailureAlert(
    login.ssoLoginError && 'Login with Single Sign On failed. Please try again.',
    login.handleClearLoginError,
    TITLE,
  );
  useFailureAlert(
    loginError && 'Email address or password is incorrect. Please try again.',
    login.handleClearLoginError,
    TITLE,
  );
  useRegisterQuestion('Google', googleError?.data, (isWanted) => {
    login.handleClearLoginError();
    if (!isWanted) return;
    login.handleSetRegisteringWithGoogle(true);
    login.handleRestartEasyJoinRegistration();
    login.handleReFetchGoogleUser();
  });
  useRegisterQuestion('Apple', appleError?.data, (isWanted) => {
    login.handleClearLoginError();
    login.handleSetRegisteringWithApple(isWanted);
    if (!isWanted) return;
    login.handleRestartEasyJoinRegistration();
    login.handleReFetchAppleUser();
  });
}

function useRegisterQuestion(provider: string, refusal: unknown, onAnswer: (isWanted: boolean) => void) {
  const handleAnswer = useEffectEvent(onAnswer);
  useEffect(() => {
    if (refusal === undefined) return;
    const reason = (refusal as Partial<OAuthRefusal> | null)?.error_description;
    const question = `Would you like to register with this ${provider} Account using an Dora Vida Code?`;
    void confirm({
      title: TITLE,
      message: reason ? `${reason} ${question}` : question,
      confirm: 'Register',
    }).then((isWanted) => handleAnswer(isWanted));
  }, [provider, refusal]);
}
