import { StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, typography } from '@/ui/theme'

const goals = ['classic', 'quick', 'royale'] as const

type LudoRulesModalProps = { visible: boolean; mode: number; onClose: () => void }

/** How classic Ludo is played. */
export function LudoRulesModal({ visible, mode, onClose }: LudoRulesModalProps) {
  const t = useText('liveRoom')
  const rules = [
    t('classicLudo.rule.six'),
    t('classicLudo.rule.capture'),
    t('classicLudo.rule.home'),
    t('classicLudo.rule.goldenDie'),
    t('classicLudo.rule.magnet'),
    t('classicLudo.rule.bomb'),
    t(`classicLudo.rule.${goals[mode] ?? 'classic'}`),
    t('classicLudo.rule.end'),
  ]
  return (
    <Sheet visible={visible} kind="card" title={t('classicLudo.rules')} onClose={onClose}>
      <Text style={styles.text}>{rules.map((rule, i) => `${i + 1}. ${rule}`).join('\n')}</Text>
    </Sheet>
  )
}

const styles = StyleSheet.create({ text: { ...typography.bodyLg, lineHeight: 26, color: colors.text } })
