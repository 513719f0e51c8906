import type { CSSProperties } from 'react';

type Props = { type: 'SIGN_IN' | 'SIGN_UP'; onPress: () => void };

/** Drawn after Apple's own. */
export const AppleSignInButton = ({ type, onPress }: Props) => (
  <button onClick={onPress} style={style} type="button">
    <svg aria-hidden fill="currentColor" height="20" viewBox="0 0 256 256" width="20">
      <path d="M128 30A40 40 0 0 1 167 0h1a8 8 0 0 1 0 16h-1a24 24 0 0 0-23 18a8 8 0 1 1-16-4Zm95 140a8 8 0 0 0-3-4C204 155 200 135 200 120c0-18 13-33 22-41a8 8 0 0 0 0-12C209 56 188 48 168 48a72 72 0 0 0-40 12a72 72 0 0 0-91 9A75 75 0 0 0 16 123a127 127 0 0 0 40 90A40 40 0 0 0 84 224h87a40 40 0 0 0 29-13a125 125 0 0 0 18-24c7-13 6-15 5-17" />
    </svg>
    {type === 'SIGN_IN' ? 'Sign in with Apple' : 'Sign up with Apple'}
  </button>
);

const style: CSSProperties = {
  alignItems: 'center',
  backgroundColor: 'black',
  border: 0,
  borderRadius: 12,
  color: 'white',
  cursor: 'pointer',
  display: 'flex',
  font: '600 17px system-ui, sans-serif',
  gap: 8,
  height: 45,
  justifyContent: 'center',
  width: '100%',
};
