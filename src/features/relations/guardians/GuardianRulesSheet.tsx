import { ScrollView, StyleSheet, Text, useWindowDimensions } from 'react-native'
import { useText } from '@/i18n/useText'
import { paragraph, spacing, typography } from '@/ui/theme'
import { ConfidantSeatPreview } from './ConfidantSeatPreview'
import { GuardianSheet } from './GuardianSheet'
import { GD } from './guardianLook'
import { useConfidantTexts } from './useConfidantTexts'

type GuardianRulesSheetProps = { visible: boolean; onClose: () => void; avatar?: string | null }

/** How guardians begin, and what they gain. */
export function GuardianRulesSheet({ visible, onClose, avatar }: GuardianRulesSheetProps) {
  const t = useText('screens')
  const { height } = useWindowDimensions()
  const confidant = useConfidantTexts()
  const upgrade = [t('guardian.upgradeRules1'), t('guardian.upgradeRules2'), t('guardian.upgradeRules3')]
  const approach = [t('guardian.approach1'), t('guardian.approach2')]
  return (
    <GuardianSheet visible={visible} title={t('guardian.learnAbout')} onClose={onClose}>
      <ScrollView nestedScrollEnabled style={{ maxHeight: 0.7 * height }} contentContainerStyle={styles.rules}>
        <Rules heading={t('guardian.upgradeTitle')} lines={upgrade} />
        <Rules heading={t('guardian.relationName')} lines={approach} />
        <Rules heading={confidant.word} lines={confidant.rules} />
        <ConfidantSeatPreview avatar={avatar} title={t('guardian.seatFxTitle')} />
      </ScrollView>
    </GuardianSheet>
  )
}

const Rules = ({ heading, lines }: { heading: string; lines: readonly string[] }) => (
  <>
    <Text role="heading" style={styles.heading}>
      {heading}
    </Text>
    {lines.map((line) => (
      <Text key={line} style={styles.line}>
        {line}
      </Text>
    ))}
  </>
)

const styles = StyleSheet.create({
  rules: { gap: spacing.s6, paddingBottom: spacing.sm },
  heading: { ...typography.h3, paddingTop: spacing.sm, color: GD.sheetText },
  line: { ...typography.bodySm, ...paragraph, color: GD.sheetTextSoft },
})
