import type { ReactNode } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { useAfter } from '@/core/useAfter'
import { EventCard } from '@/features/visit/EventCard'
import { useText } from '@/i18n/useText'
import { shieldPresses } from '@/ui/sheets/pressShield'
import { useEffectsSeen } from '../../effects/useEffectsSeen'

type PassingCardProps = { dim: number; shownMs: number; onDismiss: () => void; children: ReactNode }

/** A press anywhere takes it away. Its time runs from when it shows, and while people can't see the room. */
export function PassingCard({ dim, shownMs, onDismiss, children }: PassingCardProps) {
  useAfter(!useEffectsSeen() && shownMs, onDismiss)
  return (
    <EventCard dim={dim} onClose={onDismiss}>
      {children}
      <WayOut shownMs={shownMs} onDismiss={onDismiss} />
    </EventCard>
  )
}

/** There as soon as people see the card. */
function WayOut({ shownMs, onDismiss }: Pick<PassingCardProps, 'shownMs' | 'onDismiss'>) {
  const t = useText('common')
  useAfter(shownMs, onDismiss)
  const dismiss = () => {
    shieldPresses()
    onDismiss()
  }
  return <Pressable role="button" aria-label={t('buttons.close')} onPress={dismiss} style={StyleSheet.absoluteFill} />
}
