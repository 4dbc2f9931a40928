import type { SupportSession, SupportUserCard } from '@protocol/support'
import { isLost } from '@/core/calls/requestKeys'
import { keptForSession } from '@/core/keptForSession'
import { createValueStore } from '@/core/valueStore'
import type { SupportDraft } from '@/features/support/chat/supportSending'
import { createSupportThread } from '@/features/support/chat/supportThread'
import { renewIfRefused } from '../lostRights'
import { staffFailed } from '../staffNotices'
import { staffGetMessages, staffGetSession, staffMarkRead, staffSend } from '../staffSupportApi'

export const MAX_REPLY = 1000

export type StaffChat = ReturnType<typeof createStaffChat>

const texts = {
  ALREADY_CLAIMED: 'Bu sohbeti başka bir temsilci aldı.',
  NOT_YOUR_SESSION: 'Bu sohbet başka bir temsilcide.',
  SESSION_CLOSED: 'Sohbet kapalı.',
  BAD_IMAGE: 'Bu dosya gönderilemiyor (JPG/PNG/WEBP, en fazla 5 MB).',
}

/** Why the chat didn't take something. Whoever writes on meanwhile isn't interrupted. */
export function tellRefused(error: unknown): Promise<void> {
  renewIfRefused(error)
  return staffFailed(error, { texts, isNews: true })
}

/** Somebody's chat with support, for one of those who answer. What they write outlives the page. */
export const staffChatOf = keptForSession(createStaffChat)

export function createStaffChat(sessionId: string) {
  const state = createValueStore<{ session?: SupportSession; user?: SupportUserCard }>({})
  /** What is being typed. It stays while a colleague holds the chat. */
  const reply = createValueStore('')

  const thread = createSupportThread({
    own: 'staff',
    load: () => staffGetSession(sessionId),
    loaded({ session, user }) {
      if (session?._id) state.set({ session, user })
    },
    older: (before) => staffGetMessages(sessionId, before),
    async send({ text, photo }: SupportDraft) {
      try {
        const lines = await staffSend(sessionId, text, photo)
        // Whoever writes holds the chat from now on.
        thread.catchUp()
        return lines
      } catch (error) {
        // It may have arrived all the same. Then nothing has failed.
        if (isLost(error)) await thread.catchUp()
        throw error
      }
    },
    sendFailed: tellRefused,
    markRead: () => staffMarkRead(sessionId),
  })

  return {
    sessionId,
    state,
    reply,
    thread,

    /** Only begins the reply: nothing is sent. */
    insert: (text: string) => reply.set((typed) => (typed ? `${typed} ${text}` : text).slice(0, MAX_REPLY)),
  }
}
