export type LevelKind = 'wealth' | 'charm'

/** Paths of bundled pictures: one for a legend, three on top of each other for everybody else. */
export type LevelEmblem = { legend: string } | { stage: number; layers: { base: string; gem: string; shade: string } }

const badge = (name: string) => `assets/images/badges/${name}.webp`

export const VIP_CREST = {
  1: badge('vip1'),
  2: badge('vip2'),
  3: badge('vip3'),
  4: badge('vip4'),
  5: badge('vip5'),
}

/** Levels above 5 keep the highest crest. */
export const vipCrest = (level: number): string =>
  VIP_CREST[Math.min(5, Math.max(1, Math.floor(level))) as keyof typeof VIP_CREST]

/** The emblem grows richer every 50 levels. */
export function emblemFor(kind: LevelKind, level: number): LevelEmblem {
  if (level > 290) return { legend: badge(`${kind}_legend`) }
  const stage = Math.min(5, Math.max(0, Math.floor((level - 1) / 50)))
  const name = `${kind}_s${stage + 1}`
  return { stage, layers: { base: badge(name), gem: badge(`${name}_gem`), shade: badge(`${name}_shade`) } }
}
