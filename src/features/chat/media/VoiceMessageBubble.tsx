import { useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { colors, palette, spacing, typography } from '@/ui/theme'
import type { ContentProps } from '../messages/MessageContents'
import { formatVoiceDuration } from '../messages/messageTimes'
import { useHold } from '../messages/useHold'
import { barHeights } from './barHeights'
import { releaseCopy } from './ownCopies'
import { toggleVoice, useIsPlaying } from './playVoice'

/** A clip somebody has spoken. */
export function VoiceMessageBubble({ message, isOwn, said, onLongPress }: ContentProps) {
  const t = useText('components')
  const { key, upload } = message
  const isPlaying = useIsPlaying(key)
  // The server's copy is the one that plays from now on.
  const isCopyNeeded = upload !== undefined || isPlaying
  useEffect(() => {
    if (!isCopyNeeded) releaseCopy(key)
  }, [key, isCopyNeeded])

  return (
    <View style={styles.clip}>
      <Pressable
        role="button"
        aria-label={said(isPlaying ? t('chatDetail.stopVoice') : t('chatDetail.playVoice'))}
        hitSlop={spacing.sm}
        {...useHold(onLongPress)}
        onPress={() => toggleVoice(message)}
        style={({ pressed }) => [styles.play, pressed && styles.pressed]}
      >
        <Icon name={isPlaying ? 'pause' : 'play'} size={20} color={colors.white} />
      </Pressable>
      <View style={styles.bars}>
        {barHeights(key).map((height, i) => (
          <View key={i} style={[styles.bar, isOwn ? styles.own : styles.theirs, { height }]} />
        ))}
      </View>
      <Text style={styles.length}>{formatVoiceDuration(message.media?.duration)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  clip: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  play: {
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.glass.edge,
  },
  pressed: { opacity: 0.6 },
  bars: { flexDirection: 'row', alignItems: 'center', gap: 2, height: 30 },
  bar: { width: 3, borderRadius: 1.5 },
  own: { backgroundColor: 'rgba(255,255,255,0.6)' },
  theirs: { backgroundColor: palette.cyan.edge },
  length: { ...typography.caption, color: colors.text, fontVariant: ['tabular-nums'] },
})
