/*
 * Shows the loudness kept in the player's store and sends each slide back through
 * `roomMusic.setVolume`, so the bar holds no value of its own. That command rounds, keeps to 0 to
 * 100, changes the store and then the stream; the changed store moves the bar.
 */
import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { SlideBar } from '@/ui/forms/SlideBar'
import { Icon, type IconName } from '@/ui/Icon'
import { colors, spacing } from '@/ui/theme'
import { roomMusic } from './roomMusic'
import { usePlayer } from './usePlayer'

/** How loud the own music is, for the room too. */
export function VolumeBar({ icon }: { icon: IconName }) {
  const t = useText('liveRoom')
  const volume = usePlayer((player) => player.volume)
  return (
    <View style={styles.row}>
      <Icon name={icon} size={18} color={colors.textSecondary} />
      <View style={styles.bar}>
        <SlideBar
          name={t('music.volume')}
          value={volume}
          max={100}
          everyMs={50}
          onSlide={roomMusic.setVolume}
          onDone={roomMusic.setVolume}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  bar: { flex: 1 },
})
