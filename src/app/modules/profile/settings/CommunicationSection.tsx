import { useEffect, useEffectEvent } from 'react';

import { onAppLeave } from '@/platform/appLeave';
import { useChange } from '@/shared/drafts/useDraft';
import { telling } from '@/shared/feedback/telling';
import type { Operation } from '@/store/serverOperation';

import { type CommunicationSettings, communicationSettings, updateCommunicationSettings } from '../operations';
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

const saveSettings =
  (changed: Partial<CommunicationSettings>): Operation =>
  async (dispatch) => {
    await dispatch(telling(updateCommunicationSettings(changed)));
    // The user has been told of a refusal, and the switch turns back.
    return { status: 'dropped' };
  };

/** Changes within this time (ms) are sent as one. */
const PAUSE = 1000;

export function CommunicationSection({ onOpenHub }: { onOpenHub: () => void }) {
  const me = useMe();
  const { values, entered, write, send } = useChange('communication settings', communicationSettings(me), {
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
      {me.admin === 0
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
