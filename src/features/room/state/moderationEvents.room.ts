import type { BannedUser } from '@protocol/roomOrder'
import { getUserId, viewerRole } from '@protocol/rules/roomRoles'
import { pause } from '@/core/pause'
import { pushToast } from '@/features/notifications/toasts'
import { applyChange } from '@/features/visit/applyChange'
import { messagesStore } from '@/features/visit/chat/roomChat'
import { addSystemMessage } from '@/features/visit/chat/roomMessages'
import { endVisitByServer } from '@/features/visit/door/endVisitByServer'
import { addRoomEvents, emitSocketEvent } from '@/features/visit/line/roomSocket'
import { currentRoomId } from '@/features/visit/roomVisit'
import { addRoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { inWords } from '@/ui/sheets/codeSentences'
import { dialog, type Question } from '@/ui/sheets/dialog'
import { colors } from '@/ui/theme'
import { resolveActorName } from './actorName'
import { handleTakeSeat } from './ownSeat'

declare module '@/features/visit/useRoom' {
  interface RoomState {
    /** Null until it has been asked for. */
    bannedUsers: readonly BannedUser[] | null
  }
}
addRoomState({ bannedUsers: null })

const t = i18n.bind('liveRoom')
const isMe = (id: string | undefined) => Boolean(id) && id === useRoom.getState().me.id

/** The last invitation that came: the server may send each twice. */
let lastInvitation = ''
/** What the open questions are about, with how to close each. */
let questions = new Map<string, () => void>()
/** Whose question is open or has only just gone, until their next one may come. */
let turns = new Map<string, Promise<unknown>>()
visit.onStart(() => {
  lastInvitation = ''
  questions = new Map()
  turns = new Map()
})

/** For questions that may settle themselves before anybody answers. They end with the visit, too. */
function untilSettled(about: string): AbortSignal {
  const over = new AbortController()
  const end = () => over.abort()
  visit.signal.addEventListener('abort', end)
  questions.set(about, end)
  return over.signal
}
const settle = (about: string) => questions.get(about)?.()

/** Time enough for a press below, such as on the way out. */
const FREE_MS = 3000

/** Whoever asks again and again mustn't keep people from everything else. Others needn't wait for them. */
async function askInTurn(who: string, question: Question & { until: AbortSignal }): Promise<boolean | null> {
  const mine = turns
  while (mine.has(who)) await mine.get(who)
  const answer = dialog.decide(question)
  const end = () => mine.delete(who)
  // One that has settled itself by now doesn't show.
  if (!question.until.aborted) mine.set(who, answer.then(() => pause(FREE_MS)).then(end))
  return answer
}

addRoomEvents({
  async 'voice:mic_request'({ user }) {
    const { room, me } = useRoom.getState()
    const targetUserId = getUserId(user)
    const about = `microphone ${targetUserId}`
    // They may tap again and again.
    const mine = questions
    if (!targetUserId || viewerRole(room, me.id) === 'user' || mine.has(about)) return
    const isApproved = await askInTurn(about, {
      title: t('mic.micRequest'),
      message: t('mic.micRequestMessage', { name: resolveActorName(user, t('system.someone')) }),
      icon: 'mic-outline',
      yes: t('members.approve'),
      no: t('members.deny'),
      isNews: true,
      until: untilSettled(about),
    })
    mine.delete(about)
    if (!isApproved) return
    const seatNumber = useRoom.getState().seats.indexOf(null) + 1
    if (seatNumber) emitSocketEvent('voice:invite_to_seat', { roomId: currentRoomId(), targetUserId, seatNumber })
    else dialog.tell({ title: t('room.error'), message: t('members.noSeatsMessage'), tone: 'error' })
  },

  async 'voice:seat_invitation'({ seatNumber, invitedBy, expiresAt }) {
    const invitation = `${seatNumber}:${expiresAt ? new Date(expiresAt).getTime() : ''}`
    if (!seatNumber || invitation === lastInvitation) return
    lastInvitation = invitation
    const name = resolveActorName(invitedBy, t('seat.host'))
    const { signal } = visit
    const answer = await askInTurn('invitation', {
      title: t('seat.invitation'),
      message: t('seat.seatInvitationMessage', { name, seatNumber }),
      icon: 'mic-outline',
      iconColor: colors.success,
      yes: t('members.accept'),
      no: t('members.deny'),
      isNews: true,
      until: untilSettled(`seat ${seatNumber}`),
    })
    if (signal.aborted) return
    if (answer) await handleTakeSeat(seatNumber, true)
    // Whoever only closes the question may still think it over.
    if (answer === false) emitSocketEvent('voice:decline_seat_invitation', { roomId: currentRoomId(), seatNumber })
  },

  'voice:seat_pending_cleared': ({ seatNumber }) => settle(`seat ${seatNumber}`),
  // They have a seat by now, or are about to.
  'voice:seat_pending': ({ user }) => settle(`microphone ${getUserId(user)}`),
  'room:seat_taken': ({ user }) => settle(`microphone ${getUserId(user)}`),
  'room:user_left': ({ userId, user }) => settle(`microphone ${getUserId(userId) || getUserId(user)}`),

  'room:closed': ({ message }) =>
    endVisitByServer({
      title: t('room.roomClosed'),
      message: inWords(message) || t('room.roomClosedMessage'),
      icon: 'close-circle-outline',
    }),
  'room:force_closed': ({ message }) =>
    endVisitByServer({
      title: t('room.roomClosed'),
      message: inWords(message) || t('room.roomClosedByAdmin'),
      icon: 'close-circle-outline',
    }),
  'voice:kicked_from_room'({ userId, targetUserId, message }) {
    if (!isMe(userId || targetUserId)) return
    const text = inWords(message) || t('members.removedFromRoomMessage')
    endVisitByServer({ title: t('members.removedFromRoom'), message: text, icon: 'ban-outline' })
  },
  'voice:banned_from_room'({ userId, targetUserId, message }) {
    if (!isMe(userId || targetUserId)) return
    const text = inWords(message) || t('members.bannedFromRoomMessage')
    endVisitByServer({ title: t('members.bannedFromRoom'), message: text, icon: 'ban-outline' })
  },

  'voice:chat_cleared'(data) {
    messagesStore.set([])
    addSystemMessage(t.parts('system.chatsCleared', { name: { name: resolveActorName(data) } }))
  },
  'voice:chat_locked'(data) {
    if (!applyChange('voice:chat_locked', data)) return
    addSystemMessage(t.parts('system.chatLocked', { name: { name: resolveActorName(data) } }))
  },
  'voice:chat_unlocked'(data) {
    if (!applyChange('voice:chat_unlocked', data)) return
    addSystemMessage(t.parts('system.chatUnlocked', { name: { name: resolveActorName(data) } }))
  },

  'voice:banned_users': ({ bannedUsers }) =>
    useRoom.setState({ bannedUsers: Array.isArray(bannedUsers) ? bannedUsers : [] }),
  'voice:user_unbanned'({ targetUserId, user }) {
    const id = targetUserId || getUserId(user)
    useRoom.setState(({ bannedUsers }) => ({
      bannedUsers: id && bannedUsers ? bannedUsers.filter(({ kickedUser }) => kickedUser?._id !== id) : bannedUsers,
    }))
    addSystemMessage(t.parts('system.userUnbanned', { name: { name: resolveActorName(user ?? targetUserId) } }))
  },

  'voice:rate_limited'({ retryAfterMs, event }) {
    const seconds = Math.max(1, Math.ceil((Number(retryAfterMs) || 0) / 1000))
    console.warn(`Refused for ${seconds} s: ${typeof event === 'string' ? event : '(unknown)'}`)
    pushToast({ type: 'warning', title: t('room.info'), message: t('room.rateLimited', { seconds }) })
  },
})
