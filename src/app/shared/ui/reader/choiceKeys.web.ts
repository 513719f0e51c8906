/**
 * For a Pressable that is a tick or one of several choices: react-native-web takes the space bar from buttons only.
 * Arrows move within a group, and Tab enters it at the choice that `isEntry`.
 */
export const choiceKeys = (choose: () => void, isEntry = true) => ({
  tabIndex: isEntry ? (0 as const) : (-1 as const),
  onKeyDown(event: KeyboardEvent) {
    const choice = event.currentTarget as HTMLElement;
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (event.key === ' ') choose();
    else if (step) {
      const choices = [...(choice.closest('[role=radiogroup]')?.querySelectorAll<HTMLElement>('[role=radio]') ?? [])];
      choices[choices.indexOf(choice) + step]?.focus();
    } else return;
    event.preventDefault();
  },
});
