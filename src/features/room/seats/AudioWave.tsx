import { StyleSheet } from 'react-native'
import { SoundBars } from '@/ui/SoundBars'

/** Bars at the lower edge of a picture while somebody speaks. */
export function AudioWave({ isSpeaking }: { isSpeaking: boolean }) {
  return isSpeaking && <SoundBars height={14} style={styles.place} />
}

const styles = StyleSheet.create({
  // Above the frame, or nobody sees who of the richly dressed speaks.
  place: { position: 'absolute', zIndex: 1, bottom: -13, alignSelf: 'center' },
})
