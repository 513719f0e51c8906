/*
 * Draws a check mark in a circle and leaves the handling of presses to `Pressable`. While saving,
 * a spinner takes the mark's place and `isBusy` turns presses off, so a second tap doesn't save
 * again. It holds no text, hence the `aria-label`.
 */
import { ActivityIndicator, View } from 'react-native';

import { radius } from '@/shared/theme/scale';
import { themed } from '@/shared/theme/Theme';

import { GlyphIcon } from './GlyphIcon';
import { Pressable } from './Pressable';

/**
 * `isDisabled` also fades the button; `isSaving` blocks it at full strength.
 */
type Props = { onPress: () => void; isDisabled?: boolean; isSaving?: boolean };

/** The round green button at the foot of a page to write on. */
export function SaveButton({ onPress, isDisabled = false, isSaving = false }: Props) {
  const styles = useStyles();
  return (
    <Pressable aria-label="Save" isBusy={isSaving} isDisabled={isDisabled} onPress={onPress}>
      <View style={styles.circle}>
        {isSaving ? <ActivityIndicator color="white" /> : <GlyphIcon color="white" name="checkmark" size={20} />}
      </View>
    </Pressable>
  );
}

const useStyles = themed(({ colors }) => ({
  circle: {
    alignItems: 'center',
    backgroundColor: colors.green,
    borderRadius: radius.round,
    height: 45,
    justifyContent: 'center',
    width: 45,
  },
}));
