import type { SessionUser } from '@protocol/auth'
import { StyleSheet, Text, View } from 'react-native'
import { useSessionUser } from '@/core/session'
import { Avatar } from '@/features/people/Avatar'
import { AvatarWithFrame } from '@/features/people/AvatarWithFrame'
import { ColoredUsername } from '@/features/people/ColoredUsername'
import { MessageBubble } from '@/features/visit/chat/MessageBubble'
import { useText } from '@/i18n/useText'
import { EffectMedia } from '@/ui/pictures/EffectMedia'
import { colors, spacing, typography } from '@/ui/theme'
import { getDisplayUrl, type MallItem } from './mallItems'

/** What people wear themselves; all else plays on the whole page of a room. */
export const isForSelf = ({ type }: MallItem): boolean =>
  type === 'nickname' || type === 'frame' || type === 'micwave' || type === 'bubble'

const self = (user: SessionUser | null) => ({
  name: user?.username || user?.fullName || '',
  picture: user?.profilePicture,
  vipLevel: Number(user?.vip?.level) || 0,
})

/** Something of the mall on whoever is signed in. `size`: of their picture. */
export function ItemOnSelf({ item, size }: { item: MallItem; size: number }) {
  const t = useText('screens')
  const { name, picture, vipLevel } = useSessionUser(self)
  const url = getDisplayUrl(item, 'animation')
  if (item.type === 'nickname') {
    return (
      <ColoredUsername
        username={name || item.name}
        vipLevel={vipLevel}
        nickEffect={item.nickEffect || 'legendary'}
        numberOfLines={1}
        style={[styles.name, { fontSize: size * 0.3, lineHeight: size * 0.4 }]}
      />
    )
  }
  if (item.type === 'bubble') {
    return (
      <View style={styles.line}>
        <Avatar uri={picture} name={name} size={size * 0.35} />
        <MessageBubble bubble={{ imageUrl: getDisplayUrl(item, 'image') }}>
          <Text style={styles.words}>{t('mall.sampleMessage')}</Text>
        </MessageBubble>
      </View>
    )
  }
  if (item.type === 'micwave') {
    return (
      <View style={[styles.wave, { width: WAVE * size, height: WAVE * size }]}>
        <Avatar uri={picture} name={name} size={size} />
        <EffectMedia uri={url} loops={0} style={StyleSheet.absoluteFill} />
      </View>
    )
  }
  if (item.type === 'car') {
    return <EffectMedia uri={getDisplayUrl(item, 'image')} muted style={{ width: 2 * size, height: 1.4 * size }} />
  }
  return <AvatarWithFrame profilePicture={picture} name={name} equippedFrameUrl={url} size={size} />
}

/** As rooms draw it around a seat. */
const WAVE = 1.86

const styles = StyleSheet.create({
  name: { ...typography.display1, maxWidth: '90%', color: colors.text },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, paddingVertical: spacing.md },
  words: { ...typography.body, color: colors.text },
  wave: { alignItems: 'center', justifyContent: 'center' },
})
