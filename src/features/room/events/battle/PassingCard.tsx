import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { EventCard } from '@/features/visit/EventCard'
import { useText } from '@/i18n/useText'
import { shieldPresses } from '@/ui/sheets/pressShield'
import { useEffectsSeen } from '../../effects/useEffectsSeen'

/** Goes by itself this long after it came, whatever it has shown meanwhile. */
export function useDismissAfter(ms: number, isOn: boolean, onDismiss: () => void): void {
  const dismiss = useEffectEvent(onDismiss)
  useEffect(() => {
    if (!isOn) return
    const timer = setTimeout(() => dismiss(), ms)
    return () => clearTimeout(timer)
  }, [isOn, ms])
}

type PassingCardProps = { dim: number; shownMs: number; onDismiss: () => void; children: ReactNode }

/** A press anywhere takes it away. Its time runs from when it shows, and while people can't see the room. */
export function PassingCard({ dim, shownMs, onDismiss, children }: PassingCardProps) {
  useDismissAfter(shownMs, !useEffectsSeen(), onDismiss)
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
  useDismissAfter(shownMs, true, onDismiss)
  const dismiss = () => {
    shieldPresses()
    onDismiss()
  }
  return <Pressable role="button" aria-label={t('buttons.close')} onPress={dismiss} style={StyleSheet.absoluteFill} />
}
