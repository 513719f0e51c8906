/** In browsers `selectTextOnFocus` selects too late, and what was typed by then is replaced. So this file selects. */
export const selectsOnFocus = false;

const selectNumber = (input: EventTarget | null) => {
  if (input instanceof HTMLInputElement && /decimal|numeric/.test(input.inputMode)) input.select();
};

let focused: EventTarget | null = null;
document.addEventListener('focusin', ({ target }) => {
  focused = target;
  selectNumber(target);
});
// The press that focused the input has also placed the cursor, which ends the selection.
document.addEventListener('click', ({ target }) => {
  if (target === focused) selectNumber(target);
  focused = null;
});
