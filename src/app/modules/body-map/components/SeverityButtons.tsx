import { View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { Pressable } from '@/shared/ui/Pressable';
import { Text } from '@/shared/ui/Text';

type Props = {
  severity: number | undefined;
  /** Without it the buttons are only a picture. */
  onChange?: (severity: number) => void;
  size?: number;
};

/** Buttons from 1, not painful, to 7. */
export function SeverityButtons({ severity, onChange, size = 40 }: Props) {
  const styles = useStyles();
  const { colors } = useTheme();
  return (
    <View aria-label="Severity" role={onChange ? 'radiogroup' : undefined} style={styles.row}>
      {colors.severity.slice(1).map((colour, index) => {
        const level = index + 1;
        const isChosen = level === severity;
        if (!onChange) return <Circle colour={isChosen ? colour : undefined} key={level} level={level} size={size} />;
        return (
          <Pressable
            aria-checked={isChosen}
            key={level}
            onPress={() => onChange(level)}
            role="radio"
            style={styles.button}
          >
            <Circle colour={isChosen ? colour : undefined} level={level} size={size} />
          </Pressable>
        );
      })}
    </View>
  );
}

function Circle({ level, size, colour }: { level: number; size: number; colour?: string }) {
  const styles = useStyles();
  const { colors } = useTheme();
  const chosen = colour && { backgroundColor: colour, borderColor: colour };
  return (
    <View style={[styles.circle, { borderRadius: size / 2, height: size, width: size }, chosen]}>
      <Text color={colour ? colors.darkBlue : colors.text}>{level}</Text>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  row: { flexDirection: 'row', justifyContent: 'space-between' },
  // Seven have to fit on the smallest phones.
  button: { alignItems: 'center', flexShrink: 1, minWidth: 40, width: 44 },
  circle: {
    alignItems: 'center',
    backgroundColor: colors.page,
    borderColor: colors.hint,
    borderWidth: 1,
    justifyContent: 'center',
  },
}));
