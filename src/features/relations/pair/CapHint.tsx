import { StyleSheet, Text } from 'react-native'
import { useText } from '@/i18n/useText'
import { paragraph, typography } from '@/ui/theme'
import { CP } from '../cpArt'

/** Friends come no closer than this. A press leads on, where they can be a couple. */
export function CapHint({ level, onAsk }: { level: number; onAsk?: () => void }) {
  const t = useText('screens')
  const link = (
    <Text key="link" role="link" aria-disabled={!onAsk} onPress={onAsk} style={[styles.link, !onAsk && styles.inert]}>
      {t('cpCenter.capLink')}
    </Text>
  )
  return <Text style={styles.text}>{t.parts('cpCenter.capHint', { level, link })}</Text>
}

const styles = StyleSheet.create({
  text: { ...typography.bodySm, ...paragraph, color: CP.textSub },
  link: { textDecorationLine: 'underline', color: CP.link },
  inert: { opacity: 0.6 },
})
