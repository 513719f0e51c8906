export { HabitTrackingScreens } from './HabitTrackingScreens';
