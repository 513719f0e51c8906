import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

/** A coach's own journal is read by nobody else. */
export const PrivateNotice = () => (
  <>
    <GlyphIcon name="visible" size={20} />
    <Text size="small">This Entry is Private</Text>
  </>
);
