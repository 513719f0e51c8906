import { sharedList } from '@/shared/sharedList';

export type Notice = {
  text: string;
  detail?: string;
  /** A glyph's name. */
  icon?: string;
  look: 'warning' | 'plain' | 'pill';
  /** Its distance from the bottom of the screen; without it the notice comes from the top. */
  fromBottom?: number;
  /** How long it stays. */
  ms: number;
  /** Called when the notice has stayed its time, but not when it was taken back. */
  onHidden?: () => void;
};

export const notices = sharedList<Notice & { id: number; isTakenBack?: boolean }>();

let count = 0;

/** Shows a passing notice over the app. Returns what takes it back. */
export function showNotice(notice: Notice): () => void {
  count += 1;
  const id = count;
  notices.change((shown) => [...shown, { ...notice, id }]);
  return () =>
    notices.change((shown) => shown.map((other) => (other.id === id ? { ...other, isTakenBack: true } : other)));
}

/** Says in passing what has been done, above the tabs. */
export const showDone = (text: string) => void showNotice({ text, look: 'plain', fromBottom: 80, ms: 3500 });
