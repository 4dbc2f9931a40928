import { chooseFiles } from '../pictures/chooseFiles'
import type { AudioFiles } from './audioFiles.types'
import { AUDIO_EXTENSIONS } from './audioTypes'
import { keepSongs } from './browserSongs'

export const audioFiles: AudioFiles = {
  requestPermission: async () => true,
  walkMusicFolders: async () => [],
  canPickAudioFiles: true,
  hasMusicFolder: false,
  async pickAudioFiles() {
    const files = await chooseFiles({ accept: ['audio/*', ...AUDIO_EXTENSIONS].join(), multiple: true })
    if (files.length > 0) await keepSongs(files)
    return files
  },
}
