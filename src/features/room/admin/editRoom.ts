import { ApiError } from '@protocol/apiError'
import type { LiveRoomRecord } from '@protocol/room'
import { create } from 'zustand'
import { upload } from '@/core/calls/upload'
import { cropFields } from '@/features/visit/roomSummary'
import { coverFile } from '@/features/visit/roomsApi'
import { currentRoomId } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import type { CroppedFile } from '@/ui/pictures/cropMedia'
import { dialog } from '@/ui/sheets/dialog'
import { onRoomUpdated } from '../state/roomActions'

const TIMEOUT_MS = 60_000
const SHORTEST_NAME = 3
export const LONGEST_NAME = 50

/** How an editor sees the room: with what they have confirmed already. */
export type RoomDraft = { roomName: string; roomTag: string; announcement: string; cover: CroppedFile | null }

type Face = Pick<LiveRoomRecord, 'roomName' | 'roomTag' | 'announcement' | 'coverImage' | 'coverPendingSince'>

type Edits = {
  /** What could not be saved. It stays in view and goes out with the next edit, until the room itself changes. */
  unsaved: Partial<RoomDraft>
  /** What the room looked like then. */
  face: string
  /** Confirmed, but not answered. The first one is on its way. */
  waiting: readonly Partial<RoomDraft>[]
}

const noEdits: Edits = { unsaved: {}, face: '', waiting: [] }
export const useRoomEdits = create<Edits>(() => noEdits)

/** Ends with the last edit of this visit. */
let line = Promise.resolve()
visit.onStart(() => {
  line = Promise.resolve()
  useRoomEdits.setState(noEdits)
})

/** Arrivals change the record too, but not this. */
const faceOf = ({ roomName, roomTag, announcement, coverImage, coverPendingSince }: Partial<Face>): string =>
  JSON.stringify([roomName, roomTag, announcement, coverImage, coverPendingSince])

export function draftOf(room: Partial<Face> | null, { unsaved, face, waiting }: Edits): RoomDraft {
  const { roomName, roomTag, announcement } = room ?? {}
  const known = { roomName: roomName ?? '', roomTag: roomTag || 'Chat', announcement: announcement ?? '', cover: null }
  return Object.assign(known, face === faceOf(room ?? {}) && unsaved, ...waiting)
}

/** Whoever opens the room's info again sees the room as it is. */
export const forgetUnsaved = (): void => useRoomEdits.setState({ unsaved: {} })

/** Shows an edit at once and saves it after those before it. Ends when it has been answered. */
export function editRoom(edit: Partial<RoomDraft>): Promise<void> {
  const { signal } = visit
  useRoomEdits.setState(({ waiting }) => ({ waiting: [...waiting, edit] }))
  line = line.then(() => (signal.aborted ? undefined : save(edit, signal)))
  return line
}

async function save(edit: Partial<RoomDraft>, signal: AbortSignal): Promise<void> {
  // Not what waits behind it: that may still be refused.
  const draft = draftOf(useRoom.getState().room, { ...useRoomEdits.getState(), waiting: [edit] })
  const outcome = await send(draft)
  if (signal.aborted) return

  if ('failure' in outcome) {
    const { unsaved, face } = useRoomEdits.getState()
    settle({ ...(face === presentFace() && unsaved), ...edit })
    return outcome.failure()
  }
  const { room, coverPendingApproval } = outcome
  const coverPendingSince = room?.coverPendingSince || new Date().toISOString()
  onRoomUpdated(coverPendingApproval ? { ...room, coverPendingSince } : room)
  const { cover: _, ...texts } = draft
  settle(room ? {} : texts)
  if (coverPendingApproval) tellPending()
}

const presentFace = () => faceOf(useRoom.getState().room ?? {})

/** The first edit has been answered. */
const settle = (unsaved: Partial<RoomDraft>) =>
  useRoomEdits.setState(({ waiting }) => ({ unsaved, face: presentFace(), waiting: waiting.slice(1) }))

type Saved = { room?: Partial<LiveRoomRecord>; coverPendingApproval?: boolean }

async function send({ roomName, roomTag, announcement, cover }: RoomDraft): Promise<Saved | { failure: () => void }> {
  const name = roomName.trim()
  if (name.length < SHORTEST_NAME) return { failure: () => tellInvalid('room.validationMin') }
  if (name.length > LONGEST_NAME) return { failure: () => tellInvalid('room.validationMax') }

  const texts = { roomName: name, roomTag: roomTag.toLowerCase(), announcement }
  const picture = cover && { ...(cover.crop && cropFields(cover.crop)), coverImage: coverFile(cover.file) }
  const id = currentRoomId()
  try {
    return (
      (await upload('PUT /voice/rooms/:id/edit', { id }, { ...texts, ...picture }, { timeoutMs: TIMEOUT_MS })) ?? {}
    )
  } catch (error) {
    return { failure: () => tellFailure(error) }
  }
}

const t = i18n.bind('liveRoom')

function tellInvalid(reason: 'room.validationMin' | 'room.validationMax'): void {
  dialog.tell({ title: t('room.validationTitle'), message: t(reason), tone: 'warning' })
}

function tellFailure(error: unknown): void {
  const status = error instanceof ApiError ? error.status : undefined
  const fallback = status ? t('room.serverError', { status }) : t('room.failedUpdateRoom')
  dialog.fail(error, { title: t('room.error'), fallback, icon: 'alert-circle-outline' })
}

function tellPending(): void {
  const [title, message] = [t('screens:approval.pendingTitle'), t('screens:approval.coverMessage')]
  dialog.tell({ title, message, tone: 'success', icon: 'time-outline' })
}
