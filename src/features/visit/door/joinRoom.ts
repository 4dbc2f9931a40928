import { getUserId } from '@protocol/rules/roomRoles'
import { logger } from '@/core/faults/logger'
import { getUser } from '@/core/session'
import { i18n } from '@/i18n/i18n'
import { keepAwake } from '@/platform/screen/keepAwake'
import { dialog } from '@/ui/sheets/dialog'
import { messagesStore } from '../chat/roomChat'
import { addSystemMessage } from '../chat/roomMessages'
import { attachRoomEvents, emitSocketEvent } from '../line/roomSocket'
import { socketAsk } from '../line/socketAsk'
import { loadRoom, showSeen } from '../loadRoom'
import { roomEffects } from '../roomEffects'
import { exitRoom, useRoomVisit } from '../roomVisit'
import { useRoom } from '../useRoom'
import { visit } from '../visit'
import { hearRecord } from '../voice/gap'
import { voiceEvents } from '../voice/voiceLink'
import { voiceLine } from '../voice/voiceState'
import type { JoinFailure } from './joinFailure'
import { prepareVoice, takeUpVoice } from './joinVoice'
import { departureFrom } from './leaveRoom'
import { passDoor, standOutside, type Welcome } from './passDoor'

/** Connection, timers and voice often want a join at the same moment: the first one counts. */
const GUARD_MS = 2000
/** The voice engine keeps the processor busy: the seats come first, if they come soon. */
const DRAWING_MS = 100
const VOICE_AFTER_MS = 600
const WARNING_AFTER_MS = 1500
/** So much later than the place the look from outside may come. Then the room shows once it is loaded. */
const LOOK_MS = 300

/** `isComplete`: the last join went through on the present live connection, which has told what had been missed. */
const newcomer = () => ({ isBusy: false, hasJoined: false, isComplete: false, waiting: new Set<() => void>() })
/** Of the present visit. */
let progress = newcomer()
visit.onStart(() => {
  progress = newcomer()
})

/** At once, or as soon as the present join and its guard are over. */
export function whenJoinIsFree(run: () => void): void {
  if (progress.isBusy) progress.waiting.add(run)
  else run()
}

/** Enters the room of the present visit, or makes sure of the place in it. Never fails. */
export async function handleJoinRoom(): Promise<void> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { signal } = visit
  const mine = progress
  if (!roomId || signal.aborted || mine.isBusy) return
  mine.isBusy = true
  if (mine.hasJoined) useRoom.setState({ phase: 'rejoining' })

  await Promise.all([departureFrom(roomId), prepareVoice(mine.hasJoined)])
  const outcome = signal.aborted ? null : await passDoor(roomId, mine.hasJoined)
  if (signal.aborted) return
  if (!outcome) return exitRoom()
  if (outcome.failure === null) await settleIn(roomId, outcome)
  else await turnAway(outcome.failure, outcome.error)

  useRoom.setState(({ phase }) => (phase === 'rejoining' ? { phase: 'joined' } : {}))
  visit.after(GUARD_MS, () => {
    mine.isBusy = false
    const waiting = [...mine.waiting]
    mine.waiting.clear()
    for (const run of waiting) run()
  })
}

/** The connection was gone for a moment: what happened meanwhile was missed. */
export function catchUp(): void {
  progress.isComplete = false
  if (progress.isBusy && useRoom.getState().phase === 'joined') readRoom()
  whenJoinIsFree(completeJoin)
}

/** The join that kept this one waiting may have begun too early. */
function completeJoin(): void {
  if (!progress.isComplete) handleJoinRoom()
}

async function settleIn(roomId: string, { answer, look }: Welcome): Promise<void> {
  const { signal } = visit
  const [stored, seen] = await Promise.all([getUser(), Promise.race([look, rest(LOOK_MS)])])
  if (signal.aborted) return
  const user = answer.member?.user
  const id = getUserId(user) || getUserId(stored)
  if (seen && stored) showSeen(seen, stored)
  useRoom.setState(({ me }) => ({ me: { ...me, id } }))

  const { equippedCarUrl: carUrl = null, equippedCarAnimationUrl: carAnimationUrl = null } = user ?? {}
  if (!progress.hasJoined && (carUrl || carAnimationUrl)) roomEffects.post('car', { carUrl, carAnimationUrl })
  progress.hasJoined = true
  keepAwake('room', true)

  // Before the room is loaded: whoever came in between would be missing from then on.
  attachRoomEvents(roomId)
  progress.isComplete = emitSocketEvent('voice:join_room', { roomId })
  // What was said before takes the place of all lines there are, so the warning comes after it.
  const history = socketAsk('voice:get_messages', { roomId }, { answer: 'voice:messages_history' }).catch(() => {})
  Promise.all([history, rest(WARNING_AFTER_MS)]).then(() => {
    if (!signal.aborted) warn()
  })
  const loading = readRoom()
  Promise.race([loading.then(() => rest(DRAWING_MS)), rest(VOICE_AFTER_MS)])
    // The next visit may have begun before the load of this one ended.
    .then(() => (signal.aborted ? undefined : takeUpVoice(answer)))
    .catch((error) => logger.error(error, { step: 'voice after join', roomId }))
  await loading
}

/** The own microphone follows what the room's record says of it. */
async function readRoom(options?: Parameters<typeof loadRoom>[0]): Promise<void> {
  const { signal } = visit
  await loadRoom(options)
  if (!signal.aborted) hearRecord()
}

/** Without an answer about the past, as when the line breaks again, the warning of the last join still stands there. */
function warn(): void {
  const warning = i18n.t('liveRoom:system.contentWarning')
  const isThere = messagesStore.get().some((line) => line.type === 'system' && line.words[0] === warning)
  if (!isThere) addSystemMessage(warning)
}

/** Never ends when the visit does. */
const rest = (ms: number) => new Promise<void>((resolve) => visit.after(ms, resolve))

async function turnAway(failure: JoinFailure, error: unknown): Promise<void> {
  const { signal } = visit
  // Somebody inside stays there. What they missed may still be had.
  if (failure === 'nothing') {
    if (!progress.hasJoined) return
    // Nobody else would try it again. Where it was given up, people may.
    const { voice } = useRoom.getState()
    if (voice.state === 'off' && voiceLine(voice) !== 'gone') voiceEvents.emit('lost')
    return readRoom({ isQuiet: true })
  }
  standOutside('failed')

  const t = i18n.bind('liveRoom')
  if (failure === 'notAllowed') {
    const [title, message] = [t('room.cannotJoin'), t('room.notAllowedToJoin')]
    await dialog.tell({ title, message, tone: 'error', icon: 'ban-outline' })
  } else {
    await dialog.fail(error, { title: t('room.error'), fallback: t('room.joinFailed') })
  }
  // However the notice was closed: behind it there is no room.
  if (!signal.aborted) await exitRoom()
}
