/** The colours of a VIP level: its stone, the dark around it, and the metal it is set in. */
export type VipLook = { stone: string; deep: string; metal: readonly [string, string] }

const silver = ['#eef4fb', '#9fb0c4'] as const
const gold = ['#ffe9a8', '#e0a03a'] as const

const looks: readonly [VipLook, ...VipLook[]] = [
  { stone: '#2fd690', deep: '#05482f', metal: silver },
  { stone: '#35d6f5', deep: '#0a4a76', metal: silver },
  { stone: '#b07cff', deep: '#3a1a8a', metal: gold },
  { stone: '#ff6a62', deep: '#7a0d1e', metal: gold },
  { stone: '#ffc850', deep: '#5a3c10', metal: gold },
]

/** Levels above 5 look like the highest. */
export const vipLook = (level: number): VipLook => looks[Math.min(Math.max(Math.floor(level), 1), 5) - 1] ?? looks[0]
