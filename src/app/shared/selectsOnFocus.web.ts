/** In a browser `selectTextOnFocus` selects late, and the next key replaces what was typed by then. So this does it. */
export const selectsOnFocus = false;

const selectNumber = (input: EventTarget | null) => {
  if (input instanceof HTMLInputElement && /decimal|numeric/.test(input.inputMode)) input.select();
};

let focused: EventTarget | null = null;
document.addEventListener('focusin', ({ target }) => {
  focused = target;
  selectNumber(target);
});
// The press that gave the focus has also placed the cursor, which ends the selection.
document.addEventListener('click', ({ target }) => {
  if (target === focused) selectNumber(target);
  focused = null;
});
