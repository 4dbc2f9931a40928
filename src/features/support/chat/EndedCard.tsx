import { StyleSheet, Text, View } from 'react-native'
import { useText } from '@/i18n/useText'
import { Button } from '@/ui/Button'
import { Icon } from '@/ui/Icon'
import { colors, spacing, typography } from '@/ui/theme'
import { SupportCard } from './SupportCard'

type EndedCardProps = {
  /** The team has written something that nobody has read. */
  isUnread: boolean
  onView: () => void
}

/** The last chat is over, and can be read again. */
export function EndedCard({ isUnread, onView }: EndedCardProps) {
  const t = useText('screens')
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
      <Button kind={isUnread ? 'main' : 'outline'} label={t('supportChat.ended.view')} onPress={onView} />
    </SupportCard>
  )
}

const styles = StyleSheet.create({
  news: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  words: { flex: 1, gap: spacing.s2 },
  title: { ...typography.h3, color: colors.text },
  text: { ...typography.bodySm, color: colors.textSecondary },
  unread: { color: colors.text },
})
