import { Keyboard, View } from 'react-native';

import { afterAutocorrect } from '@/shared/afterAutocorrect';
import { useDraft } from '@/shared/drafts/useDraft';
import { useDraftFields, useOpenForm } from '@/shared/drafts/useOpenForm';
import { showAlert } from '@/shared/feedback/alerts';
import { showDone } from '@/shared/feedback/notices';
import { closeSupportModal } from '@/shared/state/actions';
import { themed } from '@/shared/theme/Theme';
import { Backdrop } from '@/shared/ui/Backdrop';
import { Button } from '@/shared/ui/Button';
import { FormTextInput } from '@/shared/ui/fields/FormTextInput';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useIsKeyboardShown } from '@/shared/useIsKeyboardShown';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { submitSupport } from './operations';

/** Above a keyboard the form has no room for it. */
const tell = (reason: string) => void showAlert('Support', reason);

export function SupportModalContent() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const isKeyboardShown = useIsKeyboardShown();
  const { lockedTitle, supportPage } = useAppSelector((state) => state.support.data);
  const draft = useDraft(
    `support ${lockedTitle}`,
    { subject: lockedTitle, body: '' },
    {
      name: 'Your message to support',
      create: (texts) => submitSupport({ ...texts, page: supportPage ?? '' }),
      tell,
      onArrived: () => showDone('Your message was sent'),
    },
  );
  const form = useOpenForm(draft, () => dispatch(closeSupportModal()));
  const { control, handleSubmit, setFocus } = useDraftFields(form);
  const submit = handleSubmit(() => form.send({ tell }));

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
        editable={!lockedTitle && !form.isSending}
        inputStyle={lockedTitle ? styles.locked : null}
        name="subject"
        onNext={() => setFocus('body')}
        placeholder="Subject"
        rules={{ required: 'Subject Required' }}
      />
      <FormTextInput
        control={control}
        customHeight={120}
        editable={!form.isSending}
        multiline
        name="body"
        numberOfLines={8}
        placeholder="Describe your problem or suggestion here..."
        rules={{ required: 'Description Required' }}
        style={styles.description}
      />
      <Button isLoading={form.isSending} label="SUBMIT" onPress={() => afterAutocorrect(submit)} />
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
