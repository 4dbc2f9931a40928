import { StyleSheet } from 'react-native'
import { FittingText } from '@/ui/text/FittingText'
import { typography } from '@/ui/theme'
import { CpSlotImage } from '../CpSlotImage'
import { cpFont, onArt } from '../cpArt'
import { tierKey } from '../guardianTiers'

type GuardianIntimacyCardProps = { level: number | undefined; name: string; size?: number }

/** The plaque of a guardian's tier, with what the two are to each other written on it. */
export const GuardianIntimacyCard = ({ level, name, size = 80 }: GuardianIntimacyCardProps) => (
  <CpSlotImage slot={`tier_plaque_${tierKey(level)}`} style={[styles.plaque, { width: size, height: size }]}>
    <FittingText minScale={0.6} style={[styles.name, size < 80 && styles.small, { maxWidth: size * 0.8 }]}>
      {name}
    </FittingText>
  </CpSlotImage>
)

const styles = StyleSheet.create({
  plaque: { alignItems: 'center', justifyContent: 'center' },
  name: {
    ...typography.sm,
    textAlign: 'center',
    fontWeight: cpFont.bold,
    ...onArt,
  },
  small: { ...typography.xs, textAlign: 'center' },
})
