import type { Party } from '@protocol/parties'
import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { AppEvents } from '@/core/buses'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { RestingShield } from '@/ui/sheets/pressShield'
import { FittingText } from '@/ui/text/FittingText'
import { palette, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { errorText } from './partyTexts'
import { setSubscribed } from './setSubscribed'
import { type Subscribable, takesSubscriber, usePartySubscription } from './subscriptions'

type SubscribeButtonProps = {
  party: Subscribable & Pick<Partial<Party>, 'isMine' | 'status'>
  /** `sm` fits into a line of a room's chat. */
  size?: 'md' | 'sm'
  style?: StyleProp<ViewStyle>
}

/** Whoever subscribes is called when the party begins. Nothing where nobody can: at one's own party, or after it. */
export function SubscribeButton({ party, size = 'md', style }: SubscribeButtonProps) {
  const t = useText('liveRoom')
  const { subscribed } = usePartySubscription(party)
  const { run, busy } = useAction({
    send: () => setSubscribed(party, !subscribed),
    failed(error) {
      // Only subscribers are told when a party is off.
      AppEvents.emit('parties_updated')
      dialog.tell({
        title: t('partySquare.errorTitle'),
        message: errorText(t, error),
        icon: 'alert-circle-outline',
        tone: 'error',
      })
    },
  })
  if (!takesSubscriber(party)) return null

  const isSmall = size === 'sm'
  const hitSlop = isSmall ? 8 : 2
  const color = subscribed ? palette.cyan.light : palette.bg900
  const label = t(subscribed ? 'partySquare.subscribed' : 'partySquare.subscribe')
  return (
    <Pressable
      role="button"
      aria-label={label}
      aria-busy={busy}
      disabled={busy}
      hitSlop={hitSlop}
      onPress={() => run()}
      style={({ pressed }) => [
        styles.button,
        isSmall && styles.small,
        subscribed && styles.subscribed,
        pressed && styles.pressed,
        style,
      ]}
    >
      {busy ? (
        <>
          <ActivityIndicator size="small" color={color} style={isSmall && styles.smallSpinner} />
          <RestingShield hitSlop={hitSlop + 1} />
        </>
      ) : (
        <>
          <Icon name={subscribed ? 'checkmark' : 'notifications-outline'} size={isSmall ? 13 : 17} color={color} />
          <FittingText minScale={0.6} style={[styles.label, isSmall && styles.smallLabel, { color }]}>
            {label}
          </FittingText>
        </>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  // As wide as either label, so that nothing beside it moves.
  button: {
    minWidth: 124,
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.s6,
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderColor: palette.cyan.base,
    borderRadius: radius.md,
    backgroundColor: palette.cyan.base,
  },
  small: { minWidth: 92, minHeight: 26, gap: spacing.xs, paddingHorizontal: spacing.sm, borderRadius: radius.pill },
  subscribed: { borderColor: palette.cyan.edge, backgroundColor: palette.cyan.soft },
  pressed: { opacity: 0.7 },
  label: { ...typography.md, flexShrink: 1, fontWeight: typography.weight.bold },
  smallLabel: typography.caption,
  smallSpinner: { transform: [{ scale: 0.7 }] },
})
