import { addBreadcrumb, reportError } from '@/platform/crashReporting';
import { wait } from '@/platform/wait';

const ATTEMPTS = 5;

/** Failures of a locked phone, which opens neither its health data nor the app's tokens. */
const isLocked = /Protected data not available yet\. Retry operation|User interaction is not allowed\./;

/** Runs a request in the background, and again while the phone is locked. */
export async function inBackground<Result>(message: string, request: () => Promise<Result>): Promise<Result> {
  for (let attempt = 1; ; attempt += 1) {
    try {
      return await request();
    } catch (error) {
      const text = String(error);
      addBreadcrumb('wearablesBgSync', message);
      // Only the text of the failure: the request holds a token and samples.
      reportError(new Error(text));
      if (attempt === ATTEMPTS || !isLocked.test(text)) throw error;
      await wait(300);
    }
  }
}
