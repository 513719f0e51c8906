/** All browsers are one phone: that of the demo person who has connected it. */
export const deviceId = async (): Promise<string> => 'browser';
