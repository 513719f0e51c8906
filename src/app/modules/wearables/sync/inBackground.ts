import { addBreadcrumb, reportError } from '@/platform/crashReporting';
import { wait } from '@/platform/wait';

const ATTEMPTS = 5;

/** A locked phone opens neither its health data nor our tokens yet. */
const isLocked = /Protected data not available yet\. Retry operation|User interaction is not allowed\./;

/** For requests of an app that nobody has before him: tried again while the phone is locked. */
export async function inBackground<Result>(message: string, request: () => Promise<Result>): Promise<Result> {
  for (let attempt = 1; ; attempt += 1) {
    try {
      return await request();
    } catch (error) {
      const text = String(error);
      addBreadcrumb('wearablesBgSync', message);
      // Of the failure only its text: the request holds a token and samples.
      reportError(new Error(text));
      if (attempt === ATTEMPTS || !isLocked.test(text)) throw error;
      await wait(300);
    }
  }
}
