/*
 * Turns a username into the name of a room, within the limits on its length.
 */
import { i18n } from '@/i18n/i18n'

/** Rooms have names of 3 to 50 characters. */
export function gameRoomName(username: string | undefined): string {
  // 36 characters and the 12 of "'s Game Room" make 48, which leaves the English name whole.
  const name = (username ?? '').trim().slice(0, 36)
  const text = name && i18n.t('screens:funGames.roomName', { name })
  return text.length < 3 ? i18n.t('screens:funGames.roomNameFallback') : text.slice(0, 50)
}
