import { useNavigation, useRoute } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useEffect } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useFrameSize } from '@/platform/frame';
import { HeaderRow } from '@/shared/navigation/HeaderRow';
import { openPage } from '@/shared/navigation/openPage';
import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { themed } from '@/shared/theme/Theme';
import { IconButton } from '@/shared/ui/IconButton';
import { ShadedPicture } from '@/shared/ui/ShadedPicture';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { AthleteName } from '../athlete/AthleteName';
import { countText } from './countText';
import { setIsProgramSheetOpen } from './programActions';

/** The header above the weeks of a program, and above the days of a week. */
export function ProgramHeader() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const isInFront = useIsInFront();
  const isOverWeeks = useRoute().name === 'ProgramSessions';
  const { top } = useSafeAreaInsets();
  const { height } = useFrameSize();
  const program = useAppSelector(({ programs }) => programs.data.selectedProgram);
  const isSaving = useAppSelector(({ programs }) => programs.ui.isSaving);
  const weekTitle = useAppSelector(({ programs }) => programs.data.selectedProgramWeek?.weekTitle);

  // The program may be taken from the user while he looks at it.
  const isGone = !program;
  useEffect(() => {
    if (isGone && isInFront) openPage('ProgramLibrary');
  }, [isGone, isInFront]);

  return (
    <View style={[styles.band, { height: Math.min(220, 0.3 * height), paddingTop: top }]}>
      {isInFront ? <StatusBar style="light" /> : null}
      <ShadedPicture source={program?.media?.mediaUrl} />
      <HeaderRow>
        <IconButton
          color="white"
          glyph="left-arrow"
          label="Back"
          onPress={() => (isOverWeeks ? openPage('ProgramLibrary') : navigation.goBack())}
          size={22}
        />
        <IconButton
          color="white"
          glyph="dots"
          label="Program menu"
          onPress={() => dispatch(setIsProgramSheetOpen(true))}
          size={26}
          turnedBy={90}
        />
      </HeaderRow>
      <View style={styles.titles}>
        <AthleteName color="white" />
        <TitleText color="white" size="heading" fontWeight="700" numberOfLines={2}>
          {program?.programName}
        </TitleText>
        <Text color="white" size="title" numberOfLines={1}>
          {isSaving ? 'Saving…' : isOverWeeks ? countText(program?.numberOfWeeks, 'Week') : weekTitle}
        </Text>
      </View>
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  // Without a picture it has the organisation's colour, if white can be read on that.
  band: {
    backgroundColor: colors.onPrimary === 'white' ? colors.primary : colors.darkBlue,
    justifyContent: 'space-between',
  },
  titles: { paddingBottom: 12, paddingHorizontal: 16 },
}));
