import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

import { PickList } from '@/shared/ui/lists/PickList';
import { PLKeyboardAvoidingView } from '@/shared/ui/PLKeyboardAvoidingView';
import { useAppDispatch } from '@/store/hooks';

import { setSelectedActiveRecipients } from './conversationsActions';
import { useRecipients } from './useRecipients';

/** Chooses the people for a new conversation. Each press counts at once, as the form lies behind this page. */
export function SelectUsersScreen() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { type, ids, ...choices } = useRecipients();
  useLayoutEffect(() => navigation.setOptions({ title: `Select ${type}` }), [navigation, type]);
  return (
    <PLKeyboardAvoidingView style={{ flex: 1 }}>
      <PickList
        {...choices}
        chosenIds={ids}
        hasPicture={type === 'Users'}
        onPick={({ id }) =>
          dispatch(setSelectedActiveRecipients(ids.includes(id) ? ids.filter((one) => one !== id) : [...ids, id]))
        }
        placeholder={`Search for a ${type.slice(0, -1)}`}
      />
    </PLKeyboardAvoidingView>
  );
}
