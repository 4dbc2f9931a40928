import { StyleSheet, Text, View } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { colors, paragraph, spacing, typography } from '@/ui/theme'
import { SupportCard } from './SupportCard'

type EndedCardProps = {
  id: string
  /** The team has written something that nobody has read. */
  isUnread: boolean
  onView: () => void
}

/** The last chat is over, and can be read again. */
export function EndedCard({ id, isUnread, onView }: EndedCardProps) {
  const t = useText('screens')
  const view = () => {
    onView()
    go('SupportHistoryChat', { sessionId: id })
  }
  return (
    <SupportCard>
      <View style={styles.news}>
        <Icon name="checkmark-circle" size={28} color={colors.success} />
        <View style={styles.words}>
          <Text style={styles.title}>{t('supportChat.ended.title')}</Text>
          <Text style={[styles.text, isUnread && styles.unread]}>
            {t(isUnread ? 'supportChat.ended.newReply' : 'supportChat.ended.text')}
          </Text>
        </View>
      </View>
      <Button kind={isUnread ? 'main' : 'outline'} label={t('supportChat.ended.view')} onPress={view} />
    </SupportCard>
  )
}

const styles = StyleSheet.create({
  news: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  // Beside the mark, in Arabic too.
  words: { flex: 1, alignItems: 'flex-start', gap: spacing.s2 },
  title: { ...typography.h3, color: colors.text },
  text: { ...typography.bodySm, ...paragraph, color: colors.textSecondary },
  unread: { color: colors.text },
})
