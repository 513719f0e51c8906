import { ScrollView, StyleSheet, View } from 'react-native';

import {
  inGroups,
  type NotificationType,
  switchNotificationTypeSetting,
  useNotificationTypes,
} from '@/modules/messaging';
import { useSavedSwitch } from '@/shared/drafts/useSavedSwitch';
import { telling } from '@/shared/feedback/telling';
import { GlyphIcon, type GlyphName } from '@/shared/ui/GlyphIcon';
import { NotLoadedYet } from '@/shared/ui/NotLoadedYet';
import { Text } from '@/shared/ui/Text';
import { useAppDispatch } from '@/store/hooks';

import { SettingSwitch } from './SettingCard';

const glyphs: Record<string, GlyphName> = {
  Feed: 'feed',
  Journal: 'journal',
  Workout: 'lift',
  Payments: 'credit-card',
  Wearables: 'watch-sync',
};

/** Chooses of what the user is notified. */
export function NotificationHub() {
  const loaded = useNotificationTypes();
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {loaded.data ? null : <NotLoadedYet loaded={loaded} text="The notifications could not be loaded." />}
      {inGroups(loaded.data).map(([name, types]) => (
        <View key={name} style={styles.group}>
          <View style={styles.head}>
            <GlyphIcon name={glyphs[name] ?? 'sub-arrow'} size={18} />
            <Text fontSize={22} fontWeight="700" role="heading">
              {name}
            </Text>
          </View>
          {types.map((type) => (
            <TypeSwitch key={type.notificationKey} type={type} />
          ))}
        </View>
      ))}
    </ScrollView>
  );
}

function TypeSwitch({ type }: { type: NotificationType }) {
  const dispatch = useAppDispatch();
  const control = useSavedSwitch(`notification ${type.notificationKey}`, type.isEnabled, (isOn) =>
    dispatch(telling(switchNotificationTypeSetting(type, isOn))),
  );
  return <SettingSwitch {...control} title={type.notificationName} />;
}

const styles = StyleSheet.create({
  page: { paddingBottom: 125, paddingHorizontal: 16 },
  group: { gap: 6, paddingTop: 20 },
  head: { alignItems: 'center', flexDirection: 'row', gap: 10 },
});
