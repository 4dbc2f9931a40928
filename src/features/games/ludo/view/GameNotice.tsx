/*
 * Puts a centred message over the area below `top`, either that the game is loading or that the
 * user is not in it. The exit button appears only when the caller passes `onExit`.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { colors, typography } from '@/ui/theme'
import { ludoColors } from '../ludoColors'

type GameNoticeProps = {
  top: number
  isLost: boolean
  /** Without it there is another way out. */
  onExit?: () => void
}

/** In place of the board until it has come; over it when the server doesn't know the game any more. */
export function GameNotice({ top, isLost, onExit }: GameNoticeProps) {
  const t = useText('screens')
  // The area reaches from `top` to the lower edge, so a bar above it stays visible and can be
  // pressed. Only a lost game gets the shade, because a board may still be drawn beneath it.
  return (
    <View style={[styles.area, { top }, isLost && styles.shade]}>
      <Text style={styles.words}>{t(isLost ? 'ludo106.err.notInGame' : 'ludo106.loading')}</Text>
      {onExit && (
        <Pressable role="button" onPress={onExit} style={({ pressed }) => [styles.exit, pressed && styles.pressed]}>
          <Text style={styles.exitWord}>{t('ludo106.exit')}</Text>
        </Pressable>
      )}
    </View>
  )
}

/**
 * `shade` adds nothing but a background, so the message stands in the same spot in both cases.
 */
const styles = StyleSheet.create({
  area: { position: 'absolute', bottom: 0, left: 0, right: 0, alignItems: 'center', justifyContent: 'center' },
  shade: { backgroundColor: colors.overlayStrong },
  words: { ...typography.bodyLg, marginHorizontal: 24, fontWeight: '700', textAlign: 'center', color: colors.white },
  exit: {
    marginTop: 14,
    paddingHorizontal: 28,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: ludoColors.gold,
    borderRadius: 22,
  },
  pressed: { opacity: 0.7 },
  exitWord: { ...typography.bodyLg, fontWeight: '800', color: ludoColors.gold },
})
