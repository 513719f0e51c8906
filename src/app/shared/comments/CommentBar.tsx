import { type ReactNode, type Ref, useState } from 'react';
import { TextInput, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { afterAutocorrect } from '@/shared/afterAutocorrect';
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
import { useIsKeyboardShown } from '@/shared/useIsKeyboardShown';
import { useOnChange } from '@/shared/useOnChange';

type Props = {
  draft: {
    text: string;
    setText: (text: string) => void;
    attachments: Omit<Attachments, 'handOver'>;
    handleSend: () => unknown;
    handleGif: (url: string) => unknown;
    /** The keyboard stays after a press of the button, for the next text. Its own key closes it. */
    keepsKeyboard?: boolean;
  };
  placeholder?: string;
  /** With the keyboard closed the send button shows only while there is something to send. */
  hidesSend?: boolean;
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
  const { autoFocus, children, below, ref, hidesSend = false } = props;
  const styles = useStyles();
  const { colors } = useTheme();
  const bottom = useBottomInset();
  const { isPicking, media } = draft.attachments;
  const [hasFocus, setFocus] = useState(false);
  // Android's back button closes the keyboard, and leaves the focus in the input.
  useOnChange(useIsKeyboardShown(), (isShown) => {
    if (!isShown) TextInput.State.currentlyFocusedInput()?.blur();
  });
  const isSendHidden = hidesSend && !hasFocus && !draft.text && !media.length;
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
            onBlur={() => setFocus(false)}
            onChangeText={draft.setText}
            onFocus={() => setFocus(true)}
            onSubmitEditing={isPicking ? undefined : () => afterAutocorrect(draft.handleSend)}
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
          <Animated.View aria-hidden={isSendHidden} style={[styles.end, isSendHidden && styles.hidden]}>
            <Pressable
              aria-label="Send"
              isBusy={isPicking}
              isDisabled={isSendHidden}
              onPress={() => afterAutocorrect(draft.handleSend, draft.keepsKeyboard)}
              style={styles.send}
            >
              <View style={[styles.circle, isPicking && styles.busy]}>
                <GlyphIcon color="white" name="send" size={18} />
              </View>
            </Pressable>
          </Animated.View>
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
  end: { transitionDuration: 300, transitionProperty: ['opacity', 'width'], width: 44 },
  // Late: a second tap on it would meet the GIF button in its place.
  hidden: { opacity: 0, transitionDelay: 500, width: 4 },
  send: { alignItems: 'center', width: 44 },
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
