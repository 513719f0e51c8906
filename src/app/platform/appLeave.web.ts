export function onAppLeave(listener: () => void): () => void {
  const handleChange = () => {
    if (document.hidden) listener();
  };
  document.addEventListener('visibilitychange', handleChange);
  // A tab that is loaded anew was not hidden before.
  window.addEventListener('pagehide', listener);
  return () => {
    document.removeEventListener('visibilitychange', handleChange);
    window.removeEventListener('pagehide', listener);
  };
}
