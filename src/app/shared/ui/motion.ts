import { AccessibilityInfo } from 'react-native';

let isReduced = false;
const note = (isOn: boolean) => {
  isReduced = isOn;
};
void AccessibilityInfo.isReduceMotionEnabled().then(note);
AccessibilityInfo.addEventListener('reduceMotionChanged', note);

/** Duration of a movement: 0 for users who have reduced motion on their phone. `Animated` ignores that setting. */
export const moving = (ms: number) => (isReduced ? 0 : ms);
