import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import { mediaTypeOf } from '@protocol/rules/mediaType'
import { staffRights } from '@protocol/rules/staffRights'
import { banAccount } from '../auth/banAccount'
import { isBannedAt } from '../core/bans'
import type { SentFile } from '../core/forms'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { shortName } from '../core/shortName'
import { LONGEST_DAYS, wholeNumber } from './wholeNumber'

const KEPT = 50
const MOST_FILES = 5
const DAY_MS = 86_400_000

/** A ban as only the operator gets to see it. */
type BanRecord = {
  _id: string
  at: number
  byId: string
  userId: string
  /** 0: for good. */
  days: number
  topic?: string
  title?: string
  detail: string
  /** Other people's faces and words: no address opens them but the operator's. */
  evidence: SentFile[]
}

declare module '../core/db' {
  interface Db {
    /** The newest first. */
    bansByStaff: BanRecord[]
  }
}

/** How long a ban may last that this colleague gives. */
export function daysFor(by: SessionUser, wanted: unknown): number {
  const days = wholeNumber(wanted ?? 0, 0, LONGEST_DAYS)
  const { maxBanDays } = staffRights(by)
  if (maxBanDays !== null && (days === 0 || days > maxBanDays)) {
    refuse('BAN_TOO_LONG', `En fazla ${maxBanDays} gün ban atabilirsin.`, 403)
  }
  return days
}

type NewBan = Pick<BanRecord, 'days' | 'detail'> & Partial<Pick<BanRecord, 'topic' | 'title'>>

/** `reason` is for whoever is banned, the rest for the operator. */
export function banByStaff(service: Service, by: SessionUser, user: SessionUser, ban: NewBan, reason?: string): void {
  const { clock, db } = service
  const at = clock.now()
  if (isBannedAt(user, at)) refuse('ALREADY_BANNED', 'Bu kullanıcı zaten banlı.', 409)
  banAccount(service, user, { reason, until: ban.days > 0 ? at + ban.days * DAY_MS : undefined })
  db.bansByStaff.unshift({ _id: randomUUID(), at, byId: by._id, userId: user._id, evidence: [], ...ban })
  db.bansByStaff.splice(KEPT)
}

/** Belongs to the ban that this colleague has just given. */
export function addEvidence({ db }: Service, by: SessionUser, userId: string, files: SentFile[]): void {
  const ban =
    db.bansByStaff.find((each) => each.userId === userId && each.byId === by._id) ??
    refuse('NOT_BANNED', 'Bu kullanıcıyı sen banlamadın.', 409)
  if (files.length === 0) refuse('NO_FILE', 'Dosya gelmedi.')
  if (ban.evidence.length + files.length > MOST_FILES) refuse('TOO_MANY_FILES', `En fazla ${MOST_FILES} dosya.`)
  if (!files.every(({ content }) => mediaTypeOf(content))) {
    refuse('WRONG_FILE_TYPE', 'Kanıt yalnızca görsel veya video olabilir.')
  }
  ban.evidence.push(...files)
}

/** For the operator's page. */
export const banCards = ({ bansByStaff, people }: Pick<Service['db'], 'bansByStaff' | 'people'>) =>
  bansByStaff.map(({ _id, at, byId, userId, days, topic, title, detail, evidence }) => {
    const [by, about] = [byId, userId].map((id) => people.get(id)).map((user) => (user ? shortName(user) : '?'))
    return {
      _id,
      at,
      by,
      about,
      days,
      reason: [topic, title, detail].filter(Boolean).join(' · '),
      files: evidence.length,
    }
  })
