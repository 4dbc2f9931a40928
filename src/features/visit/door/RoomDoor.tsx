import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useText } from '@/i18n/useText'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import { GradientBox } from '@/ui/GradientBox'
import { Icon } from '@/ui/Icon'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { type RoomLook, UNNAMED } from '../roomVisit'

type RoomDoorProps = {
  room: RoomLook | null
  /** What people wait for. Without it somebody else speaks, above this page. */
  wait?: string
  onLeave: () => void
}

/** Where people stand until they are inside: the room's cover, its name, and the way back. */
export function RoomDoor({ room, wait, onLeave }: RoomDoorProps) {
  const t = useText('liveRoom')
  const { top } = useSafeAreaInsets()
  const { roomName = UNNAMED, coverImage } = room ?? {}
  return (
    <GradientBox colors={night} style={styles.page}>
      {coverImage && (
        <View style={styles.backdrop}>
          <FrescoImage source={coverImage} blur={BLUR} autoPlay={false} style={styles.blurred} />
          {/* Questions above bring their own. */}
          {wait !== undefined && <GradientBox colors={shade} style={StyleSheet.absoluteFill} />}
        </View>
      )}
      {wait !== undefined && (
        <>
          <View style={styles.middle}>
            <FrescoImage source={coverImage} fallbackSource={logo} autoPlay={false} style={styles.cover} />
            {roomName !== UNNAMED && (
              <Text role="heading" numberOfLines={2} style={styles.name}>
                {roomName}
              </Text>
            )}
            <View role="status" style={styles.wait}>
              <ActivityIndicator size="small" color={colors.success} />
              <Text style={styles.words}>{wait}</Text>
            </View>
          </View>
          <Pressable
            role="button"
            aria-label={t('room.leave')}
            hitSlop={spacing.sm}
            onPress={onLeave}
            style={[styles.leave, { top: top + spacing.s14 }]}
          >
            <Icon name="power" size={17} color={colors.error} />
          </Pressable>
        </>
      )}
    </GradientBox>
  )
}

const BLUR = 28
const logo = bundledAssetUri('assets/images/logo.png')
const night = [palette.bg600, palette.bg800, palette.bg900] as const
const shade = ['rgba(4,8,30,0.4)', 'rgba(4,8,30,0.5)', 'rgba(4,8,30,0.85)'] as const

const styles = StyleSheet.create({
  page: { flex: 1 },
  backdrop: { position: 'absolute', inset: 0, overflow: 'hidden', pointerEvents: 'none' },
  // Its edges fade into nothing, so they lie outside.
  blurred: { position: 'absolute', inset: -2 * BLUR },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.lg, padding: spacing.xxxl },
  cover: {
    width: 132,
    height: 132,
    borderRadius: radius.r28,
    borderWidth: 1,
    borderColor: palette.glass.borderSoft,
    boxShadow: '0 12px 40px rgba(2,6,10,0.6)',
  },
  name: { ...typography.h1, maxWidth: 400, color: colors.text, textAlign: 'center' },
  wait: { flexDirection: 'row', alignItems: 'center', gap: spacing.s10 },
  words: { ...typography.body, flexShrink: 1, color: colors.textSecondary, textAlign: 'center' },
  // Where the room itself has it.
  leave: {
    position: 'absolute',
    right: spacing.sm,
    width: 30,
    height: 30,
    borderRadius: 15,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.overlay.medium,
  },
})
