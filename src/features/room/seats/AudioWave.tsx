import { StyleSheet } from 'react-native'
import { SoundBars } from '@/ui/SoundBars'
import { colors } from '@/ui/theme'

const bars = Array.from({ length: 5 }, () => colors.primary)

/** Bars at the lower edge of a picture while somebody speaks. */
export function AudioWave({ isSpeaking }: { isSpeaking: boolean }) {
  return isSpeaking && <SoundBars colors={bars} width={2.5} height={14} style={styles.place} />
}

const styles = StyleSheet.create({
  // Above the frame, or nobody sees who of the richly dressed speaks.
  place: { position: 'absolute', zIndex: 1, bottom: -8, height: 16, alignSelf: 'center' },
})
