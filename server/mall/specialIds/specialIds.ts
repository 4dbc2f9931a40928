import { randomUUID } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import { matchesPattern } from '@protocol/rules/specialIds'
import type { SpecialId, SpecialIdPattern, SpecialIdVoucher } from '@protocol/specialIds'
import type { Db } from '../../core/db'
import { createHook } from '../../core/hook'
import { refuse } from '../../core/refuse'
import type { Service } from '../../core/service'
import { notify } from '../../notifications/notify'
import { endAfter } from '../grant'

// Texts for people are Turkish, as the pages around them are.

declare module '../../core/db' {
  interface Db {
    idPatterns: SpecialIdPattern[]
    /** Coupons that wait for their digits, by person. */
    idVouchers: Map<string, SpecialIdVoucher[]>
  }
}

const newIds = createHook<SessionUser>()

/** `onNewId(service, listener)`: whoever has another one now, or none. */
export const onNewId = newIds.on

const upper = (value: unknown) => String(value ?? '').toUpperCase()

export const patternCalled = ({ idPatterns }: Db, code: string): SpecialIdPattern =>
  idPatterns.find((pattern) => pattern.code === code) ??
  refuse('PATTERN_NOT_FOUND', 'Bu desen artık satışta değil.', 404)

/** In coins. */
export const priceOf = ({ prices = [] }: SpecialIdPattern, days: number): number =>
  prices.find((price) => price.days === days)?.coins ?? refuse('PRICE_NOT_FOUND', 'Bu süre artık satışta değil.', 404)

/** Whose ID this is. What has ended is nobody's. */
const holderOf = ({ people }: Db, value: string): SessionUser | undefined =>
  [...people.values()].find(({ specialId }) => specialId?.value === upper(value))

/** Gives the ID as it is written, or refuses it. */
export function checkFree(db: Db, user: SessionUser, value: string, { prefix, pattern }: SpecialIdPattern): string {
  if (!matchesPattern(value, prefix, pattern)) refuse('PATTERN_MISMATCH', 'Bu ID desene uymuyor.')
  const holder = holderOf(db, value)
  if (holder) refuse('ID_TAKEN', holder === user ? 'Bu ID zaten senin.' : 'Bu ID başkasının.', 409)
  return upper(value)
}

/** In place of the one somebody had. Without days it is for good. */
export function giveId(service: Service, user: SessionUser, value: string, days: number): void {
  setId(service, user, { value, expiresAt: endAfter(service.clock.now(), days) ?? undefined })
  watchId(service, user)
}

export function setId(service: Service, user: SessionUser, specialId?: SpecialId): void {
  user.specialId = specialId
  newIds.tell(service, user)
}

/** Frees somebody's ID once its time is over. To call again when its end has changed. */
export function watchId(service: Service, user: SessionUser): void {
  const { clock } = service
  const end = () => Date.parse(user.specialId?.expiresAt ?? '')
  if (!end()) return
  clock.at(end(), () => {
    if (end() <= clock.now()) setId(service, user)
  })
}

/** The receiver chooses the digits. Without a giver it comes from the service. */
export function giveVoucher(
  service: Service,
  to: SessionUser,
  { code, prefix, pattern }: SpecialIdPattern,
  days: number,
  from?: SessionUser,
): void {
  const { db } = service
  const voucher = { _id: randomUUID(), from: { username: from?.username }, patternCode: code, days, prefix, pattern }
  db.idVouchers.set(to._id, [...vouchersOf(db, to._id), voucher])
  notify(service, to._id, {
    type: 'admin_announcement',
    from: from?._id,
    ...(from
      ? { i18nKey: 'specialIdGift', i18nParams: { name: from.username ?? '', code } }
      : { i18nKey: 'rewardReceivedSpecialId', i18nParams: { item: code } }),
    data: { grantedBy: from?._id ?? 'staff' },
  })
}

export const vouchersOf = ({ idVouchers }: Db, userId: string): SpecialIdVoucher[] => idVouchers.get(userId) ?? []
