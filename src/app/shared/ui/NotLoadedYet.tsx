import { NotLoaded } from './NotLoaded';
import { Spinner } from './Spinner';

type Props = {
  /** From `useLoaded`. */
  loaded: { hasFailed: boolean; isGone: boolean; reload: () => unknown };
  /** Says that they could not be loaded. */
  text: string;
};

/** In place of data that are not there: a spinner while they are on their way, then why they didn't come. */
export function NotLoadedYet({ loaded: { hasFailed, isGone, reload }, text }: Props) {
  if (hasFailed) return <NotLoaded isGone={isGone} onRetry={reload} text={text} />;
  return <Spinner style={{ marginVertical: 120 }} />;
}
