import { isSong } from './audioTypes'

export type FolderEntry = { name: string; uri: string; isFolder: boolean }

/** A folder and three levels below it. */
const DEEPEST = 3

/** The songs in a folder and in those below it. Hidden folders keep theirs, and one that can't be read has none. */
export async function scanDir(
  list: (folder: string) => Promise<FolderEntry[]>,
  folder: string,
  level = 0,
): Promise<FolderEntry[]> {
  if (level > DEEPEST) return []
  const songs: FolderEntry[] = []
  for (const entry of await list(folder).catch(() => [])) {
    if (!entry.isFolder) {
      if (isSong(entry.name)) songs.push(entry)
    } else if (!entry.name.startsWith('.')) {
      songs.push(...(await scanDir(list, entry.uri, level + 1)))
    }
  }
  return songs
}
