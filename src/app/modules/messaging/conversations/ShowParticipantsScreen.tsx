import { useLoaded } from '@/shared/loading/useLoaded';
import type { PageParams } from '@/shared/navigation/pages';
import { PickList } from '@/shared/ui/lists/PickList';
import { PLKeyboardAvoidingView } from '@/shared/ui/PLKeyboardAvoidingView';
import { useCurrentUser } from '@/store/hooks';

import { conversationsActions } from './conversationsActions';
import { conversationPath } from './conversationsReducer';

/** The members of a conversation. */
export function ShowParticipantsScreen({ conversationId }: PageParams['ShowParticipantsScreen2']) {
  const { accountCode = 0 } = useCurrentUser();
  const participants = useLoaded(
    ({ conversations }) => conversations.data.conversationParticipants,
    `${conversationPath({ accountCode, id: conversationId })}/users`,
    conversationsActions.fetchConversationParticipants,
  );
  return (
    <PLKeyboardAvoidingView style={{ flex: 1 }}>
      <PickList {...participants} hasPicture placeholder="Search Participants" />
    </PLKeyboardAvoidingView>
  );
}
