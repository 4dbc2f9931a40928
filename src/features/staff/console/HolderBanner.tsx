/*
 * Shows a strip while the chat waits in the queue or a colleague holds it. From the queue whoever
 * sees the strip may claim the chat, while taking it over from a colleague is offered to admins.
 * Either press runs the same action, which has the thread's catchUp as its refresh and tellRefused
 * for failures.
 */
import type { SupportSession } from '@protocol/support'
import { StyleSheet, Text, View } from 'react-native'
import { Button } from '@/ui/Button'
import { colors, radius, spacing, typography } from '@/ui/theme'
import { useAction } from '@/ui/useAction'
import { staffClaim } from '../staffSupportApi'
import { holderText } from './consoleTexts'
import { type StaffChat, tellRefused } from './staffChat'

type HolderBannerProps = { chat: StaffChat; session: SupportSession; isMine: boolean; isAdmin: boolean }

/** Nobody answers yet, or a colleague does. So two never answer one person unknowingly. */
export function HolderBanner({ chat, session, isMine, isAdmin }: HolderBannerProps) {
  const claim = useAction({
    // True: from a colleague.
    send: (force: boolean) => staffClaim(chat.sessionId, force),
    refresh: chat.thread.catchUp,
    failed: tellRefused,
  })
  const isWaiting = session.stage === 'queue'
  // Past the queue the strip is left for one case: stage human with somebody else as the holder.
  // The holder's own chat and a closed one show nothing.
  if (!isWaiting && (session.stage !== 'human' || isMine)) return null
  return (
    <View style={styles.banner}>
      <Text style={styles.text}>
        {isWaiting ? 'Bu talep sırada. Üstlen ya da doğrudan cevap yaz.' : holderText(session, isAdmin)}
      </Text>
      {(isWaiting || isAdmin) && (
        <Button label={isWaiting ? 'Üstlen' : 'Devral'} busy={claim.busy} onPress={() => claim.run(!isWaiting)} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    marginHorizontal: spacing.md,
    padding: spacing.s10,
    borderRadius: radius.md,
    backgroundColor: colors.primaryFade,
  },
  text: { ...typography.bodySm, flex: 1, color: colors.text },
})
