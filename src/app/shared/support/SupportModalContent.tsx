import { useForm } from 'react-hook-form';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import type { SupportRequest } from '@/shared/types';
import { Button } from '@/shared/ui/Button';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { AppThunk } from '@/store/serverOperation';

import { submitSupport } from './operations';
import { SupportField } from './SupportField';
import { useIsKeyboardShown } from './useIsKeyboardShown';

/** A second press may come before the button shows that the first one counts. */
const submitOnce =
  (request: SupportRequest): AppThunk =>
  (dispatch, getState) => {
    if (!getState().support.ui.isSupportSubmitting) dispatch(submitSupport(request));
  };

export function SupportModalContent() {
  const dispatch = useAppDispatch();
  const { bottom } = useSafeAreaInsets();
  const isKeyboardShown = useIsKeyboardShown();
  const { lockedTitle, supportPage } = useAppSelector((state) => state.support.data);
  const isSubmitting = useAppSelector((state) => state.support.ui.isSupportSubmitting);
  const { control, handleSubmit, setFocus } = useForm<SupportRequest>({
    defaultValues: { subject: lockedTitle, body: '', page: supportPage ?? '' },
    mode: 'onTouched',
  });

  return (
    <View style={[styles.form, { paddingBottom: isKeyboardShown ? 16 : Math.max(bottom, 16) }]}>
      <Pressable aria-hidden onPress={Keyboard.dismiss} style={StyleSheet.absoluteFill} tabIndex={-1} />
      <TitleText fontSize={40} fontWeight="800" style={styles.text}>
        Support
      </TitleText>
      {!isKeyboardShown && (
        <Text style={styles.text}>Have a question or suggestion? Fill out the form below and send it to us!</Text>
      )}
      <SupportField
        control={control}
        editable={!lockedTitle}
        name="subject"
        onSubmitEditing={() => setFocus('body')}
        placeholder="Subject"
        requiredText="Subject Required"
        returnKeyType="next"
        submitBehavior="submit"
      />
      <SupportField
        control={control}
        customHeight={120}
        multiline
        name="body"
        numberOfLines={8}
        placeholder="Describe your problem or suggestion here..."
        requiredText="Description Required"
        style={styles.description}
      />
      <Button
        isLoading={isSubmitting}
        label="SUBMIT"
        onPress={handleSubmit((request) => dispatch(submitOnce(request)))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { flex: 1, paddingHorizontal: 16 },
  text: { marginBottom: 16, pointerEvents: 'none' },
  // Gives way to the keyboard, so that the button stays in sight.
  description: { flexShrink: 1 },
});
