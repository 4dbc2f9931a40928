import type { RewardKind, SpecialIdPattern, StoreThing } from '@protocol/staff'

export const REWARD_KINDS: readonly { key: RewardKind; label: string }[] = [
  { key: 'frame', label: 'Çerçeve' },
  { key: 'car', label: 'Araç' },
  { key: 'bubble', label: 'Balon' },
  { key: 'vip', label: 'VIP' },
  { key: 'specialId', label: 'Özel ID' },
]

/** One thing of a kind, by what the server calls it. */
export type Thing = { key: string; label: string }

export const VIP_LEVELS: readonly Thing[] = [1, 2, 3, 4, 5].map((level) => ({ key: `${level}`, label: `VIP${level}` }))

export const thingsOf = (kind: RewardKind, items: readonly StoreThing[]): Thing[] =>
  items
    .filter(({ type, isActive }) => type === kind && isActive !== false)
    .map(({ _id, name }) => ({ key: _id, label: name || '—' }))

export const shapesOf = (patterns: readonly SpecialIdPattern[]): Thing[] =>
  patterns
    .filter(({ active }) => active !== false)
    .map(({ _id, label, code }) => ({ key: _id, label: label || code || '—' }))
