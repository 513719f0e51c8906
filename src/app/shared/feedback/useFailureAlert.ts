import { useEffect, useEffectEvent } from 'react';

import { showAlert } from './alerts';

/** Shows a failure that the store holds; "OK" clears it there, unless another has taken its place. */
export function useFailureAlert(message: string | null | undefined, onOk: () => void, title = 'Error') {
  const handleOk = useEffectEvent((shown: string) => {
    if (shown === message) onOk();
  });
  useEffect(() => {
    if (message) showAlert(title, message).then(() => handleOk(message));
  }, [message, title]);
}
