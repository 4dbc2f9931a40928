import { colors } from '@/ui/theme'

type PlateLook = { rim: readonly [string, string, ...string[]]; crowned?: boolean }

const gold = ['#fff1bd', '#ffc850', '#a86a1c', '#ffe08a'] as const
const silver = ['#ffffff', '#b4c2d4', '#65758a', '#e6edf5'] as const

/** The rim of an ID's plate. The fewer different digits, the rarer it is. */
export function plateLook(value: string): PlateLook {
  const digits = new Set(value.replace(/\D/g, '')).size
  if (digits === 1) return { rim: gold, crowned: true }
  if (digits === 2) return { rim: gold }
  if (digits === 3) return { rim: silver }
  return { rim: [colors.transparent, colors.transparent] }
}
