import { randomUUID } from 'expo-crypto';

/** A random identifier (version 4 UUID). */
export const randomId = () => randomUUID();
