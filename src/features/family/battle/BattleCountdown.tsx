import type { FamilyBattle } from '@protocol/family'
import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, Text } from 'react-native'
import { clock, msOf } from '@/core/times'
import { useNow } from '@/core/useNow'
import { colors, typography } from '@/ui/theme'
import { useSeen } from '@/ui/useSeen'
import { useFamilyPage } from '../page/familyPage'

/** After the end the server needs a moment to name the winner, and the line may be down. */
const LOOKS_MS = [1500, 5000, 20_000]

/** How long the battle still lasts. At its end the page asks who has won. */
export function BattleCountdown({ endAt }: Pick<FamilyBattle, 'endAt'>) {
  const { reload } = useFamilyPage()
  const now = useNow(1000, useSeen())
  // 0 for no date, too: such a battle is over as far as anybody knows.
  const end = msOf(endAt) || 0
  const isOver = end <= now

  const look = useEffectEvent(reload)
  useEffect(() => {
    if (!isOver) return
    const timers = LOOKS_MS.map((ms) => setTimeout(() => look(), ms))
    return () => timers.forEach(clearTimeout)
  }, [isOver])

  return (
    <Text role="timer" style={styles.time}>
      ⏳ {clock((end - now) / 1000, 'hh:mm:ss')}
    </Text>
  )
}

const styles = StyleSheet.create({
  time: {
    ...typography.body,
    fontWeight: typography.weight.semibold,
    fontVariant: ['tabular-nums'],
    color: colors.text,
  },
})
