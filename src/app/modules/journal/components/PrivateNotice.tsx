import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

/** Says that nobody else reads a coach's own journal. */
export const PrivateNotice = () => (
  <>
    <GlyphIcon name="visible" size={20} />
    <Text size="small">This Entry is Private</Text>
  </>
);
