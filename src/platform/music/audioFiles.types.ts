import type { Rationale } from 'react-native'
import type { DeviceAudioFile } from './musicStream.types'

export type AudioFiles = {
  /** Android asks people first. The reason is for those who have refused before. */
  requestPermission(reason: Rationale): Promise<boolean>
  /** For devices that keep no list of their songs: what lies in the usual folders. Never fails. */
  walkMusicFolders(): Promise<DeviceAudioFile[]>
  /** People can bring songs from elsewhere. */
  canPickAudioFiles: boolean
  /** They can also move songs into the app's own folder, with the phone's file manager. */
  hasMusicFolder: boolean
  /** Brings the songs that people choose, and gives an entry for each: none when they changed their mind. */
  pickAudioFiles(): Promise<readonly unknown[]>
}
