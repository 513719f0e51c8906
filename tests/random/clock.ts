const immediate = () => new Promise((resolve) => setImmediate(resolve));

/** Whatever needs no time goes on. */
export async function settle() {
  await immediate();
  await immediate();
}

/** Time stands still but for this, and then passes as fast as the machine can. */
export async function pass(ms: number) {
  let isOver = false;
  setTimeout(() => {
    isOver = true;
  }, ms);
  for (await settle(); !isOver; await settle()) jest.advanceTimersToNextTimer();
}

export const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
