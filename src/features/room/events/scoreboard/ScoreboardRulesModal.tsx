import { StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Sheet } from '@/ui/sheets/Sheet'
import { colors, typography } from '@/ui/theme'
import { COUNT_BAR } from './scoreboardLook'

/** How points are collected and lost. */
export function ScoreboardRulesModal({ visible, close }: { visible: boolean; close: () => void }) {
  const t = useText('liveRoom')
  return (
    <Sheet
      visible={visible}
      onClose={close}
      kind="card"
      title={t('scoreboard.rulesTitle')}
      footer={<Button label={t('scoreboard.confirm')} colors={COUNT_BAR.gradient} onPress={close} />}
    >
      <Text style={styles.rules}>{t('scoreboard.rulesBody')}</Text>
    </Sheet>
  )
}

const styles = StyleSheet.create({ rules: { ...typography.body, color: colors.text } })
