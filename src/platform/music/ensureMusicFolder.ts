import { nativeCall } from '../voice/nativeCall'

/** Where people put songs for this app, with the file manager of an iPhone. Other devices need none. */
export async function ensureMusicFolder(): Promise<void> {
  await nativeCall('YuvoAudioImport', 'ensureFolder')
}
