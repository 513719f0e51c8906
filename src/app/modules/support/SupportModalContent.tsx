import { Keyboard, View } from 'react-native';

import { useDraft } from '@/shared/drafts/useDraft';
import { useDraftFields } from '@/shared/drafts/useOpenForm';
import { themed } from '@/shared/theme/Theme';
import { Backdrop } from '@/shared/ui/Backdrop';
import { Button } from '@/shared/ui/Button';
import { FormTextInput } from '@/shared/ui/fields/FormTextInput';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useIsKeyboardShown } from '@/shared/useIsKeyboardShown';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { submitSupport } from './operations';

export function SupportModalContent() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const isKeyboardShown = useIsKeyboardShown();
  const { lockedTitle, supportPage } = useAppSelector((state) => state.support.data);
  const isSubmitting = useAppSelector((state) => state.support.ui.isSupportSubmitting);
  const draft = useDraft(`support ${lockedTitle}`, { subject: lockedTitle, body: '' });
  const { control, handleSubmit, setFocus } = useDraftFields(draft);
  const submit = handleSubmit(async (texts) => {
    const { status } = await dispatch(submitSupport({ ...texts, page: supportPage ?? '' }));
    // Dropped: it has arrived after the sheet was closed.
    if (status === 'done' || status === 'dropped') draft.discard();
  });

  return (
    <View style={styles.form}>
      <Backdrop color="transparent" onPress={Keyboard.dismiss} />
      <TitleText size="page" fontWeight="800" style={styles.text}>
        Support
      </TitleText>
      {!isKeyboardShown && (
        <Text style={styles.text}>Have a question or suggestion? Fill out the form below and send it to us!</Text>
      )}
      <FormTextInput
        control={control}
        editable={!lockedTitle}
        inputStyle={lockedTitle ? styles.locked : null}
        name="subject"
        onNext={() => setFocus('body')}
        placeholder="Subject"
        rules={{ required: 'Subject Required' }}
      />
      <FormTextInput
        control={control}
        customHeight={120}
        multiline
        name="body"
        numberOfLines={8}
        placeholder="Describe your problem or suggestion here..."
        rules={{ required: 'Description Required' }}
        style={styles.description}
      />
      <Button isLoading={isSubmitting} label="SUBMIT" onPress={submit} />
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  form: { flex: 1, paddingBottom: 16, paddingHorizontal: 16 },
  text: { marginBottom: 16, pointerEvents: 'none' },
  // Shrinks above the keyboard, so that the button stays in sight.
  description: { flexShrink: 1 },
  locked: { color: colors.quiet },
}));
