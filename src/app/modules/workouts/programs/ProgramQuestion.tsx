import { View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch } from '@/store/hooks';

import { setCurrentlySelectedProgramMenuItem, setIsProgramSheetOpen } from './programActions';

type Props = { title: string; text: string; onContinue: () => void };

/** A question in the program menu before something is done. "Cancel" goes back to the menu. */
export function ProgramQuestion({ title, text, onContinue }: Props) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const handleContinue = () => {
    dispatch(setIsProgramSheetOpen(false));
    onContinue();
  };
  return (
    <View style={styles.page}>
      <TitleText size="heading" fontWeight="700" textAlign="center">
        {title}
      </TitleText>
      <Text size="large" textAlign="center">
        {text}
      </Text>
      <View style={styles.buttons}>
        <Button label="Continue" onPress={handleContinue} />
        <Button label="Cancel" look="outlined" onPress={() => dispatch(setCurrentlySelectedProgramMenuItem(''))} />
      </View>
    </View>
  );
}

const useStyles = themed(() => ({
  page: { gap: 16, paddingTop: 8 },
  buttons: { gap: 12, marginTop: 8 },
}));
