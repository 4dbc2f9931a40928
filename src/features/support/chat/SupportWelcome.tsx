import type { ReactNode } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/navigation'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { colors, spacing, typography } from '@/ui/theme'
import { EndedCard } from './EndedCard'
import { SupportBadge } from './SupportBadge'

type SupportWelcomeProps = {
  /** The last chat, if there is something to say of it. */
  ended: { id: string; isUnread: boolean } | null
  onView: () => void
  connect: () => void
  isConnecting: boolean
  /** How the last chat was. */
  rating: ReactNode
  /** Questions to choose from. */
  children: ReactNode
}

/** Before anything is written: what can be asked, and the way to a person. */
export function SupportWelcome({ ended, onView, connect, isConnecting, rating, children }: SupportWelcomeProps) {
  const t = useText('screens')
  const view = (sessionId: string) => {
    onView()
    go('SupportHistoryChat', { sessionId })
  }
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.page} contentContainerStyle={styles.content}>
      {ended && <EndedCard isUnread={ended.isUnread} onView={() => view(ended.id)} />}
      {rating}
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
