import { ScrollView, StyleSheet } from 'react-native'
import { go } from '@/core/pages/navigation'
import { useText } from '@/i18n/useText'
import { ActionList } from '@/ui/lists/ActionList'
import { Screen } from '@/ui/Screen'
import { spacing } from '@/ui/theme'
import { useSupportUnread } from './useSupportUnread'

/** The ways to get help. */
export function HelpCenterScreen() {
  const t = useText('screens')
  const { count } = useSupportUnread()

  return (
    <Screen title={t('helpCenter.title')}>
      <ScrollView contentContainerStyle={styles.content}>
        <ActionList
          look="card"
          items={[
            {
              label: t('helpCenter.liveChat'),
              text: t('helpCenter.liveChatSub'),
              icon: 'headset-outline',
              count,
              run: () => go('SupportChat'),
            },
            {
              label: t('support.pastRequests'),
              text: t('helpCenter.pastSub'),
              icon: 'time-outline',
              run: () => go('SupportHistory'),
            },
            {
              label: t('helpCenter.feedback'),
              text: t('helpCenter.feedbackSub'),
              icon: 'chatbubble-ellipses-outline',
              run: () => go('CreateTicket', { subject: 'Feedback' }),
            },
          ]}
        />
      </ScrollView>
    </Screen>
  )
}

const styles = StyleSheet.create({ content: { padding: spacing.lg } })
