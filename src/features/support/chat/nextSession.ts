import type { SupportSession } from '@protocol/support'

const stages = ['bot', 'queue', 'human', 'closed']

export type ShownChat = {
  session: SupportSession | null
  /** Tells of the chat that has just ended, until the next one begins. */
  ended: { id: string; isUnread: boolean } | null
}

/** How the server came to tell of it. An answer to an own action may be late: others have gone on meanwhile. */
type Way = 'answer' | 'news'

/** The chat that the page shows, once the server has told of one. `hasEnded`: that one was over before. */
export function nextSession(
  now: SupportSession | null,
  told: SupportSession,
  way: Way,
  hasEnded: boolean,
): SupportSession | null {
  const isSame = now?._id === told._id
  const isClosed = told.stage === 'closed'
  // What is over stays over. The next question begins another chat, whose place an older one doesn't take.
  if (hasEnded && !(isSame && isClosed)) return now
  if (now && !isSame && isClosed && now.stage !== 'closed') return now
  if (isSame && way === 'answer' && stages.indexOf(told.stage) < stages.indexOf(now.stage)) return now
  return told
}

/** What a load says of an ended chat. Old ones are worth a card only if something is left to do. */
export function endedCard(before: ShownChat, { _id, stage, canRate }: SupportSession, isUnread: boolean) {
  if (stage !== 'closed') return null
  const wasOpen = before.session?._id === _id && before.session.stage !== 'closed'
  return wasOpen || before.ended?.id === _id || canRate || isUnread ? { id: _id, isUnread } : null
}
