import { useForm } from 'react-hook-form';
import { View } from 'react-native';

import { telling } from '@/shared/feedback/telling';
import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { FormTextInput } from '@/shared/ui/fields/FormTextInput';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { Text } from '@/shared/ui/Text';
import { useOneAtATime } from '@/shared/useOneAtATime';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setIsPasswordResetBottomSheetOpen } from '../actions';
import { NOT_SAVED, updateProfile } from '../operations';

export function PasswordSheet() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector(({ profile }) => profile.data.isPasswordResetBottomSheetOpen);
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Reset Password"
      onDismiss={() => dispatch(setIsPasswordResetBottomSheetOpen(false))}
      renderContent={() => <PasswordForm />}
      snapPoints={[450]}
    />
  );
}

const hidden = { autoCapitalize: 'none', autoComplete: 'new-password', secureTextEntry: true } as const;

function PasswordForm() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { isRunning, run } = useOneAtATime();
  const { control, handleSubmit, setFocus } = useForm({
    defaultValues: { password: '', confirmPassword: '' },
    mode: 'onTouched',
  });
  const save = handleSubmit(({ password }) =>
    run(async () => {
      const { status } = await dispatch(telling(updateProfile({ password }), NOT_SAVED));
      if (status === 'done') dispatch(setIsPasswordResetBottomSheetOpen(false));
    }),
  );
  return (
    <View style={styles.page}>
      <Text fontWeight="700" size="large" textAlign="center">
        Reset Password
      </Text>
      <FormTextInput
        {...hidden}
        control={control}
        name="password"
        onNext={() => setFocus('confirmPassword')}
        placeholder="Password"
        rules={{ required: '*Password is required', deps: 'confirmPassword' }}
      />
      <FormTextInput
        {...hidden}
        control={control}
        name="confirmPassword"
        onDone={() => void save()}
        placeholder="Re-Enter Password"
        rules={{ validate: (text, { password }) => text === password || '*Password does not match' }}
      />
      <Button isLoading={isRunning} label="Confirm" onPress={() => void save()} />
    </View>
  );
}

const useStyles = themed(() => ({ page: { gap: 12, padding: 16 } }));
