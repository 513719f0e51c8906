import type { Measured } from '@/platform/healthSource.types';

const second = (measured: Measured | undefined) => measured && Math.floor(measured.end.getTime() / 1000);

/**
 * Splits a list, oldest first, for sending. The next sync begins after the last stored sample, so those that end in the
 * same second stay together.
 */
export function piecesOf(measured: Measured[], size: number): Measured[][] {
  const pieces: Measured[][] = [];
  for (let start = 0; start < measured.length; ) {
    let end = start + size;
    while (end > start + 1 && second(measured[end]) === second(measured[end - 1])) end -= 1;
    pieces.push(measured.slice(start, end));
    start = end;
  }
  return pieces;
}
