import { useState } from 'react';
import { useForm } from 'react-hook-form';

import { useFailureAlert } from '@/shared/feedback/useFailureAlert';
import { Button } from '@/shared/ui/Button';
import { FormTextInput } from '@/shared/ui/fields/FormTextInput';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { authActions, setActiveBottomSheet } from '../actions';
import { SheetForm } from '../components/SheetForm';
import { emailField, emailRules } from '../emailField';
import { useDropOnLeave } from '../useDropOnLeave';
import { useLogin } from '../useLogin';

/** Sends a link by e-mail, to set a new password. */
export function ForgotPasswordScreen() {
  const emailSent = useAppSelector((state) => state.auth.ui.emailSent);
  // The sheet still shows while it closes.
  const [wasSent, setWasSent] = useState(emailSent);
  if (emailSent && !wasSent) setWasSent(true);
  return <SheetForm>{wasSent ? <LinkSent /> : <AddressForm />}</SheetForm>;
}

function AddressForm() {
  const { handleEmailSubmit, handleClearEmailError } = useLogin();
  const { emailError, isSubmitting } = useAppSelector((state) => state.auth.ui);
  const { control, handleSubmit, formState } = useForm({ defaultValues: { email: '' }, mode: 'all' });

  useDropOnLeave(authActions.submitEmail);
  useFailureAlert(
    emailError && 'Please use a valid email address and try again',
    handleClearEmailError,
    'Forgot Password',
  );

  const submit = handleSubmit(({ email }) => void handleEmailSubmit({ email: email.trim() }));

  return (
    <>
      <TitleText allowFontScaling={false} size="page" fontWeight="800">
        Forgot Password
      </TitleText>
      <FormTextInput {...emailField} control={control} name="email" onDone={submit} rules={emailRules} />
      <Button isDisabled={Boolean(formState.errors.email)} isLoading={isSubmitting} label="Submit" onPress={submit} />
    </>
  );
}

function LinkSent() {
  const dispatch = useAppDispatch();
  const { handleClearEmailSent } = useLogin();
  const close = () => {
    handleClearEmailSent();
    dispatch(setActiveBottomSheet(''));
  };
  return (
    <>
      <GlyphIcon name="checkmark" size={50} />
      <TitleText allowFontScaling={false} textAlign="center">
        Success!
      </TitleText>
      <Text textAlign="center">A link to reset your password has been sent to your email address</Text>
      <Button label="Done" onPress={close} />
    </>
  );
}
