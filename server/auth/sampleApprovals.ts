/*
 * Provides the profile pictures and nicknames that wait for approval from the start, along with
 * earlier nicknames. Ages in hours become times counted back from now. Besides returning its map,
 * each function marks the people concerned in crowd as having something pending, so crowd must be
 * filled first; for a guest who isn't there the entry is made without the mark.
 */
import type { Db } from '../core/db'
import { idOf } from '../people/samplePeople'
import type { NicknameChange } from './nicknames'

const HOUR = 3_600_000

const pictures: [guest: string, hours: number, picture: string][] = [
  ['guest-83', 0.3, '/art/support/cat.webp'],
  ['guest-47', 2, '/art/blurred/cafe_guest-47.webp'],
  ['guest-112', 9, '/art/support/links.webp'],
  ['guest-64', 30, '/art/photo/beach_guest-64.webp'],
]

/** Profile pictures that wait from the start. */
export const samplePictures = ({ crowd }: Db, now: number): Db['approvals']['pictures'] =>
  new Map(
    pictures.map(([guest, hours, picture]) => {
      const user = crowd.get(idOf(guest))
      if (user) user.pendingProfilePictureAt = new Date(now - hours * HOUR).toISOString()
      return [idOf(guest), picture]
    }),
  )

/** Without a name: the one they have. */
type Sample = [hours: number, newName: string, status?: NicknameChange['status']]

/** The newest first, which waits. One has every status in the history. */
const nicknames: Record<string, Sample[]> = {
  'guest-58': [
    [0.5, 'KralınTaKendisi👑'],
    [40, 'Kral👑', 'rejected'],
    [10 * 24, '', 'auto'],
    [12 * 24, 'user2000058', 'reset'],
    [30 * 24, 'AdminBurada', 'approved'],
    [200 * 24, 'YeniÜye', 'admin'],
  ],
  'guest-99': [[3, 'İstanbulunEnGüzelSesiBenim🎤🎶']],
  'guest-151': [
    [20, 'ucuz_jeton_0555'],
    [60 * 24, '', 'approved'],
  ],
}

/** Nicknames that wait from the start, and what people were called before. */
export const sampleNicknames = ({ crowd }: Db, now: number): Db['nicknameChanges'] =>
  new Map(
    Object.entries(nicknames).map(([guest, samples]) => {
      const user = crowd.get(idOf(guest))
      const own = user?.username ?? ''
      // Takes the first sample without looking at its status, so the waiting one has to stand
      // first.
      if (user) user.pendingNickname = samples[0]?.[1]
      const changes = samples.map(([hours, newName, status = 'pending'], i): NicknameChange => {
        // Older changes come later in the list. A rejected one never became a name, so it is
        // skipped: for guest-58 the change to 'AdminBurada' starts from 'YeniÜye', and the oldest,
        // with nothing before it, from 'Misafir'.
        const before = samples.slice(i + 1).find(([, , earlier]) => earlier !== 'rejected')
        const oldName = before ? before[1] || own : i === 0 ? own : 'Misafir'
        // The hours are part of the id, so two samples of one guest must differ in them.
        return { _id: idOf(`${guest} ${hours}`), at: now - hours * HOUR, oldName, newName: newName || own, status }
      })
      return [idOf(guest), changes]
    }),
  )
