/** All browsers count as one phone: the one that the demo athlete has connected. */
export const deviceId = async (): Promise<string> => 'browser';
