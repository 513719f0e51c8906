import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';

import { radius, raised } from '@/shared/theme/scale';
import { themed, useTheme } from '@/shared/theme/Theme';
import type { Colour } from '@/shared/types';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { ShadedPicture } from '@/shared/ui/ShadedPicture';
import { Shimmer } from '@/shared/ui/Shimmer';
import { Text } from '@/shared/ui/Text';

import { ProgressStatus } from '../components/ProgressStatus';

type ProgramCardProps = {
  title: string;
  /** The most lines of the title. */
  numberOfLines?: number;
  subtitle?: string;
  /** How many weeks, days or items it has. */
  secondaryHeader: string;
  statusText?: string;
  statusColor?: Colour | null;
  imageSource?: string;
  /** Background of a card without a picture, in the light theme. */
  chosenBackGroundColor?: Colour;
  /** Draws the next session in green. */
  isNextSession?: boolean;
  height?: number;
  handlePress: () => void;
};

/** A card for a program, a week or a day. */
export function ProgramCard({
  imageSource,
  chosenBackGroundColor,
  isNextSession = false,
  height = 180,
  ...content
}: ProgramCardProps) {
  const styles = useStyles();
  const { colors, isDarkMode } = useTheme();
  const isOnColour = isNextSession || Boolean(imageSource);
  const plain = [
    styles.plain,
    !isDarkMode && chosenBackGroundColor ? { backgroundColor: chosenBackGroundColor } : null,
  ];
  return (
    <Pressable onPress={content.handlePress} style={[styles.card, isOnColour ? styles.filled : plain, { height }]}>
      {isNextSession ? <NextSessionGround /> : null}
      {/* Pictures are calmest at the top, where the text stands. */}
      {imageSource && !isNextSession ? <ShadedPicture contentPosition="top" source={imageSource} /> : null}
      <Content {...content} isActiveProgramCardContent={isNextSession} textColor={isOnColour ? 'white' : colors.text} />
    </Pressable>
  );
}

/** Placeholders while cards load. */
export function ProgramCardPlaceholders({ count = 3, height = 180 }: { count?: number; height?: number }) {
  const styles = useStyles();
  return (
    <Shimmer>
      {[1, 2, 3].slice(0, count).map((place) => (
        <View key={place} style={[styles.placeholder, { height }]} />
      ))}
    </Shimmer>
  );
}

const NextSessionGround = () => (
  <LinearGradient
    colors={['#11998E', '#38EF7D']}
    end={{ x: 1, y: 1 }}
    start={{ x: 0, y: 0 }}
    style={StyleSheet.absoluteFill}
  />
);

type ContentProps = Omit<
  ProgramCardProps,
  'imageSource' | 'chosenBackGroundColor' | 'isNextSession' | 'height' | 'handlePress'
> & {
  isActiveProgramCardContent: boolean;
  textColor: string;
};

function Content({
  title,
  numberOfLines = 2,
  subtitle,
  secondaryHeader,
  statusText,
  statusColor,
  isActiveProgramCardContent,
  textColor,
}: ContentProps) {
  const styles = useStyles();
  return (
    <>
      <View style={styles.texts}>
        {isActiveProgramCardContent ? (
          <Text color="white" size="large">
            Next Session
          </Text>
        ) : null}
        <Text color={textColor} size="title" fontWeight="700" numberOfLines={numberOfLines}>
          {title}
        </Text>
        {subtitle ? (
          <Text color={textColor} size="large" numberOfLines={1}>
            {subtitle}
          </Text>
        ) : null}
        <Text color={textColor} size="large" fontWeight="700" marginTop={8} numberOfLines={1}>
          {secondaryHeader}
        </Text>
        {statusText ? (
          <View style={styles.status}>
            <ProgressStatus color={textColor} status={statusText} statusColor={statusColor} />
          </View>
        ) : null}
      </View>
      <GlyphIcon color={textColor} name="right-arrow" size={30} />
    </>
  );
}

const useStyles = themed(({ colors }) => ({
  card: {
    alignItems: 'center',
    borderRadius: radius.field,
    flexDirection: 'row',
    gap: 8,
    marginBottom: 16,
    paddingLeft: 20,
    paddingRight: 12,
  },
  // Shows until the picture has loaded.
  filled: { backgroundColor: '#636161', overflow: 'hidden' },
  plain: {
    ...raised,
    backgroundColor: colors.card,
    borderColor: colors.border,
    borderWidth: 1,
  },
  placeholder: {
    backgroundColor: colors.panel,
    borderRadius: radius.field,
    marginBottom: 16,
  },
  texts: { flex: 1 },
  status: { marginTop: 8 },
}));
