import { useEffect, useState } from 'react';

import { findIcon, getIconName, setAppIcon } from '@/platform/appIcon';
import { phone } from '@/platform/phone';
import { useSavedSwitch } from '@/shared/drafts/useSavedSwitch';
import { telling } from '@/shared/feedback/telling';
import { setOfflineMode } from '@/shared/state/actions';
import { useAppDispatch, useAppSelector, useCurrentUser } from '@/store/hooks';

import { NOT_SAVED, updateProfile } from '../operations';
import { Section } from './Section';
import { SettingCard, SettingSwitch } from './SettingCard';

export function DarkModeSwitch() {
  const dispatch = useAppDispatch();
  const stored = Boolean(useCurrentUser().userSkin?.darknessMode);
  const control = useSavedSwitch('dark mode', stored, (darknessMode) =>
    dispatch(telling(updateProfile({ userSkin: { darknessMode } }), NOT_SAVED)),
  );
  return <SettingCard {...control} glyph={control.value ? 'moon' : 'sun'} title="Dark Mode" />;
}

export function ScreenOnSwitch() {
  const dispatch = useAppDispatch();
  const stored = Boolean(useCurrentUser().userSettings?.workoutScreenAlwaysOn);
  const control = useSavedSwitch('screen', stored, (workoutScreenAlwaysOn) =>
    dispatch(telling(updateProfile({ userSettings: { workoutScreenAlwaysOn } }), NOT_SAVED)),
  );
  return (
    <SettingCard
      {...control}
      description="Prevent your screen from dimming or turning off during workouts"
      glyph="phone"
      title="Keep Screen On"
    />
  );
}

export function OfflineModeSwitch() {
  const dispatch = useAppDispatch();
  const isOn = useAppSelector(({ shared }) => shared.ui.isOfflineModeActive);
  return (
    <SettingCard
      description="Workout data you enter will be stored on your device and saved once online"
      glyph={isOn ? 'offline' : 'globe'}
      onValueChange={(isNowOn) => dispatch(setOfflineMode(isNowOn))}
      title="Offline Mode"
      value={isOn}
    />
  );
}

/** Only iOS lets an app change its icon, and only to one of the icons that are built in. */
export function IconSettings({ organisation }: { organisation: string }) {
  const icon = findIcon(organisation);
  const [name, setName] = useState('default');
  useEffect(() => void getIconName().then(setName), []);
  const change = async (isOn: boolean) => {
    await setAppIcon(isOn ? icon : undefined);
    setName(await getIconName());
  };
  if (phone === 'ios' && !icon) return null;
  return (
    <Section title="App Icon">
      {icon ? (
        <SettingSwitch
          onValueChange={(isOn) => void change(isOn)}
          title="Use Custom App Icon"
          value={name !== 'default'}
        />
      ) : null}
    </Section>
  );
}
