import { AccessibilityInfo } from 'react-native';

let isReduced = false;
const note = (isOn: boolean) => {
  isReduced = isOn;
};
void AccessibilityInfo.isReduceMotionEnabled().then(note);
AccessibilityInfo.addEventListener('reduceMotionChanged', note);

/** How long something moves: not at all for users who have told their phone so. `Animated` does not ask. */
export const moving = (ms: number) => (isReduced ? 0 : ms);
