import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { EventCard } from '@/features/visit/EventCard'
import { useText } from '@/i18n/useText'
import { shieldPresses } from '@/ui/sheets/pressShield'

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

/** A press anywhere takes it away. One that waits behind another card for all its time is old news, and never shows. */
export function PassingCard({ dim, shownMs, onDismiss, children }: PassingCardProps) {
  const [isSeen, setSeen] = useState(false)
  useDismissAfter(shownMs, !isSeen, onDismiss)
  return (
    <EventCard dim={dim} onClose={onDismiss}>
      {children}
      <WayOut shownMs={shownMs} onShow={() => setSeen(true)} onDismiss={onDismiss} />
    </EventCard>
  )
}

type WayOutProps = Pick<PassingCardProps, 'shownMs' | 'onDismiss'> & { onShow: () => void }

/** Its time begins when people see the card. */
function WayOut({ shownMs, onShow, onDismiss }: WayOutProps) {
  const t = useText('common')
  const show = useEffectEvent(onShow)
  useEffect(() => show(), [])
  useDismissAfter(shownMs, true, onDismiss)
  const dismiss = () => {
    shieldPresses()
    onDismiss()
  }
  return <Pressable role="button" aria-label={t('buttons.close')} onPress={dismiss} style={StyleSheet.absoluteFill} />
}
