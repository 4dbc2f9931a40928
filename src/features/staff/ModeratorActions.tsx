import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { Icon } from '@/ui/Icon'
import { askOnSheet } from '@/ui/sheets/askOnSheet'
import { colors, spacing } from '@/ui/theme'
import type { Order } from './order/OrderSheet'
import { useMyAuth } from './order/useMyAuth'

type ModeratorActionsProps = {
  targetUserId: string
  targetRole?: string
  targetName: string
  /** None while they sit nowhere. */
  roomId: string | null
  onDone: () => void
  style?: StyleProp<ViewStyle>
}

/** What those who look after order can do with somebody. Nobody else sees it, and it never works against staff. */
export function ModeratorActions({
  targetUserId,
  targetRole,
  targetName,
  roomId,
  onDone,
  style,
}: ModeratorActionsProps) {
  const t = useText('liveRoom')
  const { isAppStaff, isSecurity, maxBanDays } = useMyAuth()
  const isStaff = targetRole === 'admin' || targetRole === 'moderator'
  if (!targetUserId || isStaff || !(isAppStaff || (isSecurity && roomId))) return null

  const open = async () => {
    const name = targetName || 'User'
    if (await actOn({ userId: targetUserId, name, roomId, isAppStaff, maxBanDays })) onDone()
  }
  return (
    <Pressable
      role="button"
      aria-label={isAppStaff ? t('mod.title') : t('mod.securityTitle')}
      hitSlop={spacing.xs}
      onPress={open}
      style={({ pressed }) => [styles.shield, pressed && styles.pressed, style]}
    >
      <Icon name="shield-half" size={18} color={colors.background} />
    </Pressable>
  )
}

const actOn = (order: Order) =>
  askOnSheet<Order, true>(async () => (await import('./order/OrderSheet')).OrderSheet, order)

const styles = StyleSheet.create({
  shield: { ...circle(34), alignItems: 'center', justifyContent: 'center', backgroundColor: colors.error },
  pressed: { opacity: 0.7 },
})
