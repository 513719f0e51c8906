import { useForm } from 'react-hook-form';

import { useFailureAlert } from '@/shared/feedback/useFailureAlert';
import { Button } from '@/shared/ui/Button';
import { FormTextInput } from '@/shared/ui/fields/FormTextInput';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { failureText, isRefused } from '@/store/serverFailure';

import { authActions, setActiveBottomSheet } from '../actions';
import { SheetForm } from '../components/SheetForm';
import { useDropOnLeave } from '../useDropOnLeave';
import { useLogin } from '../useLogin';

/** Sets a new password, with the token of a mailed link. */
export function ResetPasswordScreen() {
  const dispatch = useAppDispatch();
  const { handleResetPassword, handleClearResetError, handleClearTokenError } = useLogin();
  const { isSubmitting, resetError, validateError } = useAppSelector((state) => state.auth.ui);
  const resetToken = useAppSelector((state) => state.auth.data.resetToken);
  const { control, handleSubmit, setFocus, formState } = useForm({
    defaultValues: { password: '', confirm: '' },
    mode: 'all',
  });

  const close = () => dispatch(setActiveBottomSheet(''));
  useDropOnLeave(authActions.submitReset);
  useFailureAlert(
    resetError && 'Something went wrong, please try again',
    () => {
      handleClearResetError();
      close();
    },
    'Reset Password',
  );
  useFailureAlert(
    validateError && (isRefused(validateError) ? 'Invalid token, please try again' : failureText(validateError)),
    () => {
      handleClearTokenError();
      close();
    },
    'Reset Password',
  );

  const submit = handleSubmit(({ password }) => {
    if (resetToken) void handleResetPassword({ password, token: resetToken.token });
  });

  const hidden = { autoCapitalize: 'none', autoComplete: 'new-password', control, secureTextEntry: true } as const;

  return (
    <SheetForm>
      <TitleText allowFontScaling={false} size="page" fontWeight="800">
        Reset Password
      </TitleText>
      <FormTextInput
        {...hidden}
        name="password"
        onNext={() => setFocus('confirm')}
        placeholder="New Password"
        rules={{ required: 'Password Required', deps: 'confirm' }}
      />
      <FormTextInput
        {...hidden}
        name="confirm"
        onDone={submit}
        placeholder="Confirm Password"
        rules={{
          validate: (confirm, { password }) =>
            confirm === password ? Boolean(confirm) || 'Confirm Password Required' : 'Passwords Must Match',
        }}
      />
      <Button
        isDisabled={Object.keys(formState.errors).length > 0}
        // The link's token is still being checked.
        isLoading={isSubmitting || !resetToken}
        label="Submit"
        onPress={submit}
      />
    </SheetForm>
  );
}
