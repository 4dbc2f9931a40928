import type { SupportSession } from '@protocol/support'
import { useRoute } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import type { RouteParams } from '@/core/pages/routes'
import { createValueStore, useStoreValue } from '@/core/valueStore'
import { countAgain } from '@/features/chat/inbox/countAgain'
import { useText } from '@/i18n/useText'
import { Icon } from '@/ui/Icon'
import { StateView } from '@/ui/StateView'
import { colors, paragraph, spacing, typography } from '@/ui/theme'
import { SupportPage } from '../chat/SupportPage'
import { SupportThreadView } from '../chat/SupportThreadView'
import { createSupportThread } from '../chat/supportThread'
import { useUserWords } from '../chat/userWords'
import { useSupportThread } from '../chat/useSupportThread'
import { getSupportHistoryMessages, markSupportRead } from '../supportApi'
import { dateLabel } from './historyRows'

/** A chat with support that is over, to be read again. */
export function SupportHistoryChatScreen() {
  const { sessionId } = useRoute().params as RouteParams['SupportHistoryChat']
  return <Transcript key={sessionId} sessionId={sessionId} />
}

function Transcript({ sessionId }: { sessionId: string }) {
  const t = useText('screens')
  const words = useUserWords()
  const [{ thread, session: store }] = useState(() => createTranscript(sessionId))
  const shown = useSupportThread(thread)
  const session = useStoreValue(store)
  return (
    <SupportPage title={t('supportChat.history.chatTitle')} subtitle={session ? dateLabel(session) : ''}>
      {shown.isLoaded ? (
        <SupportThreadView
          thread={thread}
          shown={shown}
          words={words}
          below={session?.stage === 'closed' ? <ClosedNote /> : null}
        />
      ) : (
        <StateView query={shown.query} failed={t('supportChat.loadFailed')} />
      )}
    </SupportPage>
  )
}

function createTranscript(sessionId: string) {
  const session = createValueStore<SupportSession | undefined>(undefined)
  const thread = createSupportThread({
    own: 'user',
    load: () => getSupportHistoryMessages(sessionId),
    loaded: (answer) => session.set(answer.session),
    older: (before) => getSupportHistoryMessages(sessionId, before),
    markRead: () => markSupportRead(sessionId).then(() => countAgain('supportAnswers')),
  })
  return { thread, session }
}

function ClosedNote() {
  const t = useText('screens')
  return (
    <View style={styles.note}>
      <Icon name="lock-closed-outline" size={16} color={colors.textMuted} />
      <Text style={styles.text}>{t('supportChat.history.readOnly')}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm, marginTop: spacing.xl },
  text: { ...typography.bodySm, ...paragraph, flex: 1, color: colors.textSecondary },
})
