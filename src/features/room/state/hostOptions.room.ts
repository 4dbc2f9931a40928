import { ApiError } from '@protocol/apiError'
import { newest } from '@/core/newest'
import { pushToast } from '@/features/notifications/toasts'
import { addSystemMessage } from '@/features/visit/chat/roomMessages'
import { isOnline } from '@/features/visit/line/isOnline'
import { addRoomEvents, emitSocketEvent } from '@/features/visit/line/roomSocket'
import { loadRoom } from '@/features/visit/loadRoom'
import * as seats from '@/features/visit/people/seats'
import { roomLayers } from '@/features/visit/roomLayers'
import { updateRoomSettings } from '@/features/visit/roomsApi'
import { useRoomVisit } from '@/features/visit/roomVisit'
import { type RoomState, useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import type { IconName } from '@/ui/Icon'
import { dialog } from '@/ui/sheets/dialog'
import { isBattleOn } from '../events/battle/battleState'
import { tellSeatNeeded } from './tellSeatNeeded'

const MODE_ANSWER_MS = 5000

const t = i18n.bind('liveRoom')
const tellDone = (title: string, message: string, icon: IconName) =>
  dialog.tell({ title, message, icon, tone: 'success' })

/** Changes one setting. True when the server has taken it, and nobody has pressed again since. A failure has been told. */
async function change(
  settings: Parameters<typeof updateRoomSettings>[1],
  failure: 'room.lockFailed' | 'room.unlockFailed' | 'room.updateFailed',
  isKnown: (error: ApiError) => boolean = () => false,
): Promise<boolean> {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  const { signal } = visit
  if (!roomId) return false
  const isNewest = newest(`room ${'password' in settings ? 'lock' : Object.keys(settings)}`)
  try {
    await updateRoomSettings(roomId, settings)
    return !signal.aborted && isNewest()
  } catch (error) {
    if (error instanceof ApiError && isKnown(error)) return false
    await dialog.fail(error, { title: t('room.error'), fallback: t(failure) })
    return false
  }
}

const setRoom = (fields: Partial<NonNullable<RoomState['room']>>) =>
  useRoom.setState(({ room }) => ({ room: room && { ...room, ...fields } }))
const setSettings = (fields: object) => useRoom.setState(({ settings }) => ({ settings: { ...settings, ...fields } }))

/** True when the room is locked now. */
export async function handleLockRoom(typed: string): Promise<boolean> {
  const password = typed.trim()
  if (!password) {
    const [title, message] = [t('room.error'), t('room.lockPasswordRequired')]
    await dialog.tell({ title, message, tone: 'error', icon: 'alert-circle-outline' })
    return false
  }
  if (!(await change({ password }, 'room.lockFailed'))) return false
  setRoom({ isPublic: false })
  tellDone(t('room.locked'), t('room.lockedWithPassword'), 'lock-closed-outline')
  return true
}

export async function handleUnlockRoom(): Promise<void> {
  if (!(await change({ isPublic: true, password: null }, 'room.unlockFailed'))) return
  setRoom({ isPublic: true })
  await tellDone(t('room.unlocked'), t('room.unlockedSuccessfully'), 'lock-open-outline')
}

const tellNotLocked = () =>
  pushToast({ type: 'error', title: t('room.notLocked'), message: t('room.lockBeforeHiding') })

/** Only a locked room can be hidden. */
export async function handleToggleHidden(): Promise<void> {
  const { settings, room } = useRoom.getState()
  const isHidden = settings?.isHidden !== true
  if (isHidden && room?.isPublic) return tellNotLocked()
  const isUnlocked = (error: ApiError) => {
    const isSo = error.error === 'ROOM_NOT_LOCKED'
    if (isSo) tellNotLocked()
    return isSo
  }
  if (!(await change({ isHidden }, 'room.updateFailed', isUnlocked))) return
  setSettings({ isHidden })
  await tellDone(t('room.success'), t(isHidden ? 'room.nowHidden' : 'room.nowVisible'), 'eye-outline')
}

/** Pictures in the chat are allowed until somebody forbids them. */
export async function handleToggleImages(): Promise<void> {
  const allowImages = useRoom.getState().settings?.allowImages === false
  if (!(await change({ allowImages }, 'room.updateFailed'))) return
  setSettings({ allowImages })
  const message = t(allowImages ? 'roomImage.nowOn' : 'roomImage.nowOff')
  pushToast({ type: 'success', title: t('room.success'), message })
}

/** Calls off the look at whether the server has followed. */
let stopWaiting = () => {}
addRoomEvents({ 'voice:mic_mode_changed': () => stopWaiting() })

/** Gives the room another number of seats, at once; the server's event follows. False: it can't now. */
export function handleChangeMicMode(maxSeats: number): boolean {
  const { activeRoomId: roomId } = useRoomVisit.getState()
  if (!roomId) return false
  // The teams need the seats as they are.
  if (isBattleOn(useRoom.getState())) {
    pushToast({ type: 'warning', title: t('room.modeLocked'), message: t('room.switchMicModeWarning') })
    return false
  }
  if (!isOnline() || !emitSocketEvent('voice:change_mic_mode', { roomId, maxSeats })) return false
  stopWaiting()
  stopWaiting = visit.after(MODE_ANSWER_MS, () => loadRoom())
  useRoom.setState(({ room, seats: slots }) => ({
    room: room && { ...room, maxSeats },
    seats: seats.resize(slots, maxSeats),
  }))
  addSystemMessage(t('room.micModeChanged', { count: maxSeats }))
  return true
}

export function handleToggleMusic(): void {
  if (useRoom.getState().mySeat !== null) roomLayers.open('music')
  else tellSeatNeeded()
}
