import { wait } from '@/platform/wait';

/** Whether a browser could not load a file of the app. Other errors are faults in that file. */
const isUnreachable = (error: unknown) => error instanceof Error && error.name === 'AsyncRequireError';

/** `fetchCode(() => import('./Chart'))`. Tries again in a browser that has no network for a moment. */
export async function fetchCode<Code>(importCode: () => Promise<Code>): Promise<Code> {
  for (;;) {
    try {
      return await importCode();
    } catch (error) {
      if (!isUnreachable(error)) throw error;
      await wait(1000);
    }
  }
}
