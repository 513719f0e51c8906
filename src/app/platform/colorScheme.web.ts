/** Scroll bars and form fields of the browser take the app's look. */
export function setColorScheme(isDark: boolean) {
  document.documentElement.style.colorScheme = isDark ? 'dark' : 'light';
}
