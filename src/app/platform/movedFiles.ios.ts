/** The name of the folder that holds all of the app's files. */
const FOLDER = /(?<=\/Containers\/Data\/Application\/)[\dA-F-]{36}/g;

/** Each update of the app renames that folder. Puts its present name into saved addresses of files. */
export async function withMovedFiles(saved: string): Promise<string> {
  if (saved.search(FOLDER) < 0) return saved;
  const { Paths } = await import('expo-file-system');
  const [folder] = Paths.cache.uri.match(FOLDER) ?? [];
  return folder ? saved.replace(FOLDER, folder) : saved;
}
