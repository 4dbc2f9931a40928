import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { useText } from '@/i18n/useText'
import { palette, spacing, typography } from '@/ui/theme'
import { useRoom } from '../../session/useRoom'
import { MusicEqualizer } from './MusicEqualizer'
import { hasOwnMusic, usePlayer } from './usePlayer'

/** What somebody else plays into the room. Whoever plays has the player instead. */
export function RoomMusicBadge({ style }: { style?: StyleProp<ViewStyle> }) {
  const t = useText('liveRoom')
  const isActive = useRoom((room) => room.remoteMusicActive)
  const title = useRoom((room) => room.remoteTitle)
  const isOwn = usePlayer(hasOwnMusic)
  if (!isActive || isOwn) return null
  return (
    <View role="group" aria-label={t('music.nowPlaying')} style={[styles.badge, style]}>
      <View style={styles.bars}>
        <MusicEqualizer isActive />
      </View>
      {title ? (
        <Text allowFontScaling={false} numberOfLines={1} style={styles.title}>
          {title}
        </Text>
      ) : null}
    </View>
  )
}

const styles = StyleSheet.create({
  badge: {
    height: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.sm,
    borderRadius: 10,
    backgroundColor: palette.overlay.medium,
  },
  // The bars are made for taller places.
  bars: { height: 12, justifyContent: 'flex-end', transform: [{ scale: 0.75 }], transformOrigin: 'bottom' },
  title: { ...typography.xs, maxWidth: 100, fontWeight: typography.weight.semibold, color: palette.cyan.light },
})
