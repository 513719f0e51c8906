import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { showAlert } from '@/shared/feedback/alerts';
import { openPage } from '@/shared/navigation/openPage';
import { radius } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { CheckBox, Tick } from '@/shared/ui/fields/CheckBox';
import { Chips } from '@/shared/ui/fields/Chips';
import { PickerField } from '@/shared/ui/fields/PickerField';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { choiceLabel, initial } from '@/shared/ui/lists/choices';
import { Pressable } from '@/shared/ui/Pressable';
import { choiceKeys } from '@/shared/ui/reader/choiceKeys';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { setActiveConversationsModal, setCopies, setSelectedActiveRecipients } from './conversationsActions';
import { createNewConversation } from './conversationsOperations';
import { isListed, type RecipientType } from './recipientTypes';
import { useRecipients } from './useRecipients';

/** Starts a conversation. It closes while its recipients are being chosen. */
export function CreateSheet() {
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const isOpen = useAppSelector(({ conversations }) => conversations.data.isCreateSheetOpen);
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Create Conversation"
      onDismiss={() => dispatch(setActiveConversationsModal(false))}
      renderContent={() => <Form />}
      snapPoints={[admin ? 650 : 480]}
    />
  );
}

/** Title and message of an alert, if something is missing. */
function complaint(type: RecipientType | '', ids: number[]): [title: string, message: string] | undefined {
  if (!type) {
    return ['No Recipient Type Selected', 'You must select a recipient type to create a conversation'];
  }
  if (isListed(type) && !ids.length) {
    return [`No ${type} Selected`, `You must select ${type.toLowerCase()} to create a conversation`];
  }
}

function Form() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { admin } = useCurrentUser();
  const { type, ids, isEmailChecked, isSMSChecked } = useAppSelector(
    ({ conversations }) => conversations.data.recipients,
  );
  const [isReadOnly, setReadOnly] = useState(false);

  const create = () => {
    const missing = complaint(type, ids);
    if (missing) {
      void showAlert(...missing);
      return;
    }
    dispatch(setActiveConversationsModal(false));
    openPage('ConversationScreen', {});
    void dispatch(createNewConversation(isReadOnly));
  };
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={styles.form} style={styles.scroller}>
        <Text fontWeight="800" fontSize={28}>
          Create Conversation
        </Text>
        <Heading glyph="group" text="Recipients" />
        {admin ? (
          <PickerField
            chosen={type || undefined}
            onPress={() => openPage('SelectRecipientTypeScreen')}
            placeholder="Select Recipient Type"
          />
        ) : null}
        <Chosen />
        {admin ? (
          <>
            <CheckBox
              isChecked={isReadOnly}
              label="Make conversations read only (Athletes cannot reply)"
              onChange={setReadOnly}
            />
            <Heading glyph="email-chat-closed" text="Also Send As" />
            <View style={styles.ways}>
              <Way
                glyph="phone"
                isOn={isSMSChecked}
                label="Text (SMS)"
                onChange={(isOn) => dispatch(setCopies({ isSMSChecked: isOn }))}
              />
              <Way
                glyph="envelope-closed"
                isOn={isEmailChecked}
                label="Email"
                onChange={(isOn) => dispatch(setCopies({ isEmailChecked: isOn }))}
              />
            </View>
          </>
        ) : null}
      </ScrollView>
      <Button label="Continue" onPress={create} />
    </View>
  );
}

function Heading({ glyph, text }: { glyph: GlyphName; text: string }) {
  const styles = useStyles();
  return (
    <View style={styles.heading}>
      <GlyphIcon name={glyph} size={20} />
      <Text fontWeight="700">{text}</Text>
    </View>
  );
}

/** The people who have been chosen. */
function Chosen() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { type, ids, data } = useRecipients();
  const choose = () => {
    if (isListed(type)) openPage('SelectUsersScreen');
  };
  const chips = ids.map((id) => {
    const choice = data?.find((one) => one.id === id);
    const short = choice?.first && `${choice.first} ${initial(choice.last)}`.trim();
    return { id, label: short || (choice && choiceLabel(choice)) || '…' };
  });
  return (
    <View style={styles.chosen}>
      {chips.length ? (
        <View style={styles.chips}>
          <Chips
            chips={chips}
            onRemove={(id) => dispatch(setSelectedActiveRecipients(ids.filter((one) => one !== id)))}
          />
        </View>
      ) : (
        <Pressable onPress={choose} style={styles.prompt}>
          <Text color={styles.hint.color} size="large">
            {`Select ${isListed(type) ? type : ''}`.trim()}
          </Text>
        </Pressable>
      )}
      <Pressable aria-label="Add recipients" isDisabled={!isListed(type)} onPress={choose}>
        <View style={styles.plus}>
          <GlyphIcon color="white" name="plus" size={16} />
        </View>
      </Pressable>
    </View>
  );
}

type WayProps = { glyph: GlyphName; label: string; isOn: boolean; onChange: (isOn: boolean) => void };

/** A switch for another way to send the messages. */
function Way({ glyph, label, isOn, onChange }: WayProps) {
  const styles = useStyles();
  const { colors } = useTheme();
  const toggle = () => onChange(!isOn);
  return (
    <Pressable
      {...choiceKeys(toggle)}
      aria-checked={isOn}
      onPress={toggle}
      role="checkbox"
      style={[styles.way, isOn && { borderColor: colors.green }]}
    >
      <GlyphIcon color={isOn ? colors.green : colors.hint} name={glyph} size={30} />
      <View style={styles.tick}>
        <Tick isOn={isOn} />
        <Text size="small">{label}</Text>
      </View>
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { flex: 1, gap: 12, paddingBottom: 16, paddingHorizontal: 16 },
  scroller: { flex: 1 },
  form: { gap: 12, paddingTop: 16 },
  heading: { alignItems: 'center', flexDirection: 'row', gap: 10, marginTop: 8 },
  chosen: {
    alignItems: 'center',
    borderColor: colors.border,
    borderRadius: radius.field,
    borderWidth: 1,
    flexDirection: 'row',
    minHeight: 56,
    paddingHorizontal: 8,
  },
  chips: { flex: 1 },
  prompt: { flex: 1, paddingHorizontal: 7 },
  hint: { color: colors.hint },
  plus: {
    alignItems: 'center',
    alignSelf: 'center',
    backgroundColor: colors.green,
    borderRadius: radius.round,
    height: 32,
    justifyContent: 'center',
    width: 32,
  },
  ways: { flexDirection: 'row', gap: 12 },
  way: {
    alignItems: 'center',
    borderColor: colors.border,
    borderRadius: radius.field,
    borderWidth: 1,
    flex: 1,
    gap: 12,
    paddingVertical: 14,
  },
  tick: { alignItems: 'center', flexDirection: 'row', gap: 8 },
}));
