import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { colors, spacing, typography } from '@/ui/theme'
import { SupportBadge } from './SupportBadge'

type SupportWelcomeProps = {
  connect: () => void
  isConnecting: boolean
  /** What is to be said of the last chat. */
  last: ReactNode
  /** Questions to choose from. */
  children: ReactNode
}

/** Before anything is written: what can be asked, and the way to a person. */
export function SupportWelcome({ connect, isConnecting, last, children }: SupportWelcomeProps) {
  const t = useText('screens')
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.page} contentContainerStyle={styles.content}>
      {last}
      <View style={styles.greeting}>
        <SupportBadge size={64} />
        <Text role="heading" style={styles.title}>
          {t('supportChat.welcomeTitle')}
        </Text>
        <Text style={styles.text}>{t('supportChat.welcomeTextBot')}</Text>
      </View>
      {children}
      <Button
        kind="outline"
        icon="headset"
        label={t('supportChat.connectAgent')}
        busy={isConnecting}
        onPress={connect}
      />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: spacing.lg, padding: spacing.lg },
  greeting: { alignItems: 'center', gap: spacing.sm },
  title: { ...typography.h2, textAlign: 'center', color: colors.text },
  text: { ...typography.body, textAlign: 'center', color: colors.textSecondary },
})
