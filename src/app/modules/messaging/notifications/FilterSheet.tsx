import { useState } from 'react';
import { ScrollView, View } from 'react-native';

import { themed } from '@/shared/theme/Theme';
import { Button } from '@/shared/ui/Button';
import { CheckBox } from '@/shared/ui/fields/CheckBox';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { NotLoaded } from '@/shared/ui/NotLoaded';
import { Pressable } from '@/shared/ui/Pressable';
import { AppBottomSheet } from '@/shared/ui/sheets/AppBottomSheet';
import { Text } from '@/shared/ui/Text';
import { TitleText } from '@/shared/ui/TitleText';
import { useAppDispatch, useAppSelector } from '@/store/hooks';

import { Mark } from '../components/Mark';
import type { NotificationType } from '../types';
import {
  type NotificationFilters,
  setActiveNotificationFilters,
  setNotificationFilterModalOpen,
} from './notificationsActions';
import { inGroups, useNotificationTypes } from './useNotificationTypes';

/** The filters of the notifications. */
export function FilterSheet() {
  const dispatch = useAppDispatch();
  const isOpen = useAppSelector(({ notifications }) => notifications.data.isFilterModalOpen);
  return (
    <AppBottomSheet
      isOpen={isOpen}
      label="Notification Filters"
      onDismiss={() => dispatch(setNotificationFilterModalOpen(false))}
      renderContent={() => <Filters />}
      snapPoints={[500]}
    />
  );
}

const none: NotificationFilters = { types: [], groups: [] };

const without = <Value,>(values: readonly Value[], gone: readonly Value[]) =>
  values.filter((value) => !gone.includes(value));

function Filters() {
  const styles = useStyles();
  const dispatch = useAppDispatch();
  const applied = useAppSelector(({ notifications }) => notifications.data.activeNotificationFilters);
  const [filters, setFilters] = useState(applied);
  const { data, hasFailed, reload } = useNotificationTypes();
  const apply = (chosen: NotificationFilters) => {
    dispatch(setActiveNotificationFilters(chosen));
    dispatch(setNotificationFilterModalOpen(false));
  };
  return (
    <View style={styles.page}>
      <TitleText fontWeight="700" style={styles.title}>
        Notification Filters
      </TitleText>
      <ScrollView style={styles.groups}>
        {hasFailed ? <NotLoaded onRetry={reload} text="The filters could not be loaded." /> : null}
        {inGroups(data?.filter(({ isFilterable }) => isFilterable)).map(([name, types]) => (
          <Group filters={filters} key={name} name={name} onChange={setFilters} types={types} />
        ))}
      </ScrollView>
      <View style={styles.buttons}>
        <Button label="X Clear All" look="plain" onPress={() => apply(none)} style={styles.clear} />
        <Button label="UPDATE FILTERS" onPress={() => apply(filters)} style={styles.apply} />
      </View>
    </View>
  );
}

type GroupProps = {
  name: string;
  types: NotificationType[];
  filters: NotificationFilters;
  onChange: (filters: NotificationFilters) => void;
};

function Group({ name, types, filters, onChange }: GroupProps) {
  const styles = useStyles();
  const isChosen = filters.groups.includes(name);
  const [isExpanded, setExpanded] = useState(false);
  const isOpen = isExpanded || isChosen;
  const keys = types.map(({ notificationKey }) => notificationKey);

  const toggleGroup = () => {
    setExpanded(!isChosen);
    const others = { types: without(filters.types, keys), groups: without(filters.groups, [name]) };
    onChange(isChosen ? others : { types: [...others.types, ...keys], groups: [...others.groups, name] });
  };
  const toggle = (key: number) =>
    onChange({
      ...filters,
      types: filters.types.includes(key) ? without(filters.types, [key]) : [...filters.types, key],
    });
  return (
    <>
      <View style={styles.group}>
        <Mark isOn={isChosen} label={`All of ${name}`} onPress={toggleGroup} />
        <Pressable aria-expanded={isOpen} isRow onPress={() => setExpanded(!isOpen)} style={styles.name}>
          <Text size="small" style={styles.text}>
            {name}
          </Text>
          <GlyphIcon name={isOpen ? 'up-arrow' : 'down-arrow'} size={14} />
        </Pressable>
      </View>
      {isOpen ? (
        <View style={styles.types}>
          {types.map(({ notificationKey: key, notificationName }) => (
            <CheckBox
              isChecked={filters.types.includes(key)}
              key={key}
              label={notificationName}
              onChange={() => toggle(key)}
            />
          ))}
        </View>
      ) : null}
    </>
  );
}

const useStyles = themed(({ colors }) => ({
  page: { flex: 1, gap: 12, paddingBottom: 16, paddingHorizontal: 16 },
  title: { textAlign: 'center' },
  groups: { flex: 1 },
  group: { alignItems: 'center', flexDirection: 'row' },
  name: { flex: 1, minHeight: 50, paddingHorizontal: 8 },
  text: { flex: 1 },
  types: { paddingLeft: 58 },
  buttons: { borderColor: colors.border, borderTopWidth: 1, flexDirection: 'row', gap: 12, paddingTop: 12 },
  clear: { flex: 2 },
  apply: { flex: 3, paddingHorizontal: 8 },
}));
