import { NativeModules } from 'react-native'
import type { AudioFiles } from './audioFiles.types'

const native = NativeModules.YuvoAudioImport
const canPickAudioFiles = typeof native?.pick === 'function'

/** iPhones show an app no songs but those in its own folder. */
export const audioFiles: AudioFiles = {
  requestPermission: async () => true,
  walkMusicFolders: async () => [],
  canPickAudioFiles,
  hasMusicFolder: canPickAudioFiles,
  async pickAudioFiles() {
    const files = canPickAudioFiles ? await native.pick() : []
    return Array.isArray(files) ? files : []
  },
}
