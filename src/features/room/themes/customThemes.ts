import type { CustomTheme } from '@protocol/themes'
import { fieldsOf, textIn } from '@/core/records'
import { msOf } from '@/core/times'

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

const listIn = (value: unknown): CustomTheme[] | null =>
  Array.isArray(value) ? value.filter((theme) => textIn(theme, '_id')) : null

/** An approved one stays for a while. */
export const isLocked = ({ unlockAt }: CustomTheme, now: number): boolean => msOf(unlockAt) > now
