import { useEffect, useRef } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { allowTurning, lockPortrait } from '@/platform/orientation';
import { sharePicture } from '@/platform/sharePicture';
import { showAlert } from '@/shared/feedback/alerts';
import { openPage } from '@/shared/navigation/openPage';
import { useIsInFront } from '@/shared/navigation/useIsInFront';
import { themed } from '@/shared/theme/Theme';
import { FloatingButton } from '@/shared/ui/FloatingButton';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { NoExercise } from '../components/NoExercise';
import { Ranking } from '../components/Ranking';
import { setIsShareButtonClicked } from '../leaderboardActions';

/** The organisation's ranking for the chosen exercise. */
export function Leaderboard() {
  const styles = useStyles();
  const { left, right } = useSafeAreaInsets();
  const { selectedExercise, isReanimatedBottomSheetOpen, isShareButtonClicked } = useAppSelector(
    ({ leaderboard }) => leaderboard.data,
  );
  const isInFront = useIsInFront();
  useTurning(isInFront && selectedExercise !== undefined && !isReanimatedBottomSheetOpen && !isShareButtonClicked);

  const dispatch = useAppDispatch();
  const page = useRef<View>(null);
  const name = selectedExercise?.name || 'Leaderboard Results';
  useEffect(() => {
    if (!isShareButtonClicked) return;
    const end = () => dispatch(setIsShareButtonClicked(false));
    sharePicture(page, { message: name, title: 'Share Leaderboard Results' })
      .catch(() => void showAlert('Error', 'The leaderboard could not be shared. Please try again.'))
      .then(end);
  }, [dispatch, isShareButtonClicked, name]);

  return (
    // A turned phone has its camera at one side.
    <View style={[styles.page, { paddingLeft: left, paddingRight: right }]}>
      {selectedExercise ? (
        <FloatingButton glyph="pencil" label="Change exercise" onPress={() => openPage('Exercises')} />
      ) : null}
      <View collapsable={false} ref={page} style={styles.page}>
        {selectedExercise ? <Ranking exercise={selectedExercise} /> : <NoExercise />}
      </View>
    </View>
  );
}

/** Lets the phone turn this page. The others stay upright. */
function useTurning(mayTurn: boolean) {
  useEffect(() => {
    if (!mayTurn) return;
    void allowTurning();
    return () => void lockPortrait();
  }, [mayTurn]);
}

const useStyles = themed(({ colors }) => ({ page: { backgroundColor: colors.page, flex: 1 } }));
