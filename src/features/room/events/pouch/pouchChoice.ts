import type { NewPouch, PouchPreset, PouchTier } from '@protocol/pouches'
import { recordsIn } from '@/core/records'

/** What somebody has chosen so far. The rest is the first that there is. */
export type PouchWish = { tier?: PouchTier; amount?: number; people?: number }

export type PouchChoice = {
  /** Those that can be had. */
  tiers: readonly PouchTier[]
  tier: PouchTier
  /** Of this tier, the smallest amount first. */
  presets: readonly PouchPreset[]
  preset: PouchPreset | undefined
  peopleOptions: readonly number[]
  /** 0: nothing to choose from. */
  people: number
}

const allTiers = ['normal', 'super'] as const

/** Only those that say what they cost. */
export const readPresets = (list: unknown): PouchPreset[] =>
  recordsIn(list)
    .map((preset) => ({ ...(preset as PouchPreset), amount: Number(preset.amount) }))
    .filter(({ amount }) => amount > 0)

export function choosePouch(all: readonly PouchPreset[], wish: PouchWish): PouchChoice {
  const tiers = allTiers.filter((tier) => all.some((preset) => preset.tier === tier))
  const tier = tiers.find((known) => known === wish.tier) ?? tiers[0] ?? 'normal'
  const presets = all.filter((preset) => preset.tier === tier).sort((a, b) => a.amount - b.amount)
  const preset = presets.find(({ amount }) => amount === wish.amount) ?? presets[0]
  const peopleOptions = peopleIn(preset)
  const people = peopleOptions.find((count) => count === wish.people) ?? peopleOptions[0] ?? 0
  return { tiers, tier, presets, preset, peopleOptions, people }
}

function peopleIn(preset: PouchPreset | undefined): number[] {
  const { peopleOptions, maxPeople } = preset ?? {}
  const options = Array.isArray(peopleOptions) ? peopleOptions : []
  return [...new Set(maxPeople ? [...options, maxPeople] : options)]
}

/** The most that a preset allows reads the same, whatever it is. */
export const peopleLabel = (people: number, preset: PouchPreset | undefined): string =>
  people > 0 && people === preset?.maxPeople ? '28+' : String(people || '-')

/** Null when there is nothing to send. */
export function pouchOf({ tier, preset, people }: PouchChoice, roomId: string, text: string): NewPouch | null {
  if (!preset || !people) return null
  const { amount, allowMessage } = preset
  return { roomId, tier, amount, people, ...(allowMessage && { bannerText: text.trim() }) }
}
