import { Directory, File } from 'expo-file-system'
import { PermissionsAndroid, Platform } from 'react-native'
import type { AudioFiles } from './audioFiles.types'
import { type FolderEntry, scanDir } from './scanDir'

const { PERMISSIONS, RESULTS, request } = PermissionsAndroid

/** What people see as the phone's storage. */
const SHARED = 'file:///storage/emulated/0'
const folders = ['/Music', '/Download', '/Downloads', '']

export const audioFiles: AudioFiles = {
  async requestPermission(reason) {
    const permission = Number(Platform.Version) >= 33 ? PERMISSIONS.READ_MEDIA_AUDIO : PERMISSIONS.READ_EXTERNAL_STORAGE
    try {
      return (await request(permission, reason)) === RESULTS.GRANTED
    } catch (error) {
      console.error('Permission error:', error)
      return false
    }
  },
  async walkMusicFolders() {
    const songs: FolderEntry[] = []
    for (const folder of folders) songs.push(...(await scanDir(list, SHARED + folder)))
    return songs.map(({ uri, name }) => ({
      path: decodeURIComponent(uri.replace('file://', '')),
      fileName: name,
      size: new File(uri).size,
    }))
  },
  canPickAudioFiles: false,
  hasMusicFolder: false,
  pickAudioFiles: async () => [],
}

/** Looking into a folder holds up the screen for a moment, so before each of them it gets a turn. */
async function list(folder: string): Promise<FolderEntry[]> {
  await new Promise((resolve) => setTimeout(resolve))
  return new Directory(folder)
    .list()
    .map((entry) => ({ name: entry.name, uri: entry.uri, isFolder: entry instanceof Directory }))
}
