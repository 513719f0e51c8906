/** Handlers of all open layers, the lowest first. */
const open: (() => void)[] = [];

// Older browsers don't ask before they go back.
const { navigation } = window as Partial<Window>;
const place = () => navigation?.currentEntry?.index ?? 0;

navigation?.addEventListener('navigate', (event) => {
  const close = open.at(-1);
  if (!close || !event.userInitiated || !event.cancelable || event.destination.index >= place()) return;
  event.preventDefault();
  // Later, as the app may go back itself while it closes: by then the browser has noted that it stays.
  setTimeout(close);
});

function handleKey(event: KeyboardEvent) {
  const close = open.at(-1);
  if (!close || event.key !== 'Escape' || event.isComposing) return;
  event.stopPropagation();
  close();
}
// Heard in the capture phase: text inputs stop keys from bubbling up.
document.addEventListener('keydown', handleKey, true);

/** Takes the browser's back button and the Escape key until the answer is called, or the next one takes them. */
export function onBackPress(handler: () => void) {
  const close = () => handler();
  open.push(close);
  // Browsers don't ask before they leave the app.
  if (navigation && !navigation.entries()[place() - 1]?.sameDocument) history.pushState(history.state, '');
  return () => void open.splice(open.indexOf(close), 1);
}
