import type { CSSProperties } from 'react';

import { appleLogo } from './appleLogo';

type Props = { type: 'SIGN_IN' | 'SIGN_UP'; isOnDark?: boolean; onPress: () => void };

/** Looks like Apple's own button. */
export const AppleSignInButton = ({ type, isOnDark, onPress }: Props) => (
  <button
    onClick={onPress}
    style={isOnDark ? { ...style, backgroundColor: 'white', color: 'black' } : style}
    type="button"
  >
    <svg aria-hidden fill="currentColor" height="20" viewBox="0 0 256 256" width="20">
      <path d={appleLogo} />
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
