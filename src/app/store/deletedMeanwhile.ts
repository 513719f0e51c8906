import { Refusal } from './serverFailure';
import type { StoreAccess } from './serverOperation';
import { foundGone } from './sharedActions';

/** To throw when the thing to change at this path has been deleted elsewhere. What was written for it no longer counts. */
export function deletedMeanwhile(path: string, { dispatch }: Pick<StoreAccess, 'dispatch'>) {
  dispatch(foundGone({ path, isChange: true }));
  return new Refusal('It has been deleted meanwhile');
}
