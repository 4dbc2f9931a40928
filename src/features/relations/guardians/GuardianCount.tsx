import { StyleSheet, Text } from 'react-native'
import { radius, spacing, typography } from '@/ui/theme'
import { CpSlotImage } from '../CpSlotImage'
import { CP } from '../cpArt'

/** Above the cards of somebody's guardians: how many they are. */
export const GuardianCount = ({ text }: { text: string }) => (
  <CpSlotImage slot="guardian_relation_count" resizeMode="stretch" placeholder="surface" style={styles.band}>
    <Text role="heading" style={styles.text}>
      {text}
    </Text>
  </CpSlotImage>
)

const styles = StyleSheet.create({
  band: {
    minHeight: 36,
    justifyContent: 'center',
    paddingHorizontal: spacing.lg,
    paddingVertical: spacing.s6,
    borderRadius: radius.md,
  },
  text: { ...typography.bodySm, textAlign: 'center', color: CP.text },
})
