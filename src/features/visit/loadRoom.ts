import { ApiError } from '@protocol/apiError'
import type { SessionUser } from '@protocol/auth'
import type { LiveRoomRecord, RoomDetails, RoomTheme } from '@protocol/room'
import { getUserId } from '@protocol/rules/roomRoles'
import { staffRights } from '@protocol/rules/staffRights'
import { call } from '@/core/calls/call'
import { untilConnected } from '@/core/connection/untilConnected'
import { concernsRoom } from '@/core/connection/useSocketEvents'
import { logger } from '@/core/faults/logger'
import { getUser } from '@/core/session'
import { hasSetting } from '@/features/people/hiddenNames'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { keepRoomEvents } from './line/roomSocket'
import { maskPeople } from './people/maskPeople'
import { buildMembers, seatBuilder } from './people/roomPeople'
import { fromServer, keepSlots, seatOf } from './people/seats'
import { changeRoom, type RoomChange } from './roomChanges'
import { roomParts } from './roomParts'
import { getRoomDetails } from './roomsApi'
import type { Viewer } from './roomTypes'
import { exitRoom, updateRoomInfo, useRoomVisit } from './roomVisit'
import { type RoomState, useRoom } from './useRoom'
import { visit } from './visit'
import { setVoice } from './voice/voiceLink'

type Loads = { present: Promise<boolean> | null; next: Promise<boolean> | null }
/** Of the present visit. */
let loads: Loads = { present: null, next: null }
visit.onStart(() => {
  loads = { present: null, next: null }
})

/**
 * Takes over the room as the server sees it. One load at a time: calls during one bring a single further one,
 * and wait for that. Never fails; `isQuiet` keeps a failure from the user.
 */
export async function loadRoom({ isQuiet = false } = {}): Promise<void> {
  const { signal } = visit
  // From now on: a call that got lost in a gap may fail only when the line is back.
  const until = untilConnected()
  const isLoaded = await queueLoad(loads)
  if (isLoaded || signal.aborted) return
  if (!isOnShow()) return offerRetry(until)
  if (isQuiet) return
  const t = i18n.bind('liveRoom')
  await dialog.tell({ title: t('room.error'), message: t('room.loadFailed'), tone: 'error', until })
  // A live connection that has outlived the gap brings no new join.
  if (until.aborted && !signal.aborted) await loadRoom()
}

const isOnShow = (): boolean => ['joined', 'rejoining'].includes(useRoom.getState().phase)

function queueLoad(queue: Loads): Promise<boolean> {
  if (!queue.present) {
    queue.present = load().finally(() => {
      queue.present = null
    })
    return queue.present
  }
  queue.next ??= queue.present.then(() => {
    queue.next = null
    return queueLoad(queue)
  })
  return queue.next
}

/** Whether it worked. */
async function load(): Promise<boolean> {
  const { signal } = visit
  const { activeRoomId } = useRoomVisit.getState()
  if (!activeRoomId || signal.aborted) return false

  const handOver = keepRoomEvents()
  try {
    const [details, user] = await Promise.all([getRoomDetails(activeRoomId), loadUser()])
    const events = handOver().filter(({ data }) => concernsRoom(data, activeRoomId))
    if (signal.aborted) return false
    useRoom.setState((now) => maskPeople(takeOver(now, details, user ? viewerOf(user) : now.me, events), now))
    setVoice({ isMicBanned: user?.micBanned === true })
    const { roomName, coverImage } = useRoom.getState().room ?? details.room
    updateRoomInfo(roomName, coverImage ?? null)
    return true
  } catch (error) {
    handOver()
    logger.error(error, { step: 'load room', roomId: activeRoomId })
    // Another page is on its way, with nothing to say about rooms.
    return error instanceof ApiError && error.kind === 'abandoned'
  }
}

const loadUser = (): Promise<SessionUser | null> => call('GET /auth/me').then(({ user }) => user, getUser)

/**
 * Shows the room to somebody who has just got a place, as it looked from outside a moment ago. Of a locked one outsiders
 * hear no names, and typing the password takes time: that one shows once it is loaded.
 */
export function showSeen(seen: RoomDetails, user: SessionUser): void {
  if (seen.room.isPublic === false || !seen.seats?.length || useRoom.getState().phase !== 'loading') return
  useRoom.setState((now) => ({ ...maskPeople(takeOver(now, seen, viewerOf(user), []), now), phase: 'arriving' }))
}

function viewerOf(user: SessionUser): Viewer {
  const { isAppStaff: isStaff } = staffRights(user)
  return { id: getUserId(user), isInvisible: hasSetting(user, 'isInvisible'), isStaff }
}

/** The answer in place of what was there, with the events that came since it was asked for on top. */
export function takeOver(
  now: RoomState,
  { room, settings, seats, pendingSeats, members }: RoomDetails,
  me: Viewer,
  events: readonly RoomChange[],
): RoomState {
  const listed = keepSlots(now.seats, fromServer(seats, pendingSeats, room.maxSeats, seatBuilder(room, me)))
  const answer: RoomState = {
    ...now,
    phase: now.phase === 'loading' || now.phase === 'arriving' ? 'joined' : now.phase,
    me,
    room: { ...room, maxSeats: listed.length },
    settings: settings ?? null,
    theme: themeOf(room),
    seats: listed,
    members: members ? buildMembers(members, { room, seats: listed, me }) : now.members,
    isHost: room.ownerPowers === true || (me.id !== '' && getUserId(room.host) === me.id),
  }
  for (const part of roomParts) Object.assign(answer, part.load?.(room))
  const present = events.reduce((state, event) => changeRoom(state, event), answer)
  return { ...present, mySeat: seatOf(present.seats, me.id) }
}

function themeOf({ customThemeUrl, currentTheme = null }: LiveRoomRecord): RoomTheme | null {
  if (!customThemeUrl) return currentTheme
  return { _id: 'custom', name: 'Custom', imageUrl: customThemeUrl, animationUrl: null }
}

/** There is no room behind this question. It ends by itself when the line is back; closing it in any way but "Retry" leaves. */
async function offerRetry(until: AbortSignal): Promise<void> {
  const { signal } = visit
  useRoom.setState({ phase: 'loading' })
  const t = i18n.bind('liveRoom')
  const isAgain = await dialog.ask({
    title: t('room.error'),
    message: t('room.loadFailed'),
    icon: 'close-circle-outline',
    yes: t('common:buttons.retry'),
    no: t('room.leave'),
    until,
  })
  if (signal.aborted) return
  return isAgain || until.aborted ? loadRoom() : exitRoom()
}
