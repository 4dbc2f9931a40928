import { BackHandler } from 'react-native'
import { nativeCall } from '../voice/nativeCall'

/** Without the app's own module, Android only takes it off the screen, and what runs goes on. */
export async function closeApp(): Promise<void> {
  if (!(await nativeCall('AppExit', 'exitApp')).isDone) BackHandler.exitApp()
}
