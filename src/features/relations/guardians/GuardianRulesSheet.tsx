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
  const { word } = confidant
  const upgrade = [
    t(
      'guardian.upgradeRules1',
      'Koruma ilişkisi belirteçleri göndererek ya da mezat odasında hediye göndererek koruyucu değerini artırabilirsiniz,ve ilgili ilişki seviyesini yükseltebilirsiniz.',
    ),
    t('guardian.upgradeRules2', '1. Her 100 coins değerinde ilişki belirteci=100 koruyucu değeri'),
    t('guardian.upgradeRules3', '2. Mezat odasında her 100 mezat puanı=100 koruyucu değeri'),
  ]
  const approach = [
    t(
      'guardian.approach1',
      'Yöntem 1: ilişki belirteçleri gönderin. Belirteçleri kabul ettiklerinde koruyuculuk oluşturulabilir (koruyucu süresi 7 gün / 30 gün olabilir).',
    ),
    t(
      'guardian.approach2',
      'Yöntem 2: Mezat odasında teklif vererek koruyucu oluşturun (koruyucu türü ve süresi mezatçılar tarafından belirlenir).',
    ),
  ]
  return (
    <GuardianSheet
      visible={visible}
      title={t('guardian.learnAbout', 'Koruyucu hakkında bilgi edinin')}
      onClose={onClose}
    >
      <ScrollView nestedScrollEnabled style={{ maxHeight: 0.7 * height }} contentContainerStyle={styles.rules}>
        <Rules heading={t('guardian.upgradeTitle', 'İlişki yükseltme')} lines={upgrade} />
        <Rules heading={t('guardian.relationName', 'Koruma İlişkisi')} lines={approach} />
        <Rules heading={word} lines={confidant.rules} />
        <ConfidantSeatPreview avatar={avatar} title={t('guardian.seatFxTitle', '{{word}} koltuk efekti', { word })} />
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
