import { i18n } from '@/i18n/i18n'

const MARKER = '__ROOM__:'
const SHARE = /__ROOM__:([\w-]{6,})(?:\?(\S+))?/
/** Half of an emoji that somebody cut off. Nothing can be encoded with it. */
const LONE_HALF = /[\ud800-\udfff]/gu

/** Anybody can write such a message: its picture isn't to be trusted, so the card asks for the room's own. */
export type RoomShare = { roomId: string; roomName: string; preview: string }

/** The room that a message invites to. Null when it is an ordinary text. */
export function extractRoomShare(text: string): RoomShare | null {
  const found = SHARE.exec(text)
  if (!found?.[1]) return null
  const name = nameIn(found[2] ?? '')
  const preview = text.slice(0, found.index).trim()
  return {
    roomId: found[1],
    roomName: name || preview,
    preview,
  }
}

function nameIn(query: string): string | undefined {
  const names = query.split('&').flatMap((piece) => (piece.startsWith('name=') ? (decode(piece.slice(5)) ?? []) : []))
  return names.at(-1)
}

function decode(value: string): string | undefined {
  try {
    return decodeURIComponent(value)
  } catch {
    return undefined
  }
}

const encode = (text: string) => encodeURIComponent(text.replace(LONE_HALF, ''))

/** The message that invites to a room: a line to read, and one that becomes a card. */
export function roomShareText({
  id,
  name,
  cover,
}: {
  id: string
  name?: string | null
  cover?: string | null
}): string {
  const t = i18n.bind('liveRoom')
  const shown = name?.trim() || t('share.aLiveRoom')
  const query = `name=${encode(shown)}${cover ? `&cover=${encode(cover)}` : ''}`
  // Whoever gives a room such a name would lead its guests elsewhere.
  const title = shown.replaceAll(MARKER, '__ROOM__ :')
  return `🎙️ ${t('share.invitePreview', { title })}\n${MARKER}${id}?${query}`
}
