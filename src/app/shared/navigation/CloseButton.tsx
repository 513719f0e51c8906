import { HeaderButton } from './HeaderButton';

/** The cross at the left of a form's header. */
export const CloseButton = ({ onPress }: { onPress: () => void }) => (
  <HeaderButton glyph="remove" size={20} label="Close" onPress={onPress} />
);
