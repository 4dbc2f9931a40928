/*
 * Holds the pouches on offer, checks a wish against them and splits an amount into shares. The
 * resulting plan takes its waiting time and banner style from the preset, not from the sender.
 */
import type { NewPouch, PouchPreset } from '@protocol/pouches'
import { refuse } from '../../core/refuse'

const LONGEST_TEXT = 120

const forPeople = { peopleOptions: [5, 10, 20], maxPeople: 50 }

export const pouchPresets: PouchPreset[] = [
  { id: 'small', tier: 'normal', amount: 1000, gatherSeconds: 15, ...forPeople },
  { id: 'big', tier: 'normal', amount: 10_000, gatherSeconds: 30, ...forPeople },
  { id: 'super', tier: 'super', amount: 100_000, gatherSeconds: 60, allowMessage: true, ...forPeople },
  { id: 'crown', tier: 'super', amount: 3_333_333, gatherSeconds: 60, allowMessage: true, ...forPeople },
]

export type PouchPlan = Omit<NewPouch, 'roomId'> & {
  gatherSeconds: number
  /** How the other rooms see it. */
  style: string
}

/** Whatever an app sends: only what a preset offers. */
export function readPlan({ tier, amount, people, bannerText }: Omit<NewPouch, 'roomId'>): PouchPlan {
  // Tier and amount together identify a preset, so no two may share both.
  const preset =
    pouchPresets.find((each) => each.tier === tier && each.amount === amount) ??
    refuse('POUCH_NOT_FOUND', 'This pouch is no longer there.')
  const { allowMessage, gatherSeconds = 0, maxPeople, peopleOptions = [] } = preset
  // The maximum counts as a choice of its own: 5, 10, 20 and 50 pass, 15 does not.
  if (![...peopleOptions, maxPeople].includes(people)) {
    refuse('VALIDATION_ERROR', 'A pouch is not possible for this number of people.')
  }
  const text = allowMessage && typeof bannerText === 'string' ? bannerText.trim() : ''
  if (text.length > LONGEST_TEXT) refuse('TOO_LONG', 'This text is too long.')
  // The position in the list decides the style, "small" being lv1 and "crown" lv4, so reordering
  // the presets changes their banners.
  const style = `lv${pouchPresets.indexOf(preset) + 1}`
  return { tier, amount, people, gatherSeconds, style, bannerText: text || undefined }
}

/** Whole coins, at least one each, together exactly the amount. */
export function drawShares(amount: number, people: number, random = Math.random): number[] {
  const shares: number[] = []
  let rest = amount
  // With 1000 coins for 5 people, the first draw gives 1 to 399, about 200 on average. The last
  // share is not drawn but takes the rest, which keeps the sum exact. The amount must be at least
  // the number of people.
  for (let left = people; left > 1; left--) {
    // Beyond the one coin that is everybody's.
    const share = 1 + Math.floor(random() * ((2 * (rest - left)) / left + 1))
    shares.push(share)
    rest -= share
  }
  return [...shares, rest]
}
