import { formatTime, readGmt } from './dates';
import { useUserZone } from './useUserZone';

/** Formats the service's times for the signed-in user's time zone. */
export function useTimezoneDate() {
  const zone = useUserZone();
  /** A text that can't be read is shown as it came. */
  const convert = (text: string, pattern: string) => {
    const at = readGmt(text);
    return at ? formatTime(at, pattern, zone) : text;
  };
  return {
    dateCreator: (text: string) => convert(text, 'MMMM Do, YYYY, h:mm a'),
    dateCreatorMDY: (at?: Date) => formatTime(at ?? new Date(), 'MMMM Do, YYYY', zone),
    dateCreatorHM: (text: string) => convert(text, 'h:mm a'),
  };
}
