import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { openHealthAccess } from '@/platform/healthSource';
import { phone } from '@/platform/phone';
import { useClock } from '@/shared/time/useClock';
import type { Unix } from '@/shared/types';
import { Button } from '@/shared/ui/Button';
import { Card } from '@/shared/ui/Card';
import { GlyphIcon } from '@/shared/ui/GlyphIcon';
import { Text } from '@/shared/ui/Text';

import { healthApp } from '../health';

/** How long the service keeps samples. */
const MAX_WEARABLE_RAW_DATA_AGE_DAYS = 40;
const DAY = 24 * 60 * 60;

const oldestKept = () => Math.floor(Date.now() / 1000) - MAX_WEARABLE_RAW_DATA_AGE_DAYS * DAY;

/** Stands in for a list if the phone is connected, but the service has no samples. */
export function NoDataExplanationCard({ text, dataRequestStartTime }: { text: string; dataRequestStartTime?: Unix }) {
  const oldest = useClock(oldestKept);
  if (dataRequestStartTime && dataRequestStartTime < oldest) {
    return (
      <Explanation
        body={`Your device is connected but only ${MAX_WEARABLE_RAW_DATA_AGE_DAYS} days of ${text} are stored. Aggregate values are stored longer and are still available.`}
        title="No Wearable Data!"
      />
    );
  }
  const place = phone === 'ios' ? `the ${healthApp} app on your device's home screen` : 'Health Connect';
  return (
    <Explanation
      body={`You have no ${text}! Your device is connected but you may need to check that you have allowed all permissions in ${place}! If you are not expecting samples for this metric, you can ignore this warning.`}
      title="Whoops! No Wearable Data!"
    >
      {phone === 'android' ? <Button label="Open Health Connect" look="plain" onPress={openHealthAccess} /> : null}
    </Explanation>
  );
}

export const NotConnectedExplanationCard = ({ text }: { text: string }) => (
  <Explanation
    body={` To view ${text} data, connect your device to ${healthApp} through the Pelidor Wearables tab!`}
    title="Not Connected!"
  />
);

const Explanation = ({ title, body, children }: { title: string; body: string; children?: ReactNode }) => (
  <Card style={styles.card}>
    <GlyphIcon name="warning" size={25} />
    <Text fontWeight="700" size="title" textAlign="center">
      {title}
    </Text>
    <Text textAlign="center">{body}</Text>
    {children}
  </Card>
);

const styles = StyleSheet.create({ card: { alignItems: 'center', gap: 12, padding: 24 } });
