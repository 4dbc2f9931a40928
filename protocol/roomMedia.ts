import type { ToRoom } from './toRoom'

/** What a player does, in the numbers of the video site. */
export const YTState = { UNSTARTED: -1, ENDED: 0, PLAYING: 1, PAUSED: 2, BUFFERING: 3, CUED: 5 } as const

/** The video that a room watches together. Any field may be missing or wrong: apps check what they build on. */
export type VideoSnapshot = {
  /** Its id on the video site. None: no video is open. */
  vid?: string
  stopped?: boolean
  /** `YTState`: what everybody's player should do. */
  playStatus?: number
  /** Where it stood at `serverTs`. */
  second?: number
  /** Milliseconds of the server's clock. */
  serverTs?: number
  /** User ids. `fromUid` is empty for what the server does by itself. */
  openedBy?: string
  fromUid?: string
}

/** A video that comes later, or that somebody suggests. */
export type VideoQueueItem = {
  id: string
  vid: string
  title?: string
  /** Other apps may send any address here: show the site's own thumbnail. */
  cover?: string
  /** Who put it there. Masked while they hide. */
  byNick?: string
}

/** `pending`: suggestions that wait for a yes. */
export type VideoQueueMessage = { queue?: VideoQueueItem[]; pending?: VideoQueueItem[] }

/** Of a song from somebody's phone, which sounds as part of their voice. */
export type RoomMusicNews = {
  roomId?: string
  /** "play", "pause" or "stop". Anything else changes nothing. */
  action: string
  title?: string
  volume?: number
}

export type RoomMediaServerEvents = {
  'voice:music_updated': RoomMusicNews
  'video:updated': VideoSnapshot
  'video:queue_updated': VideoQueueMessage
}

type Link = { vid: string; title?: string; cover?: string }

/** Nothing here is answered: what follows comes as an event to the whole room. */
export type RoomMediaClientEvents = {
  'music:start_stream': ToRoom<{ title: string }>
  'music:pause': ToRoom<{ title?: string }>
  'music:resume': ToRoom<{ title?: string }>
  'music:stop': ToRoom
  /** Whoever plays music loses their voice for a moment: it isn't over. */
  'voice:host_reconnecting': ToRoom

  'video:load': ToRoom<Link & { second: number }>
  'video:play': ToRoom<{ second: number }>
  'video:pause': ToRoom<{ second: number }>
  'video:seek': ToRoom<{ second: number }>
  'video:stop': ToRoom
  'video:next': ToRoom
  /** Opens it at once when none is open. */
  'video:enqueue': ToRoom<Link>
  'video:dequeue': ToRoom<{ id: string }>
  'video:recommend': ToRoom<Link>
  'video:recommend_respond': ToRoom<{ id: string; accept: boolean }>
  /** The present state comes to the asker alone. */
  'video:resync': ToRoom
  'video:progress': ToRoom<{ second: number }>
}
