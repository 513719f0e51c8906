import { ScrollView } from 'react-native';

import { goBackTo } from '@/shared/navigation/openPage';
import { themed, useTheme } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { setRecipientType } from './conversationsActions';
import { typesFor } from './recipientTypes';

export function SelectRecipientTypeScreen() {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const chosen = useAppSelector(({ conversations }) => conversations.data.recipients.type);
  return (
    <ScrollView style={styles.page}>
      {typesFor(useCurrentUser()).map((type) => (
        <Pressable
          aria-pressed={type === chosen}
          isRow
          key={type}
          onPress={() => {
            dispatch(setRecipientType(type));
            goBackTo('Messaging');
          }}
          style={styles.row}
        >
          <Text size="large" style={styles.label}>
            {type}
          </Text>
          {type === chosen ? <GlyphIcon color={colors.green} name="checkmark" size={18} /> : null}
        </Pressable>
      ))}
    </ScrollView>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { backgroundColor: colors.page, flex: 1 },
  row: { minHeight: 60 },
  label: { flex: 1 },
}));
