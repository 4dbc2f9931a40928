import type { ContractOffer, ContractType } from '@protocol/agencies'
import { ApiError } from '@protocol/apiError'
import { isRecord } from '@/core/records'
import { i18n } from '@/i18n/i18n'
import type { Namespace, Translate } from '@/i18n/textTypes'

/** Only a whole offer can be chosen from. */
export const isContractOffer = (value: unknown): value is ContractOffer =>
  isRecord(value) && Boolean(value.free) && Boolean(value.approved)

export const otherContract = (type?: string | null): ContractType => (type === 'free' ? 'approved' : 'free')

/** At most two digits after the point, and none that say nothing. "—" for what is no number. */
export function formatRate(value: unknown): string {
  const number = Number(value === undefined ? Number.NaN : value)
  return Number.isFinite(number) ? String(Math.round(number * 100) / 100) : '—'
}

/** What a contract is called, also within a sentence. */
export const contractWord =
  (type: string | undefined) =>
  <N extends Namespace>(say: Translate<N>): string =>
    say(type === 'free' ? 'screens:agencyContract.free' : 'screens:agencyContract.approved')

const sentences = {
  TRANSFER_COOLDOWN: 'screens:agencyContract.cooldownError',
  TRANSFER_PENDING: 'screens:agencyContract.transferPendingError',
  ALREADY_IN_AGENCY: 'screens:agencyContract.alreadyInAgencyError',
  NO_AGENCY: 'screens:agencyContract.noAgencyError',
  SAME_CONTRACT: 'screens:agencyContract.sameContractError',
  NO_PENDING_REQUEST: 'screens:agencyContract.noPendingRequestError',
} as const

/** Why a contract or an agency couldn't be changed; null when it is another reason. */
export function contractErrorMessage(error: unknown): string | null {
  const code = error instanceof ApiError ? (error.error ?? '') : ''
  if (!Object.hasOwn(sentences, code)) return null
  return i18n.t(sentences[code as keyof typeof sentences], { days: String(daysIn((error as ApiError).data) ?? '?') })
}

function daysIn(body: unknown): unknown {
  const data = isRecord(body) && isRecord(body.data) ? body.data : undefined
  return data?.daysLeft
}
