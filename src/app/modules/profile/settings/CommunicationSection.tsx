import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useAppDispatch } from '@/store/hooks';

import { type CommunicationSettings, updateCommunicationSettings } from '../operations';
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

/** Changes that follow one another go out as one. */
const PAUSE = 1000;

export function CommunicationSection({ onOpenHub }: { onOpenHub: () => void }) {
  const { admin, userSettings } = useMe();
  const dispatch = useAppDispatch();
  const [changed, setChanged] = useState<Partial<CommunicationSettings>>({});
  const waiting = useRef<Partial<CommunicationSettings>>({});
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const save = useEffectEvent(async () => {
    const sent = waiting.current;
    if (!Object.keys(sent).length) return;
    waiting.current = {};
    const all = Object.fromEntries(switches.map(([, name]) => [name, Boolean(userSettings?.[name])]));
    await dispatch(updateCommunicationSettings({ ...(all as CommunicationSettings), ...changed, ...sent }));
    // The service's word counts, but for what has been pressed since.
    setChanged(waiting.current);
  });
  // What still waits is sent when the page is left.
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      void save();
    },
    [],
  );
  const [pressed, setPressed] = useState(0);
  useEffect(() => {
    if (!pressed) return;
    timer.current = setTimeout(() => void save(), PAUSE);
    return () => clearTimeout(timer.current);
  }, [pressed]);

  const change = (name: keyof CommunicationSettings, isOn: boolean) => {
    waiting.current = { ...waiting.current, [name]: isOn };
    setChanged({ ...changed, [name]: isOn });
    setPressed(pressed + 1);
  };
  return (
    <Section title="Communication Settings">
      {admin === 0
        ? switches.map(([title, name]) => (
            <SettingSwitch
              key={name}
              onValueChange={(isOn) => change(name, isOn)}
              title={title}
              value={changed[name] ?? Boolean(userSettings?.[name])}
            />
          ))
        : null}
      <PushSwitch />
      <LinkRow onPress={onOpenHub} title="Notification Hub Settings" />
    </Section>
  );
}
