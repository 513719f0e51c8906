import { useEffect, useEffectEvent, useState } from 'react';

import { LazyScreen } from '@/shared/navigation/LazyScreen';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { useOnChange } from '@/shared/useOnChange';
import { usePreparation } from '@/shared/usePreparation';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { clearResetToken, resetEasyJoinData, setActiveBottomSheet } from '../actions';
import { type LoginSheet, loginScreens } from '../loginScreens';
import { useLogin } from '../useLogin';

const sheets: Record<LoginSheet, { label: string; height: number }> = {
  login: { label: 'Sign In', height: 650 },
  easyJoin: { label: 'Register with a code', height: 550 },
  confirmAccount: { label: 'Confirm your account', height: 550 },
  forgotPassword: { label: 'Forgot Password', height: 425 },
  resetPassword: { label: 'Reset Password', height: 500 },
};

/** Pause between a sheet that closes and the next one (ms). */
const PAUSE = 1000;

/** The sheet of the signed-out screens. It follows `activeBottomSheet`, from step to step. */
export function ModalHandler() {
  const dispatch = useAppDispatch();
  const { handleClearEmailSent } = useLogin();
  const active = useAppSelector((state) => state.auth.ui.activeBottomSheet);
  const isAccountConfirmed = useAppSelector((state) => state.auth.ui.isAccountConfirmed);
  const isRegisteringWithEasyJoin = useAppSelector((state) => state.auth.ui.isRegisteringWithEasyJoin);
  const isRestartingEasyJoin = useAppSelector((state) => state.auth.ui.isRestartingEasyJoin);
  const successfulLogin = useAppSelector((state) => state.auth.ui.successfulLogin);
  const easyJoinData = useAppSelector((state) => state.auth.data.easyJoinData);

  const handleSheetClose = () => {
    if (active === 'confirmAccount' && !isAccountConfirmed) dispatch(resetEasyJoinData());
    dispatch(setActiveBottomSheet(''));
  };
  const openLater = (sheet: LoginSheet) => void setTimeout(() => dispatch(setActiveBottomSheet(sheet)), PAUSE);

  useOnChange(active, (next, left) => {
    if (left === 'resetPassword') dispatch(clearResetToken());
    // A link for a new password took its place.
    if (left === 'confirmAccount' && next && !isAccountConfirmed) dispatch(resetEasyJoinData());
    if (left === 'forgotPassword') handleClearEmailSent();
  });
  useOnChange(successfulLogin, handleSheetClose);
  // The record is new with every accepted code.
  useOnChange(easyJoinData, () => {
    handleSheetClose();
    openLater('confirmAccount');
  });
  useOnChange(isRestartingEasyJoin, (isRestarting) => {
    if (!isRestarting) return;
    handleSheetClose();
    openLater('easyJoin');
  });

  // The app may have ended between two sheets.
  const resume = useEffectEvent(() => {
    if (active) return;
    if (isRestartingEasyJoin) openLater('easyJoin');
    else if (isRegisteringWithEasyJoin && !isAccountConfirmed) openLater('confirmAccount');
  });
  useEffect(() => resume(), []);

  const { isOpen, shown } = useSheet(active);
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label={sheets[shown].label}
      onDismiss={handleSheetClose}
      renderContent={() => <LazyScreen code={loginScreens[shown]} key={shown} />}
      snapPoints={[sheets[shown].height]}
    />
  );
}

/** Whether the sheet is up, and what it shows. On its way down it still shows the last. */
function useSheet(active: string) {
  const [isOpen, setOpen] = useState(false);
  const [shown, setShown] = useState<LoginSheet>('login');
  if (isLoginSheet(active) && active !== shown) setShown(active);

  useEffect(() => {
    if (active !== 'resetPassword') {
      setOpen(isLoginSheet(active));
      return;
    }
    // Its link may have come while a user was signed in. Over another sheet it shows at once.
    const timer = setTimeout(() => setOpen(true), PAUSE);
    return () => clearTimeout(timer);
  }, [active]);

  usePreparation(loadScreens);

  return { isOpen, shown };
}

const loadScreens = () => Promise.all(Object.values(loginScreens).map((screen) => screen.load()));

const isLoginSheet = (name: string): name is LoginSheet => name in loginScreens;
