import { HeaderLeftMenu } from '@/shared/navigation/HeaderLeftMenu';
import { themed } from '@/shared/theme/Theme';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { IconButton } from '@/shared/ui/IconButton';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';
import { actingUserId } from '@/store/actingUser';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { BODY_PART_SELECT, INFO, MAIN, setActiveBodyMapBottomSheet } from '../actions';

/** The menu or, from a form, the way back to the list. */
export function HeaderLeft() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const mode = useAppSelector(({ bodyMap }) => bodyMap.data.activeBodyMapModal);
  if (mode !== BODY_PART_SELECT) return <HeaderLeftMenu />;
  return (
    <Pressable onPress={() => dispatch(setActiveBodyMapBottomSheet(MAIN))} style={styles.back}>
      <GlyphIcon name="left-arrow" size={18} />
      <Text>Back</Text>
    </Pressable>
  );
}

export function InfoButton() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector(({ bodyMap }) => bodyMap.data.activeBodyMapModal === INFO);
  const hasUser = useAppSelector((state) => actingUserId(state) !== undefined);
  if (!hasUser) return null;
  return (
    <IconButton
      glyph="info"
      label={isOpen ? 'Close information' : 'Information'}
      onPress={() => dispatch(setActiveBodyMapBottomSheet(isOpen ? MAIN : INFO))}
    />
  );
}

const useStyles = themed(() => ({
  back: { alignItems: 'center', flexDirection: 'row', gap: 4, height: 48, paddingHorizontal: 12 },
}));
