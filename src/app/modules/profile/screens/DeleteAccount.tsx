import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';

import { confirm } from '@/shared/feedback/alerts';
import { Dialog } from '@/shared/feedback/Dialog';
import { useLoaded } from '@/shared/loading/useLoaded';
import { goBackTo } from '@/shared/navigation/openPage';
import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Card } from '@/shared/ui/Card';
import { SheetTextInput } from '@/shared/ui/fields/SheetTextInput';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { NotLoadedYet } from '@/shared/ui/NotLoadedYet';
import { Text } from '@/shared/ui/Text';
import { useOneAtATime } from '@/shared/useOneAtATime';
import { useAppDispatch } from '@/store/hooks';

import { forgetDeletion } from '../actions';
import { checkAccountDeletionStatus, DELETION, requestDeletion } from '../deletion';

/** Requests the deletion of the account, or cancels it. */
export function DeleteAccount() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const status = useLoaded(({ profile }) => profile.data.isBeingDeleted, DELETION, checkAccountDeletionStatus);
  // Otherwise the last answer shows for a moment at the next visit.
  useEffect(() => () => void dispatch(forgetDeletion()), [dispatch]);
  if (status.data === undefined) {
    return <NotLoadedYet loaded={status} text="It is not known whether your account is about to be deleted." />;
  }
  return <ScrollView contentContainerStyle={styles.page}>{status.data ? <Pending /> : <Request />}</ScrollView>;
}

const GoBack = () => <Button label="Go Back" look="outlined" onPress={() => goBackTo('Settings')} />;

function Pending() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { isRunning, run } = useOneAtATime();
  const cancel = async () => {
    const message = 'Are you sure you would like to cancel your active request to delete your account?';
    if (await confirm({ title: 'Confirm Cancel Request', message, confirm: 'Confirm' }))
      await run(() => dispatch(requestDeletion(false)));
  };
  return (
    <>
      <Card style={styles.card}>
        <Text fontWeight="700" size="title" textAlign="center">
          Cancel Deletion Request
        </Text>
        <Text textAlign="center">
          You have an active request to delete your account. Your account will automatically be deleted 72 hours after
          your request was submitted. If you still wish to have your account deleted, no further action is required.
        </Text>
        <Text textAlign="center">
          If you wish to cancel the request to delete your account, please click "Cancel Request" below.
        </Text>
      </Card>
      <GoBack />
      <Button isLoading={isRunning} label="Cancel Request" onPress={() => void cancel()} />
    </>
  );
}

const PHRASE = 'delete me';

function Request() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const [isAsking, setAsking] = useState(false);
  const [text, setText] = useState('');
  const { isRunning, run } = useOneAtATime();
  const submit = () => {
    setAsking(false);
    void run(() => dispatch(requestDeletion(true)));
  };
  return (
    <>
      <Card style={styles.card}>
        <GlyphIcon name="warning" size={30} />
        <Text fontWeight="700" size="title" textAlign="center">
          Confirm Deletion Request!
        </Text>
        <Text textAlign="center">
          By clicking "Delete Account" below you are making a request for your account data to be deleted and
          disassociated from this organization. Once submitted, we will automatically process your request and delete
          your account in 72 hours.
        </Text>
        <Text textAlign="center">
          We will also notify all primary administrators/coaches of the account that we have received this request.
        </Text>
        <Text fontWeight="700" textAlign="center">
          Note: Once your account has been deleted it CANNOT be recovered.
        </Text>
      </Card>
      <GoBack />
      <Button isLoading={isRunning} label="Delete Account" look="danger" onPress={() => setAsking(true)} />
      <Dialog isOpen={isAsking} onCancel={() => setAsking(false)} title="Delete Confirmation">
        <Text size="small" textAlign="center">
          Please type "delete me" in the input box to confirm your account deletion request.
        </Text>
        <SheetTextInput
          aria-label={'Type "delete me" to confirm'}
          autoCapitalize="none"
          autoCorrect={false}
          onChangeText={setText}
          placeholder={'Type "delete me" to confirm'}
          value={text}
        />
        <View style={styles.buttons}>
          <Button label="Close" look="outlined" onPress={() => setAsking(false)} style={styles.button} />
          <Button isDisabled={text !== PHRASE} label="Confirm" look="danger" onPress={submit} style={styles.button} />
        </View>
      </Dialog>
    </>
  );
}

const useStyles = themed(() => ({
  page: { gap: 16, padding: 24 },
  card: { alignItems: 'center', gap: 20, marginBottom: 16, padding: 24 },
  buttons: { flexDirection: 'row', gap: 12 },
  button: { flex: 1 },
}));
