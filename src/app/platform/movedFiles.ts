/** Only an iPhone moves the app's files: see movedFiles.ios.ts. */
export const withMovedFiles = async (saved: string): Promise<string> => saved;
