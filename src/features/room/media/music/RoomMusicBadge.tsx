/*
 * Shows a small badge with dancing bars and the song title while music from someone else sounds in
 * the room. It joins two sources: the room tells about remote music, the player about own music,
 * and own music hides the badge.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { roomPill } from '@/features/visit/roomPill'
import { useRoom } from '@/features/visit/useRoom'
import { useText } from '@/i18n/useText'
import { palette } from '@/ui/theme'
import { MusicEqualizer } from './MusicEqualizer'
import { hasOwnMusic, usePlayer } from './usePlayer'

/** What somebody else plays into the room. Whoever plays has the player instead. */
export function RoomMusicBadge({ style }: { style?: StyleProp<ViewStyle> }) {
  const t = useText('liveRoom')
  const isActive = useRoom((room) => room.remoteMusicActive)
  const title = useRoom((room) => room.remoteTitle)
  const isOwn = usePlayer(hasOwnMusic)
  // Comes after all the hooks, so their order stays the same whether the badge shows or not. It
  // also means that the bars below can be active without a condition.
  if (!isActive || isOwn) return null
  return (
    <View role="group" aria-label={t('music.nowPlaying')} style={[roomPill.badge, style]}>
      <View style={styles.bars}>
        <MusicEqualizer isActive />
      </View>
      {title ? (
        <Text allowFontScaling={false} numberOfLines={1} style={[roomPill.text, styles.title]}>
          {title}
        </Text>
      ) : null}
    </View>
  )
}

/**
 * The small equalizer is 16 high; scaled by 0.75 from the bottom it measures 12, the height given
 * to this box.
 */
const styles = StyleSheet.create({
  // The bars are made for taller places.
  bars: { height: 12, justifyContent: 'flex-end', transform: [{ scale: 0.75 }], transformOrigin: 'bottom' },
  title: { maxWidth: 120, color: palette.cyan.light },
})
