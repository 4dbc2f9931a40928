import type { Party } from '@protocol/parties'
import { StyleSheet, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { circle } from '@/ui/circle'
import { FittingText } from '@/ui/text/FittingText'
import { colors, palette, radius, spacing, typography } from '@/ui/theme'
import { statusLabel } from './partyStatus'
import { typeLabel } from './partyTexts'

type PartyPillProps = { label: string; color: string; ink?: string; hasDot?: boolean }

const PartyPill = ({ label, color, ink = colors.white, hasDot }: PartyPillProps) => (
  <View style={[styles.pill, { backgroundColor: color }]}>
    {hasDot && <View style={styles.dot} />}
    <FittingText minScale={0.75} style={[styles.label, { color: ink }]}>
      {label}
    </FittingText>
  </View>
)

export function TypePill({ party }: { party: Party }) {
  const t = useText('liveRoom')
  return <PartyPill label={typeLabel(t, party.type)} color={colors.accent} ink={palette.bg900} />
}

/** `color`: of any state but "live". */
export function PartyStatusPill({ party: { status }, color }: { party: Party; color: string }) {
  const t = useText('liveRoom')
  const isLive = status === 'live'
  return <PartyPill label={statusLabel(t, status)} color={isLive ? colors.error : color} hasDot={isLive} />
}

const styles = StyleSheet.create({
  pill: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.xs,
    paddingHorizontal: spacing.s10,
    paddingVertical: spacing.xs,
    borderRadius: radius.pill,
  },
  dot: { ...circle(6), backgroundColor: colors.white },
  label: { ...typography.caption, flexShrink: 1 },
})
