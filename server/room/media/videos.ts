import { randomBytes } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import { type VideoQueueItem, type VideoQueueMessage, type VideoSnapshot, YTState } from '@protocol/roomMedia'
import { viewerRole } from '@protocol/rules/roomRoles'
import type { Db } from '../../core/db'
import { refuse } from '../../core/refuse'
import type { Service } from '../../core/service'
import { findClip } from '../../media/clips'
import { liveRecord } from '../liveRecord'
import type { Room } from '../rooms'
import { nameOf } from '../roomUser'
import { tellRoom } from '../tellRoom'

type OpenVideo = {
  vid: string
  playStatus: number
  /** Where it stood at `at`. */
  second: number
  /** Of the true clock, not the operator's: players run on real time. */
  at: number
  openedBy: string
  /** Whose player has done it already. Empty for whatever the server does: every player has to follow. */
  fromUid: string
}

type Waiting = {
  id: string
  vid: string
  /** Who thought of it, and whose it is once it plays. */
  by: string
  owner: string
}

export type RoomVideos = { open: OpenVideo | null; queue: Waiting[]; pending: Waiting[] }

declare module '../../core/db' {
  interface Db {
    /** What rooms watch together, by room. */
    videos: Map<string, RoomVideos>
  }
}

export function videosOf({ videos }: Db, { _id }: Room): RoomVideos {
  const known = videos.get(_id) ?? { open: null, queue: [], pending: [] }
  videos.set(_id, known)
  return known
}

export const roleIn = (db: Db, room: Room, user: SessionUser) => viewerRole(liveRecord(db, room, user), user._id)

export const secondOf = ({ playStatus, second, at }: OpenVideo): number =>
  playStatus === YTState.PLAYING ? second + (Date.now() - at) / 1000 : second

/** As it stands this moment: apps set their clocks by it. */
export function snapshotOf(open: OpenVideo | null): VideoSnapshot {
  if (!open) return { stopped: true, serverTs: Date.now() }
  const { vid, playStatus, openedBy, fromUid } = open
  return { vid, playStatus, openedBy, fromUid, second: secondOf(open), serverTs: Date.now() }
}

export function queueOf(db: Db, room: Room): VideoQueueMessage {
  const { queue, pending } = videosOf(db, room)
  const itemOf = ({ id, vid, by }: Waiting): VideoQueueItem => {
    const user = db.people.get(by)
    return { id, vid, title: findClip(vid)?.title, byNick: user && nameOf(user) }
  }
  return { queue: queue.map(itemOf), pending: pending.map(itemOf) }
}

/** For those who enter: null where there is nothing. */
export function videoState(db: Db, room: Room) {
  const { open, queue, pending } = videosOf(db, room)
  return {
    currentVideo: open && { ...snapshotOf(open), fromUid: '' },
    videoQueue: queue.length + pending.length > 0 ? queueOf(db, room) : null,
  }
}

export function changeVideo(service: Service, room: Room, open: OpenVideo | null): void {
  videosOf(service.db, room).open = open
  tellRoom(service, room, 'video:updated', snapshotOf(open))
}

export function tellQueue(service: Service, room: Room, by = ''): void {
  tellRoom(service, room, 'video:queue_updated', queueOf(service.db, room), service.db.crowd.has(by))
}

export const openVideo = (service: Service, room: Room, vid: string, openedBy: string, second = 0): void =>
  changeVideo(service, room, { vid, playStatus: YTState.PLAYING, second, at: Date.now(), openedBy, fromUid: '' })

/** Apps name whole seconds: a video that is within that second isn't thrown back to its start. */
export function exactSecond(open: OpenVideo, told: number): number {
  const second = secondOf(open)
  return Math.abs(second - told - 0.5) < 1 ? second : told
}

export function readVid(vid: unknown): string {
  return typeof vid === 'string' && /^[\w-]{11}$/.test(vid) ? vid : refuse('VALIDATION_ERROR', 'This is no video.')
}

export const newWaiting = (vid: unknown, userId: string): Waiting => ({
  id: randomBytes(12).toString('hex'),
  vid: readVid(vid),
  by: userId,
  owner: userId,
})

/** Plays at once when nothing else does. */
export function enqueue(service: Service, room: Room, item: Waiting): void {
  const { open, queue } = videosOf(service.db, room)
  if (open) {
    queue.push(item)
    tellQueue(service, room, item.owner)
  } else openVideo(service, room, item.vid, item.owner)
}

/** The first of the queue, or nothing more. `by`: who asked for it. */
export function playNext(service: Service, room: Room, by = ''): void {
  const next = videosOf(service.db, room).queue.shift()
  if (next) tellQueue(service, room, next.owner)
  const owner = next && ownerIn(room, next.owner, by)
  if (owner) openVideo(service, room, next.vid, owner)
  else changeVideo(service, room, null)
}

/** Those who are wanted, else the host or an admin: the first who is there. */
export const ownerIn = ({ host, admins, people }: Room, ...wanted: string[]): string | undefined =>
  [...wanted, host._id, ...admins].find((id) => people.has(id))

/** Without anybody who could end it, a video would run for ever. */
export function passOn(service: Service, room: Room): void {
  const { open } = videosOf(service.db, room)
  if (!open || room.people.has(open.openedBy)) return
  const openedBy = ownerIn(room)
  changeVideo(service, room, openedBy ? { ...open, openedBy, fromUid: '' } : null)
}
