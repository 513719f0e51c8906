import { useNavigation } from '@react-navigation/native';

import { IconButton } from '@/shared/ui/IconButton';

/** The arrow at the left of a header. Goes back, unless it is told where to go. */
export function BackButton({ onPress }: { onPress?: () => void }) {
  const navigation = useNavigation();
  return <IconButton glyph="left-arrow" size={18} label="Back" onPress={onPress ?? (() => navigation.goBack())} />;
}
