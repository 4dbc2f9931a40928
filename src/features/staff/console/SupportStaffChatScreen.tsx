/*
 * Puts together the page on which staff read and answer one support chat. It first checks the
 * right to the support area, then mounts a Console for the session id. The Console takes the
 * messages from the thread and the session from chat.state, which the thread's load fills, so one
 * catchUp renews both. Who may write or change the topic is worked out from the session on each
 * render and not kept as state.
 */
import { staffRights } from '@protocol/rules/staffRights'
import { useNavigation, useRoute } from '@react-navigation/native'
import { type ReactNode, useEffect, useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import type { RouteParams } from '@/core/pages/routes'
import { useSessionUser } from '@/core/session'
import { saysGone } from '@/core/stillThere'
import { useStoreValue } from '@/core/valueStore'
import { SupportFrame } from '@/features/support/chat/SupportPage'
import { SupportThreadView } from '@/features/support/chat/SupportThreadView'
import { useSupportThread } from '@/features/support/chat/useSupportThread'
import { PageHeader } from '@/ui/PageHeader'
import { StateView } from '@/ui/StateView'
import { colors, spacing, typography } from '@/ui/theme'
import { renewIfRefused } from '../lostRights'
import { ConsoleHeader } from './ConsoleHeader'
import { type ConsoleSheet, ConsoleSheets } from './ConsoleSheets'
import { dateTR, staffWords } from './consoleTexts'
import { HolderBanner } from './HolderBanner'
import { PaymentBox } from './PaymentBox'
import { StaffComposer } from './StaffComposer'
import { staffChatOf } from './staffChat'
import { TopicBar } from './TopicBar'
import { UserCard } from './UserCard'
import { useStaffMember } from './useStaffMember'

/** Somebody's chat with support, as those see it who answer. Turkish in every language. */
export function SupportStaffChatScreen() {
  const { sessionId } = useRoute().params as RouteParams['SupportStaffChat']
  // A user of null doesn't count as lacking the right, so being signed out doesn't bring up the
  // refusal.
  const hasNoRight = useSessionUser((user) => user !== null && !staffRights(user).areas.includes('support'))
  // What somebody has told support goes with the right to read it.
  if (hasNoRight) {
    return (
      <NoChat>
        <StateView icon="lock-closed-outline" title="Bu panel için yetkin yok" />
      </NoChat>
    )
  }
  // A reply for one person must never go to the next.
  return <Console key={sessionId} sessionId={sessionId} />
}

/**
 * The key set above mounts this anew for another session id, so the chat, the open card and the
 * open sheet belong to one chat.
 */
function Console({ sessionId }: { sessionId: string }) {
  // Passed as a function, so that the chat is looked up on mounting and not on each render.
  const [chat] = useState(() => staffChatOf(sessionId))
  const shown = useSupportThread(chat.thread)
  const { session, user } = useStoreValue(chat.state)
  const member = useStaffMember()
  const [isCardOpen, setCardOpen] = useState(false)
  const [sheet, setSheet] = useState<ConsoleSheet | null>(null)
  useSocketEvents({
    'support:staff_update': (update) => {
      // Updates of other chats are passed over. The event serves as a signal: the data itself
      // comes through catchUp.
      if (update.sessionId === sessionId) chat.thread.catchUp()
    },
  })
  const { error } = shown.query
  // A 403 refreshes the user. If the right turns out to be gone, hasNoRight above replaces the
  // whole chat.
  useEffect(() => renewIfRefused(error), [error])
  if (!session) {
    // Without a session, a finished load or an error that says it is gone means the chat wasn't
    // found; otherwise the query shows its own state. A chat once loaded stays on screen when a
    // later load fails, because the store keeps its session.
    const isUnknown = saysGone(error)
    return (
      <NoChat>
        {shown.isLoaded || isUnknown ? (
          <StateView icon="chatbubbles-outline" title="Sohbet bulunamadı" />
        ) : (
          <StateView query={shown.query} />
        )}
      </NoChat>
    )
  }

  const isClosed = session.stage === 'closed'
  // Without a user member.id is '', which doesn't equal the undefined of an unassigned chat, so
  // such a chat doesn't pass for one's own.
  const isMine = session.assignedTo?._id === member.id
  // A missing canWrite counts as no, and a closed chat takes no reply whatever the flag says.
  const canWrite = !isClosed && session.canWrite === true
  // Its last lines may have come as it ended.
  const isReader = isClosed ? isMine || !session.assignedTo : canWrite
  // More people may change the topic than may write: an admin, or the holder of a chat already
  // closed, can still open that sheet. The header's sheets and the composer need canWrite.
  return (
    <SupportFrame>
      <ConsoleHeader
        session={session}
        isCardOpen={isCardOpen}
        onCard={() => setCardOpen(!isCardOpen)}
        onSheet={canWrite ? setSheet : undefined}
      />
      <TopicBar
        session={session}
        onPress={member.isAdmin || isMine || canWrite ? () => setSheet('topic') : undefined}
      />
      {session.context && <PaymentBox context={session.context} isAdmin={member.isAdmin} />}
      {isCardOpen && user && <UserCard user={user} session={session} />}
      <HolderBanner chat={chat} session={session} isMine={isMine} isAdmin={member.isAdmin} />
      <SupportThreadView
        thread={chat.thread}
        // Who only looks on reads for nobody else.
        shown={{ ...shown, isSeen: shown.isSeen && isReader }}
        words={staffWords}
      />
      {isClosed && <Text style={styles.closed}>Sohbet kapalı · {dateTR(session.closedAt)}</Text>}
      {canWrite && <StaffComposer chat={chat} lines={shown.lines} onCanned={() => setSheet('canned')} />}
      <ConsoleSheets chat={chat} session={session} open={sheet} onClose={() => setSheet(null)} ownId={member.id} />
    </SupportFrame>
  )
}

/** Says why there is none. */
function NoChat({ children }: { children: ReactNode }) {
  const navigation = useNavigation()
  return (
    <SupportFrame>
      <PageHeader title="Destek" onBack={navigation.goBack} />
      {children}
    </SupportFrame>
  )
}

const styles = StyleSheet.create({
  closed: { ...typography.bodySm, padding: spacing.lg, color: colors.textSecondary, textAlign: 'center' },
})
