import { Button } from '@/shared/ui/Button';
import type { GlyphName } from '@/shared/ui/GlyphIcon';

type Props = {
  title: string;
  glyph?: GlyphName;
  onPress?: () => void;
  isCompleted?: boolean;
  isSaving?: boolean;
  isDisabled?: boolean;
};

/** "Confirm" and "Complete" below the forms. Green when done. */
export const EntryButton = ({ title, glyph = 'checkmark', isCompleted, isSaving, ...button }: Props) => (
  <Button
    {...button}
    glyph={glyph}
    isLoading={isSaving}
    isOn={isCompleted}
    label={title}
    look={isCompleted ? 'primary' : 'outlined'}
  />
);
