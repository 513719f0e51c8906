import { useState } from 'react';
import { Controller, useForm, useWatch } from 'react-hook-form';
import { ScrollView, View } from 'react-native';

import { showAlert } from '@/shared/feedback/alerts';
import { useFailureAlert } from '@/shared/feedback/useFailureAlert';
import { genders } from '@/shared/genders';
import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { CountryField } from '@/shared/ui/fields/CountryField';
import { FormTextInput } from '@/shared/ui/fields/FormTextInput';
import { SelectField } from '@/shared/ui/fields/SelectField';
import { PLKeyboardAvoidingView } from '@/shared/ui/PLKeyboardAvoidingView';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { isRefused, isUnknown } from '@/store/serverFailure';

import { emailField } from '../emailField';
import { submitRegistration } from '../registration';
import { registrationValues } from '../registrationValues';
import type { RegistrationRequest } from '../types';
import { useLogin } from '../useLogin';
import { AgreementField } from './AgreementField';
import { RegistrationIdentity } from './RegistrationIdentity';

const ERROR_TITLE = 'Registration Error';

export function RegistrationPage() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { handleClearLoginError } = useLogin();
  const auth = useAppSelector((state) => state.auth);
  const { registrationError, isRegistrationLoading } = auth.ui;
  const start = registrationValues(auth);
  const hasPassword = start.authenticationMethod === 'PASSWORD';

  const [isSending, setSending] = useState(false);
  const [unanswered, setUnanswered] = useState<RegistrationRequest>();
  const { control, handleSubmit, setFocus } = useForm<RegistrationRequest>({
    // New starting values replace all that was typed. Not while sending, when the answer changes them.
    values: isSending ? undefined : { ...start, mobileNumber: '' },
  });
  const isAccepted = useWatch({ control, name: 'acceptAgreement' });

  useFailureAlert(
    registrationError && (registrationError.message || 'Something went wrong, please try again'),
    handleClearLoginError,
    ERROR_TITLE,
  );

  const submit = handleSubmit(async (values) => {
    setSending(true);
    const emailAddress = values.emailAddress.trim();
    const registration: RegistrationRequest = { ...values, emailAddress, mobileNumber: values.mobileNumber || 0 };
    const outcome = await dispatch(submitRegistration(registration, unanswered));
    setSending(false);
    if (outcome.status !== 'failed') return;
    if (isUnknown(outcome.failure)) setUnanswered(registration);
    if (!isRefused(outcome.failure)) void showAlert(ERROR_TITLE, outcome.text);
  });

  const toPassword = hasPassword ? () => setFocus('password') : undefined;

  return (
    <PLKeyboardAvoidingView style={styles.page}>
      <ScrollView contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
        <TitleText allowFontScaling={false} size="heading" fontWeight="700">
          Registration
        </TitleText>
        <Text>Enter the necessary details below to create your new account.</Text>

        <RegistrationIdentity method={start.authenticationMethod} />

        <View style={styles.pair}>
          <FormTextInput
            autoCapitalize="none"
            autoComplete="given-name"
            control={control}
            name="firstName"
            onNext={() => setFocus('lastName')}
            placeholder="First Name"
            style={styles.wide}
          />
          <FormTextInput
            autoCapitalize="none"
            autoComplete="family-name"
            control={control}
            name="lastName"
            onNext={() => setFocus('emailAddress')}
            placeholder="Last Name"
            style={styles.wide}
          />
        </View>
        <FormTextInput {...emailField} control={control} name="emailAddress" onNext={toPassword} />
        {hasPassword ? (
          <FormTextInput
            autoCapitalize="none"
            autoComplete="new-password"
            control={control}
            name="password"
            placeholder="Password"
            returnKeyType="done"
            secureTextEntry
          />
        ) : null}
        <View style={styles.pair}>
          <Controller
            control={control}
            name="countryCode"
            render={({ field: { value, onChange } }) => (
              <CountryField onChange={onChange} style={styles.country} value={value} />
            )}
          />
          <FormTextInput
            autoCapitalize="none"
            autoComplete="tel"
            control={control}
            inputMode="tel"
            name="mobileNumber"
            onNext={toPassword}
            placeholder="Phone (optional)"
            style={styles.wide}
          />
        </View>
        <Controller
          control={control}
          name="gender"
          render={({ field: { value, onChange } }) => (
            <SelectField
              label="Gender"
              onChange={onChange}
              options={genders}
              placeholder={{ value: '', label: 'Select Gender' }}
              value={value}
            />
          )}
        />
        <Controller
          control={control}
          name="acceptAgreement"
          render={({ field: { value, onChange } }) => <AgreementField isAccepted={value} onChange={onChange} />}
        />
        <Text textAlign="center">{'Note you must be 13 years or older \n to use this application.'}</Text>
        <Button
          isDisabled={!isAccepted}
          isLoading={isRegistrationLoading || isSending}
          label="Submit"
          onPress={submit}
        />
      </ScrollView>
    </PLKeyboardAvoidingView>
  );
}

const useStyles = themed(() => ({
  page: { flex: 1 },
  form: { gap: 12, padding: 16, paddingTop: 0 },
  pair: { flexDirection: 'row', gap: 12 },
  wide: { flex: 1 },
  country: { width: 124 },
}));
