import { useEffect, useEffectEvent } from 'react';

import { onAppLeave } from '@/platform/appLeave';
import { waitInFront } from '@/platform/wait';
import { useChange } from '@/shared/drafts/useDraft';
import { telling } from '@/shared/feedback/telling';
import type { UserSettings } from '@/shared/types';
import type { Operation } from '@/store/serverOperation';

import { ME, meOf } from '../me';
import { type CommunicationSettings, fetchProfile, updateCommunicationSettings } from '../operations';
import { useMe } from '../useMe';
import { LinkRow } from './LinkRow';
import { PushSwitch } from './PushSwitch';
import { Section } from './Section';
import { SettingSwitch } from './SettingCard';

const switches: [title: string, name: keyof CommunicationSettings][] = [
  ['Daily Workout Emails', 'workoutEmails'],
  ['Coach Emails', 'coachEmails'],
  ['Coach Text Messages', 'textMessages'],
  ['Post PRs to Feed', 'feedPrPosts'],
];

const settingsOf = (held?: Partial<UserSettings>) =>
  Object.fromEntries(switches.map(([, name]) => [name, Boolean(held?.[name])])) as CommunicationSettings;

/** Time (ms) for the newest settings to load. */
const LONGEST = 60_000;

const saveSettings =
  (changed: Partial<CommunicationSettings>): Operation =>
  async (dispatch, getState) => {
    const { id } = meOf(getState());
    // All four are sent, so those that another phone has switched come first. An app that is left may not come back: it
    // does not wait for them.
    await Promise.race([dispatch(fetchProfile(ME)), waitInFront(LONGEST)]);
    // Somebody else may have signed in meanwhile.
    if (meOf(getState()).id !== id) return { status: 'dropped' };
    const update = { ...settingsOf(meOf(getState()).userSettings), ...changed };
    await dispatch(telling(updateCommunicationSettings(update)));
    // The user has been told of a refusal, and the switch turns back.
    return { status: 'dropped' };
  };

/** Changes within this time (ms) are sent as one. */
const PAUSE = 1000;

export function CommunicationSection({ onOpenHub }: { onOpenHub: () => void }) {
  const { admin, userSettings } = useMe();
  const held = settingsOf(userSettings);
  const { values, entered, write, send } = useChange('communication settings', held, {
    name: 'Your choice',
    change: saveSettings,
    isPassing: true,
  });

  const save = useEffectEvent(() => {
    if (entered) void send();
  });
  const waiting = JSON.stringify(entered);
  // biome-ignore lint/correctness/useExhaustiveDependencies: after each change
  useEffect(() => {
    const timer = setTimeout(save, PAUSE);
    return () => clearTimeout(timer);
  }, [waiting]);
  // Sends what is still waiting when the page or the app is left.
  useEffect(() => {
    const stop = onAppLeave(() => save());
    return () => {
      stop();
      save();
    };
  }, []);

  return (
    <Section title="Communication Settings">
      {admin === 0
        ? switches.map(([title, name]) => (
            <SettingSwitch
              key={name}
              onValueChange={(isOn) => write({ [name]: isOn })}
              title={title}
              value={values[name]}
            />
          ))
        : null}
      <PushSwitch />
      <LinkRow onPress={onOpenHub} title="Notification Hub Settings" />
    </Section>
  );
}
