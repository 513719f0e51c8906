import { type ReactNode, type Ref, useRef } from 'react';
import { Keyboard, TextInput, View } from 'react-native';

import { AttachButton } from '@/shared/media/AttachButton';
import { GifButton } from '@/shared/media/GifButton';
import type { Attachments } from '@/shared/media/useAttachments';
import { radius, textSize } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import { growsWithText } from '@/shared/ui/fields/growsWithText';
import { fontFace } from '@/shared/ui/fonts';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { useBottomInset } from '@/shared/ui/useBottomInset';

type Props = {
  draft: {
    text: string;
    setText: (text: string) => void;
    attachments: Omit<Attachments, 'handOver'>;
    handleSend: () => unknown;
    handleGif: (url: string) => unknown;
    /** Sending closes the keyboard. */
    closesKeyboard?: boolean;
  };
  placeholder?: string;
  /** Nothing can be written here, as the placeholder says. */
  isReadOnly?: boolean;
  /** The keyboard opens with the page. */
  autoFocus?: boolean;
  /** Names the input where no placeholder does. */
  label?: string;
  /** Above the bar. */
  children?: ReactNode;
  below?: ReactNode;
  ref?: Ref<TextInput>;
};

/** At the foot of a page: a text, one photo or video, or a GIF. The page keeps it clear of the keyboard. */
export function CommentBar({ draft, placeholder, label = placeholder, isReadOnly = false, ...props }: Props) {
  const { autoFocus, children, below, ref } = props;
  const styles = useStyles();
  const { colors } = useTheme();
  const bottom = useBottomInset();
  const { isPicking } = draft.attachments;
  const typing = useRef({ isOn: false, isSent: false });
  // An iPhone corrects the last word as the keyboard goes. Sent before that, the text would come back into the empty
  // box.
  const pressSend = () => {
    if (!draft.closesKeyboard || !typing.current.isOn) return void draft.handleSend();
    typing.current.isSent = true;
    Keyboard.dismiss();
  };
  const handleBlur = () => {
    const { isSent } = typing.current;
    typing.current = { isOn: false, isSent: false };
    if (isSent) draft.handleSend();
  };
  return (
    <View style={[styles.foot, { paddingBottom: Math.max(bottom, 8) }]}>
      {children}
      <View style={styles.bar}>
        {isReadOnly ? null : <AttachButton attachments={draft.attachments} />}
        <View style={styles.frame}>
          <TextInput
            {...growsWithText.props}
            allowFontScaling={false}
            aria-label={label}
            autoFocus={autoFocus && !isReadOnly}
            enterKeyHint="send"
            multiline
            onBlur={handleBlur}
            onChangeText={draft.setText}
            onFocus={() => {
              typing.current.isOn = true;
            }}
            onSubmitEditing={isPicking ? undefined : draft.handleSend}
            placeholder={placeholder}
            placeholderTextColor={colors.quiet}
            readOnly={isReadOnly}
            ref={ref}
            // Once it has reached its greatest height.
            scrollEnabled
            style={[styles.input, growsWithText.style]}
            submitBehavior="blurAndSubmit"
            value={draft.text}
          />
          {isReadOnly ? null : <GifButton onPick={draft.handleGif} />}
        </View>
        {isReadOnly ? null : (
          <Pressable aria-label="Send" isBusy={isPicking} onPress={pressSend} style={styles.send}>
            <View style={[styles.circle, isPicking && styles.busy]}>
              <GlyphIcon color="white" name="send" size={18} />
            </View>
          </Pressable>
        )}
      </View>
      {below}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  foot: { backgroundColor: colors.page, borderColor: colors.border, borderTopWidth: 1, paddingTop: 8 },
  bar: { alignItems: 'flex-end', flexDirection: 'row', gap: 4, paddingHorizontal: 8 },
  frame: {
    alignItems: 'flex-end',
    borderColor: '#dbdbdb',
    borderRadius: radius.field,
    borderWidth: 1,
    flex: 1,
    flexDirection: 'row',
    minHeight: 44,
  },
  input: {
    ...fontFace(),
    color: colors.text,
    flex: 1,
    fontSize: textSize.body,
    maxHeight: 130,
    outlineStyle: 'solid',
    outlineWidth: 0,
    paddingBottom: 11,
    paddingHorizontal: 12,
    paddingTop: 11,
  },
  send: { alignItems: 'center' },
  circle: {
    alignItems: 'center',
    backgroundColor: '#77a7ff',
    borderRadius: radius.round,
    height: 36,
    justifyContent: 'center',
    width: 36,
  },
  busy: { opacity: 0.4 },
}));
