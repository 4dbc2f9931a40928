import { AudioModule, AudioQuality, IOSOutputFormat, type RecordingOptions } from 'expo-audio'
import { Platform } from 'react-native'
import { roomSound } from '../voice/roomSound'
import { followRecording } from './recording'
import type { RecordSound } from './recordSound.types'
import { allowRecording, returnSound } from './soundBeside'

const isAndroid = Platform.OS === 'android'

const format = {
  extension: '.m4a',
  sampleRate: 44_100,
  numberOfChannels: 2,
  bitRate: 64_000,
  ...(isAndroid
    ? { outputFormat: 'mpeg4', audioEncoder: 'aac', audioSource: 'mic' }
    : { outputFormat: IOSOutputFormat.MPEG4AAC, audioQuality: AudioQuality.HIGH }),
} as Partial<RecordingOptions>

export const recordSound: RecordSound = async (options) => {
  const recorder = new AudioModule.AudioRecorder(format)
  function free() {
    // One that is kept would go on by itself when the app comes back to the front.
    recorder.release()
    returnSound(recorder)
  }
  try {
    // What is said here is no word to a room, and what the room says belongs in no recording.
    await roomSound.take(recorder)
    await allowRecording(true)
    await recorder.prepareToRecordAsync()
    recorder.record()
  } catch (error) {
    free()
    throw error
  }
  const unfollow = followRecording(() => {
    const { isRecording, durationMillis } = recorder.getStatus()
    return isRecording ? durationMillis : null
  }, options)

  return async () => {
    unfollow()
    try {
      // Afterwards it has forgotten both.
      const { durationMillis: duration, url } = recorder.getStatus()
      await recorder.stop()
      if (!url) throw new Error('The recording has no file')
      return {
        uri: url,
        name: `voice_${Date.now()}.m4a`,
        type: 'audio/m4a',
        duration: Math.min(duration, options.maxMs),
      }
    } finally {
      free()
    }
  }
}
