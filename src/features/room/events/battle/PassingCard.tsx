import { type ReactNode, useEffect, useEffectEvent } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { useText } from '@/i18n/useText'
import { shieldPresses } from '@/ui/pressShield'
import { EventCard } from '../EventCard'

/** Goes by itself this long after it came, whatever it has shown meanwhile. */
export function useDismissAfter(ms: number, visible: boolean, onDismiss: () => void): void {
  const dismiss = useEffectEvent(onDismiss)
  useEffect(() => {
    if (!visible) return
    const timer = setTimeout(() => dismiss(), ms)
    return () => clearTimeout(timer)
  }, [visible, ms])
}

type PassingCardProps = { dim: number; onDismiss: () => void; children: ReactNode }

/** A press anywhere takes it away. */
export function PassingCard({ dim, onDismiss, children }: PassingCardProps) {
  const t = useText('common')
  const dismiss = () => {
    shieldPresses()
    onDismiss()
  }
  return (
    <EventCard dim={dim} onClose={onDismiss}>
      {children}
      <Pressable role="button" aria-label={t('buttons.close')} onPress={dismiss} style={StyleSheet.absoluteFill} />
    </EventCard>
  )
}
