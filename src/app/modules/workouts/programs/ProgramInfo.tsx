import { View } from 'react-native';

import { themed, useTheme } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Picture } from '@/shared/ui/Picture';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { setCurrentlySelectedProgramMenuItem } from './programActions';

const weightRoom = require('../../../../../assets/weightroom_white_transparent.png');

/** The description of a program. */
export function ProgramInfo() {
  const styles = useStyles();
  const { colors } = useTheme();
  const dispatch = useAppDispatch();
  const program = useAppSelector(({ programs }) => programs.data.selectedProgram);
  if (!program) return null;
  const { description, media, numberOfWeeks, programName } = program;
  return (
    <View style={styles.page}>
      {media?.mediaUrl ? (
        <Picture source={media.mediaUrl} style={styles.picture} transition={200} />
      ) : (
        <Picture contentFit="contain" source={weightRoom} style={[styles.picture, styles.weightRoom]} />
      )}
      <Text color={colors.quiet}>{`${numberOfWeeks} ${numberOfWeeks === 1 ? 'Week' : 'weeks'}`}</Text>
      <TitleText size="page" fontWeight="600">
        {programName}
      </TitleText>
      <Text size="large">{description}</Text>
      <Button
        label="Back to Menu"
        look="outlined"
        onPress={() => dispatch(setCurrentlySelectedProgramMenuItem(''))}
        style={styles.back}
      />
    </View>
  );
}

const useStyles = themed(() => ({
  page: { gap: 8 },
  picture: { borderRadius: 20, height: 400, marginBottom: 8 },
  weightRoom: { backgroundColor: 'white', height: 200 },
  back: { marginTop: 16 },
}));
