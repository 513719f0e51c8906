import { useEffect } from 'react';

import { useAppDispatch } from '@/store/hooks';
import type { OperationActions } from '@/store/operationActions';
import type { AppThunk } from '@/store/serverOperation';

// biome-ignore lint/suspicious/noExplicitAny: whatever it carries
type AnyOperation = OperationActions<any, any>;

/** Ignores the answer of a running operation. */
export const dropOperation =
  ({ start }: AnyOperation): AppThunk =>
  (dispatch, _getState, { operations }) =>
    operations.leavePlace(start.type, dispatch);

/** Ignores the answer once the form has closed: it must not open or close what shows by then. */
export function useDropOnLeave(operation: AnyOperation) {
  const dispatch = useAppDispatch();
  useEffect(() => () => void dispatch(dropOperation(operation)), [dispatch, operation]);
}
