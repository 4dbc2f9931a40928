import type { MessageGift } from '@protocol/chat'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { CoinAmount } from '@/features/wallet/CoinAmount'
import { useText } from '@/i18n/useText'
import { lighten } from '@/ui/colorMath'
import { FrescoImage } from '@/ui/pictures/FrescoImage'
import { LinkedText } from '@/ui/text/LinkedText'
import { colors, spacing, typography } from '@/ui/theme'
import type { ThreadMessage } from '../talk/messageList'
import { getFullUrl } from './fullUrl'
import { RoomShareCard } from './RoomShareCard'
import { extractRoomShare } from './roomShare'
import { sysKindOf } from './systemLine'
import type { Said } from './useSaid'

export type ContentProps = {
  message: ThreadMessage
  isOwn: boolean
  /** Puts whoever wrote it before the name of a button. */
  said: Said
  /** For what takes presses itself: held, it opens the menu as the rest of the bubble does. */
  onLongPress?: () => void
  onGiftPress: (gift: MessageGift) => void
}

export function TextContent({ message, isOwn, onLongPress }: ContentProps) {
  const t = useText('components')
  return (
    <>
      <LinkedText style={styles.text} onLongPress={onLongPress}>
        {message.content ?? ''}
      </LinkedText>
      {message.isEdited && <Text style={[styles.edited, isOwn && styles.editedOwn]}>{t('chatDetail.edited')}</Text>}
    </>
  )
}

export function RoomContent({ message, said }: ContentProps) {
  const share = extractRoomShare(message.content ?? '')
  return share && <RoomShareCard {...share} said={said} />
}

export function GiftContent({ message: { giftData = {} }, isOwn, onGiftPress }: ContentProps) {
  const t = useText('components')
  const { imageUrl, quantity, coinPrice } = giftData
  return (
    <Pressable
      role="button"
      onPress={() => onGiftPress(giftData)}
      style={({ pressed }) => [styles.gift, pressed && styles.pressed]}
    >
      <FrescoImage source={getFullUrl(imageUrl ?? '')} resizeMode="contain" style={styles.giftImage} />
      <View style={styles.giftLines}>
        <Text style={styles.giftTitle}>
          {t(isOwn ? 'chatDetail.sendGift' : 'chatDetail.gotGift')}* {quantity ?? 1}
        </Text>
        <Text style={styles.giftPrice}>
          <CoinAmount value={coinPrice ?? 0} size={12} />
        </Text>
        <Text style={styles.giftHint}>{t('chatDetail.openGift')}</Text>
      </View>
    </Pressable>
  )
}

export function SystemContent({ message: { content }, isOwn }: ContentProps) {
  const t = useText('components')
  const ended = isOwn ? 'chatDetail.sysUnfriendedByMe' : 'chatDetail.sysUnfriendedMe'
  return <Text style={styles.notice}>{t(sysKindOf(content) === 'friends' ? 'chatDetail.sysFriends' : ended)}</Text>
}

export function RecalledContent() {
  const t = useText('components')
  return <Text style={styles.recalled}>{t('chatDetail.deletedMessage')}</Text>
}

const styles = StyleSheet.create({
  text: { ...typography.bodyLg, color: colors.text },
  edited: { ...typography.xs, alignSelf: 'flex-end', color: colors.textMuted },
  editedOwn: { color: 'rgba(255,255,255,0.55)' },
  gift: { flexDirection: 'row', alignItems: 'center', gap: spacing.s10 },
  giftImage: { width: 56, height: 56 },
  giftLines: { flexShrink: 1, gap: 2 },
  giftTitle: { ...typography.body, fontWeight: '600', color: colors.text },
  giftPrice: { ...typography.caption, color: colors.textSecondary },
  giftHint: { ...typography.caption, color: lighten(colors.success, 0.4) },
  pressed: { opacity: 0.7 },
  notice: { ...typography.caption, color: colors.textSecondary, textAlign: 'center' },
  recalled: { ...typography.body, fontStyle: 'italic', color: colors.textSecondary },
})
