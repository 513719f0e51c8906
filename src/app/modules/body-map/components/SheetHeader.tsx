import { View } from 'react-native';

import { setAthletePickerVisibility } from '@/shared/state/actions';
import { themed } from '@/shared/theme/Theme';
import { Avatar } from '@/shared/ui/Avatar';
import { Button } from '@/shared/ui/Button';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Pressable } from '@/shared/ui/Pressable';
import { LiveText } from '@/shared/ui/reader/LiveText';
import { Text } from '@/shared/ui/Text';
import { useCustomNetworkStatus } from '@/shared/useCustomNetworkStatus';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { useActiveDate, useReports } from '../useReports';

type Props = { hasFailed: boolean; onRetry: () => void };

/** Whose reports these are. Coaches can choose another athlete here. */
export function SheetHeader({ hasFailed, onRetry }: Props) {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const { offlineOrOfflineModeOn } = useCustomNetworkStatus();
  const user = useCurrentUser();
  const sharedAthlete = useAppSelector(({ shared }) => shared.data.sharedAthlete);
  const person = user.admin ? sharedAthlete : user;
  const { answer, issues } = useReports(useActiveDate());
  const notLoaded = offlineOrOfflineModeOn ? 'Unavailable while offline' : 'Not loaded';
  const count = answer ? `Areas Selected (${issues.length})` : hasFailed ? notLoaded : 'Loading…';
  const gradientColors = user.userSkin?.gradientColors;
  const picture = person ? (
    <Avatar border borderSize={2} data={{ ...person, gradientColors }} size={45} source={{ uri: person.pic }} />
  ) : null;
  return (
    <View style={styles.header}>
      <View style={styles.texts}>
        <Text fontWeight="700" numberOfLines={1} role="heading" size="heading">
          {person ? `${person.first} ${person.last}` : ''}
        </Text>
        <LiveText size="small">{count}</LiveText>
      </View>
      {hasFailed && !offlineOrOfflineModeOn ? (
        <Button label="Try Again" look="outlined" onPress={onRetry} style={styles.again} />
      ) : null}
      {user.admin ? (
        <Pressable aria-label="Select another athlete" onPress={() => dispatch(setAthletePickerVisibility(true))}>
          {picture}
          <View style={styles.swap}>
            <GlyphIcon name="swap" size={12} />
          </View>
        </Pressable>
      ) : (
        picture
      )}
    </View>
  );
}

const useStyles = themed(({ colors }) => ({
  header: {
    alignItems: 'center',
    borderBottomWidth: 1,
    borderColor: colors.border,
    flexDirection: 'row',
    gap: 16,
    paddingBottom: 12,
    paddingHorizontal: 16,
  },
  texts: { flex: 1 },
  again: { width: 'auto' },
  swap: {
    alignItems: 'center',
    backgroundColor: colors.card,
    borderRadius: 10,
    height: 20,
    justifyContent: 'center',
    position: 'absolute',
    right: -4,
    top: -4,
    width: 20,
  },
}));
