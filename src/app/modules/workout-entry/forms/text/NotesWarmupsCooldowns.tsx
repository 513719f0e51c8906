import { RichText } from '@/shared/text/RichText';
import { themed } from '@/shared/theme/Theme';
import { Card } from '@/shared/ui/Card';

import { useOpenItem } from '../../useOpenItem';

/** A note, a warm-up or a cool-down. */
export function NotesWarmupsCooldowns() {
  const styles = useStyles();
  return (
    <Card style={styles.card}>
      <RichText textAlign="center" text={useOpenItem().item.text ?? ''} />
    </Card>
  );
}

const useStyles = themed(() => ({ card: { marginHorizontal: 16, padding: 20 } }));
