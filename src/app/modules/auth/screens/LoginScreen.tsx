import { useEffect, useState } from 'react';
import { useForm, useWatch } from 'react-hook-form';
import { View } from 'react-native';

import { Button } from '@/shared/ui/Button';
import { FormTextInput } from '@/shared/ui/fields/FormTextInput';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { authActions, setActiveBottomSheet } from '../actions';
import { passwordGrant } from '../client';
import { SheetForm } from '../components/SheetForm';
import { SignInProviders } from '../components/SignInProviders';
import { SingleSignOn } from '../components/SingleSignOn';
import { emailField, emailRules } from '../emailField';
import { useDropOnLeave } from '../useDropOnLeave';
import { useLogin } from '../useLogin';
import { useLoginAlerts } from '../useLoginAlerts';

/** Asks for the address first: some organisations have a single sign-on in place of passwords. */
export function LoginScreen() {
  const dispatch = useAppDispatch();
  const { handleLogin, handleCheckSSO, isSSOCheckLoading, isSSOLoginLoading, ssoLoginError } = useLogin();
  const isLoginLoading = useAppSelector((state) => state.auth.ui.isLoginLoading);
  const isSignOnFound = useAppSelector((state) => Object.keys(state.auth.ui.ssoData).length > 0);
  const [emailStepDone, setEmailStepDone] = useState(false);
  const [passwordChosen, setPasswordChosen] = useState(false);
  const [isForgotten, setForgotten] = useState(false);
  const { control, formState, getValues, handleSubmit, setFocus, setValue } = useForm({
    defaultValues: { username: '', password: '' },
    mode: 'all',
  });
  const { username: usernameError, password: passwordError } = formState.errors;
  const password = useWatch({ control, name: 'password' });

  useDropOnLeave(authActions.checkSSO);
  useDropOnLeave(authActions.submitLogin);
  useDropOnLeave(authActions.submitGoogle);
  useDropOnLeave(authActions.submitApple);
  useDropOnLeave(authActions.loginWithSSOToken);
  useLoginAlerts();
  if (ssoLoginError && emailStepDone) setEmailStepDone(false);

  const isSignOnOffered = isSignOnFound && !passwordChosen;
  const showPasswordField = emailStepDone && !isSSOCheckLoading && !isSignOnOffered;

  const next = () => {
    const email = getValues('username').trim();
    if (!email) return;
    setValue('username', email, { shouldTouch: true, shouldValidate: true });
    setEmailStepDone(true);
    void handleCheckSSO(email);
  };

  const submit = handleSubmit(({ username, password }) => void handleLogin(passwordGrant(username, password)));

  useEffect(() => {
    if (!isForgotten) return;
    const timer = setTimeout(() => dispatch(setActiveBottomSheet('forgotPassword')), 1000);
    return () => clearTimeout(timer);
  }, [dispatch, isForgotten]);

  return (
    <SheetForm>
      <TitleText allowFontScaling={false} size="page" fontWeight="800">
        Sign In
      </TitleText>
      {/* Close together, so that they have room above a small phone's keyboard. */}
      <View>
        <FormTextInput
          {...emailField}
          autoComplete="username"
          control={control}
          name="username"
          onNext={showPasswordField ? () => setFocus('password') : next}
          rules={emailRules}
        />
        {showPasswordField ? (
          <>
            <FormTextInput
              autoCapitalize="none"
              autoComplete="current-password"
              autoFocus
              control={control}
              name="password"
              onDone={submit}
              placeholder="Password"
              rules={{ required: 'Password Required' }}
              secureTextEntry
            />
            <Button
              isDisabled={!password || Boolean(usernameError ?? passwordError)}
              isLoading={isLoginLoading}
              label="Sign in"
              onPress={submit}
            />
          </>
        ) : null}
        {!emailStepDone || isSSOCheckLoading ? (
          <Button isLoading={isLoginLoading || isSSOCheckLoading || isSSOLoginLoading} label="Next" onPress={next} />
        ) : null}
      </View>
      {isSignOnOffered ? <SingleSignOn getAddress={() => getValues('username').trim()} /> : null}
      {isSignOnOffered && emailStepDone ? (
        <Button label="Sign in with Password" look="plain" onPress={() => setPasswordChosen(true)} />
      ) : null}
      {isSSOLoginLoading ? null : <SignInProviders />}
      <Button isLoading={isForgotten} label="Forgot Password" look="plain" onPress={() => setForgotten(true)} />
    </SheetForm>
  );
}
