import type { ComponentType } from 'react';

import { type Form, formOf } from './formOf';
import { SessionBreak } from './forms/break/SessionBreak';
import { HealthItems } from './forms/health/HealthItems';
import { Progressions } from './forms/progression/Progressions';
import { Questionnaire } from './forms/questions/Questionnaire';
import { TagSelect } from './forms/tag/TagSelect';
import { NotesWarmupsCooldowns } from './forms/text/NotesWarmupsCooldowns';
import { WorkoutItemTimer } from './forms/timer/WorkoutItemTimer';
import { WorkoutItemVideo } from './forms/video/WorkoutItemVideo';
import { Grid } from './grid/Grid';
import { useOpenItem } from './useOpenItem';

const bodies: Record<Form, ComponentType> = {
  break: SessionBreak,
  grid: Grid,
  health: HealthItems,
  progression: Progressions,
  questions: Questionnaire,
  tag: TagSelect,
  text: NotesWarmupsCooldowns,
  timer: WorkoutItemTimer,
  video: WorkoutItemVideo,
};

/** The entry form of the item. */
export function ItemBody() {
  const { item } = useOpenItem();
  const Body = bodies[formOf(item)];
  return <Body />;
}
