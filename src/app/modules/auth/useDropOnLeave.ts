import { useEffect } from 'react';

import { useAppDispatch } from '@/store/hooks';
import type { OperationActions } from '@/store/operationActions';
import type { AppThunk } from '@/store/serverOperation';

// biome-ignore lint/suspicious/noExplicitAny: whatever it carries
type AnyOperation = OperationActions<any, any>;

/** Nobody waits for its answer any more. */
export const dropOperation =
  ({ start }: AnyOperation): AppThunk =>
  (dispatch, _getState, { operations }) =>
    operations.leavePlace(start.type, dispatch);

/** Once its form is gone: a late answer must not open or close what shows then. */
export function useDropOnLeave(operation: AnyOperation) {
  const dispatch = useAppDispatch();
  useEffect(() => () => void dispatch(dropOperation(operation)), [dispatch, operation]);
}
