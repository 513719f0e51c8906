import { wait } from '@/platform/wait';

/** A browser could not fetch the file; anything else is a fault in the code. */
const isUnreachable = (error: unknown) => error instanceof Error && error.name === 'AsyncRequireError';

/** `fetchCode(() => import('./Chart'))`. A browser that has no network at the moment tries again. */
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
