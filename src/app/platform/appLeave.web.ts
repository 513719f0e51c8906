export function onAppLeave(listener: () => void): () => void {
  const handleChange = () => {
    if (document.hidden) listener();
  };
  document.addEventListener('visibilitychange', handleChange);
  // A reload doesn't hide the tab first.
  window.addEventListener('pagehide', listener);
  return () => {
    document.removeEventListener('visibilitychange', handleChange);
    window.removeEventListener('pagehide', listener);
  };
}
