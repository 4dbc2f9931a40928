import type { CustomTheme } from '@protocol/themes'
import { fieldsOf, textIn } from '@/core/records'

/** Somebody's own backgrounds, whatever the staff think of them, and how many they may have. */
export type CustomThemes = { themes: readonly CustomTheme[]; quota: number; vipLevel?: number }

export function toCustomThemes(answer: unknown): CustomThemes {
  const { themes, quota, vipLevel } = fieldsOf(answer)
  return {
    themes: listIn(themes) ?? [],
    quota: Number(quota) || 0,
    vipLevel: typeof vipLevel === 'number' ? vipLevel : undefined,
  }
}

/** What is left after one was deleted. Some answers tell it, others don't. */
export function withoutTheme(held: CustomThemes, id: string, answer: unknown): CustomThemes {
  const { themes, quota } = fieldsOf(answer)
  const left = listIn(themes)
  if (!left) return { ...held, themes: held.themes.filter(({ _id }) => _id !== id) }
  return { ...held, themes: left, quota: typeof quota === 'number' ? quota : held.quota }
}

const listIn = (value: unknown): CustomTheme[] | null =>
  Array.isArray(value) ? value.filter((theme) => textIn(theme, '_id')) : null

/** An approved one stays for a while. */
export const isLocked = ({ unlockAt }: CustomTheme, now: number): boolean => Date.parse(unlockAt ?? '') > now
