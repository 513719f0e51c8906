import { IconButton } from '@/shared/ui/IconButton';

/** The cross at the left of a form's header. */
export const CloseButton = ({ onPress }: { onPress: () => void }) => (
  <IconButton glyph="remove" size={20} label="Close" onPress={onPress} />
);
