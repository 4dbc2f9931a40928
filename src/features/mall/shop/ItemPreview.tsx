import type { SessionUser } from '@protocol/auth'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useSessionUser } from '@/core/session'
import { Avatar } from '@/features/people/Avatar'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { ThemeMedia } from '@/features/room/themes/ThemeMedia'
import { useText } from '@/i18n/useText'
import { EffectMedia } from '@/ui/EffectMedia'
import { Icon } from '@/ui/Icon'
import { OverlaySheet } from '@/ui/OverlaySheet'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { getDisplayUrl, type MallItem } from './mallItems'

type ItemPreviewProps = { item: MallItem; visible: boolean; onClose: () => void }

/** Something of the mall as it would look on whoever is signed in. */
export function ItemPreview({ item, visible, onClose }: ItemPreviewProps) {
  const t = useText('common')
  const insets = useSafeAreaInsets()
  const isWorn = item.type === 'nickname' || item.type === 'frame' || item.type === 'micwave'
  return (
    <OverlaySheet visible={visible} animationType="fade" onRequestClose={onClose}>
      <View role="dialog" aria-modal aria-label={item.name} style={styles.page}>
        {isWorn ? <OnOneself item={item} /> : <OnScreen item={item} bottom={insets.bottom} />}
        <Pressable
          role="button"
          aria-label={t('buttons.close')}
          onPress={onClose}
          style={({ pressed }) => [styles.close, { top: insets.top + spacing.md }, pressed && styles.pressed]}
        >
          <Icon name="close" size={28} color={colors.white} />
        </Pressable>
      </View>
    </OverlaySheet>
  )
}

const self = (user: SessionUser | null) => ({
  name: user?.username || user?.fullName || '',
  picture: user?.profilePicture,
  vipLevel: Number(user?.vip?.level) || 0,
})

function OnOneself({ item }: { item: MallItem }) {
  const { name, picture, vipLevel } = useSessionUser(self)
  const url = getDisplayUrl(item, 'animation')
  return (
    <>
      {item.type === 'nickname' && (
        <ColoredUsername
          username={name || item.name}
          vipLevel={vipLevel}
          nickEffect={item.nickEffect || 'legendary'}
          numberOfLines={1}
          style={styles.ownName}
        />
      )}
      {item.type === 'frame' && (
        <AvatarWithFrame profilePicture={picture} name={name} equippedFrameUrl={url} size={PICTURE} />
      )}
      {item.type === 'micwave' && (
        <View style={styles.wave}>
          <Avatar uri={picture} name={name} size={PICTURE} />
          <EffectMedia uri={url} loops={0} style={StyleSheet.absoluteFill} />
        </View>
      )}
      <Text numberOfLines={1} style={styles.name}>
        {item.name}
      </Text>
    </>
  )
}

/** What rooms show on their whole page. */
function OnScreen({ item, bottom }: { item: MallItem; bottom: number }) {
  const url = getDisplayUrl(item, 'animation')
  return (
    <>
      {item.type === 'theme' ? (
        <ThemeMedia
          uri={url}
          spinner="large"
          failure={<Icon name="image-outline" size={48} color={colors.textMuted} />}
        />
      ) : (
        <EffectMedia uri={url} loops={0} style={StyleSheet.absoluteFill} />
      )}
      <View style={[styles.band, { bottom: bottom + spacing.huge }]}>
        <Text numberOfLines={1} style={styles.bandName}>
          {item.name}
        </Text>
      </View>
    </>
  )
}

const PICTURE = 121
/** As rooms draw it around a seat. */
const WAVE = 1.86 * PICTURE

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xl,
    backgroundColor: 'rgba(2,6,10,0.96)',
  },
  close: {
    position: 'absolute',
    right: spacing.lg,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
    backgroundColor: palette.overlay.base,
  },
  pressed: { opacity: 0.7 },
  ownName: { ...typography.display1, maxWidth: '90%', color: colors.text },
  wave: { width: WAVE, height: WAVE, alignItems: 'center', justifyContent: 'center' },
  name: { ...typography.h3, maxWidth: '80%', color: colors.textSecondary },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    padding: spacing.md,
    backgroundColor: palette.overlay.base,
  },
  bandName: { ...typography.h2, color: colors.text },
})
