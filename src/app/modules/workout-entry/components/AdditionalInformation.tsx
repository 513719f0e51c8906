import { useState } from 'react';
import { View } from 'react-native';

import { RichText } from '@/shared/text/RichText';
import { themed, useTheme } from '@/shared/theme/Theme';
import { Card } from '@/shared/ui/Card';
import { IconButton } from '@/shared/ui/IconButton';
import { Text } from '@/shared/ui/Text';

import { useOpenItem } from '../useOpenItem';

const MOST = 75;

/** The length of the preview, if the text is long or has several lines. */
function previewLength(text: string): number | undefined {
  if (text.length > MOST) return MOST;
  return text.split('\n').length > 2 ? text.search(/[\r\n]/) : undefined;
}

/** The coach's note, and why the item was left out. */
export function AdditionalInformation() {
  const styles = useStyles();
  const { item } = useOpenItem();
  const [isCollapsed, setIsCollapsed] = useState(true);
  const { additionalInformation: text = '', optedOut, optedOutReason, substitutedExercise } = item;
  if (!text && !optedOut) return null;
  const short = previewLength(text);
  return (
    <Card style={styles.card}>
      <View style={styles.texts}>
        {optedOut ? <RedLine name="Opted out: " text={optedOutReason} /> : null}
        {optedOut && substitutedExercise ? <RedLine name="Substituted From: " text={substitutedExercise.name} /> : null}
        {text ? <RichText textAlign="center" endsAt={isCollapsed ? short : undefined} text={text} /> : null}
      </View>
      {short !== undefined ? (
        <IconButton
          glyph={isCollapsed ? 'down-arrow' : 'up-arrow'}
          label={isCollapsed ? 'Show all' : 'Show less'}
          onPress={() => setIsCollapsed(!isCollapsed)}
          style={styles.arrow}
        />
      ) : null}
    </Card>
  );
}

const RedLine = ({ name, text = '' }: { name: string; text?: string }) => {
  const { colors } = useTheme();
  return (
    <Text color={colors.red} size="small" textAlign="center">
      <Text color={colors.red} size="small" fontWeight="700">
        {name}
      </Text>
      <RichText textAlign="center" color={colors.red} size="small" text={text} />
    </Text>
  );
};

const useStyles = themed(() => ({
  card: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    marginHorizontal: 16,
    paddingHorizontal: 16,
    paddingVertical: 12,
  },
  texts: { flex: 1, gap: 4 },
  arrow: { margin: -12 },
}));
