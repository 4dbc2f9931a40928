import { ApiError } from '@protocol/apiError'
import type { PartyConfig } from '@protocol/parties'
import { fieldsOf, knownNumber, numberOf, textIn } from '@/core/records'
import type { Translate } from '@/i18n/textTypes'
import type { PickedFile } from '@/platform/pictures/pickMedia.types'
import { errorText, partyLimits } from '../partyTexts'

export type PartyForm = {
  /** Null: nothing chosen yet. */
  type: string | null
  topic: string
  description: string
  /** Milliseconds. */
  startAt: number | null
  /** Null: nothing chosen yet. */
  durationHours: number | null
  poster: PickedFile | null
}

/** What the service offers, and its limits. */
export type FormRules = Omit<typeof partyLimits, 'minSubscribers'> & {
  isOpen: boolean
  types: { key: string; fee: number }[]
}

/** Parties begin at these minutes. */
export const START_STEP = 5

const MINUTE_MS = 60_000
const DAY_MS = 24 * 60 * MINUTE_MS
const STEP_MS = START_STEP * MINUTE_MS
const USUAL_HOURS = 2

/** Fails without types and durations: there would be nothing to choose from. */
export function readRules(config: PartyConfig | null | undefined): FormRules {
  const { types, durations, enabled, ...limits } = fieldsOf(config)
  if (!Array.isArray(types) || !Array.isArray(durations)) throw new Error('No types or durations of parties')
  const limit = (name: Exclude<keyof typeof partyLimits, 'durations'>) => knownNumber(limits[name]) ?? partyLimits[name]
  return {
    isOpen: enabled === true,
    types: types
      .map((type) => ({ key: textIn(type, 'key') ?? '', fee: numberOf(fieldsOf(type).fee) }))
      .filter(({ key }) => key !== ''),
    durations: durations.map(numberOf).filter((hours) => hours > 0),
    minLeadMinutes: limit('minLeadMinutes'),
    maxLeadDays: limit('maxLeadDays'),
    maxOpen: limit('maxOpen'),
    topicMax: limit('topicMax'),
    descriptionMax: limit('descriptionMax'),
  }
}

/** The chosen one while it is on offer, else the first. */
export const typeIn = ({ type }: Pick<PartyForm, 'type'>, { types }: FormRules) =>
  types.find(({ key }) => key === type) ?? types[0]

export const hoursIn = ({ durationHours }: Pick<PartyForm, 'durationHours'>, { durations }: FormRules): number =>
  durations.find((hours) => hours === durationHours) ??
  durations.find((hours) => hours === USUAL_HOURS) ??
  durations[0] ??
  USUAL_HOURS

/** When a party may begin that is announced now. */
export const startLimits = (now: number, { minLeadMinutes, maxLeadDays }: FormRules) => ({
  min: now + minLeadMinutes * MINUTE_MS,
  max: now + maxLeadDays * DAY_MS,
})

export function startProblem(startAt: number | null, now: number, rules: FormRules) {
  const { min, max } = startLimits(now, rules)
  if (startAt !== null && startAt < min) return 'START_TOO_SOON'
  return startAt !== null && startAt > max ? 'START_TOO_LATE' : null
}

/** As the server would say it. */
export const problemText = (t: Translate<'liveRoom'>, problem: string, rules: FormRules): string =>
  errorText(t, new ApiError('refused', '', { error: problem }), rules)

/** What the wheels begin with. The very first step would be too early by the time the form is filled. */
export const proposedStart = (now: number, rules: FormRules): number =>
  Math.ceil(startLimits(now, rules).min / STEP_MS) * STEP_MS + STEP_MS

/** Everything but the poster. */
export const hasDetails = (form: PartyForm, now: number, rules: FormRules): boolean =>
  typeIn(form, rules) !== undefined &&
  form.topic.trim() !== '' &&
  form.startAt !== null &&
  startProblem(form.startAt, now, rules) === null
