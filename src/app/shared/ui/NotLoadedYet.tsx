import { NotLoaded } from './NotLoaded';
import { Spinner } from './Spinner';

type Props = {
  /** From `useLoaded`. */
  loaded: { hasFailed: boolean; isGone: boolean; reload: () => unknown };
  /** Says that they could not be loaded. */
  text: string;
};

/** Stands in for missing data: a spinner while they load, then why they didn't come. */
export function NotLoadedYet({ loaded: { hasFailed, isGone, reload }, text }: Props) {
  if (hasFailed) return <NotLoaded isGone={isGone} onRetry={reload} text={text} />;
  return <Spinner style={{ marginVertical: 120 }} />;
}
