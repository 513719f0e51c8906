import { useTheme } from '@/shared/theme/Theme';
import { Picture } from '@/shared/ui/Picture';

/** The picture on the card of a day without workouts. */
export function WeightRoom() {
  const { colors } = useTheme();
  return (
    <Picture
      contentFit="contain"
      source={require('../../../../../assets/weightroom_white_transparent.png')}
      style={{ alignSelf: 'center', flex: 1, opacity: 0.6, width: '75%' }}
      tintColor={colors.text}
    />
  );
}
