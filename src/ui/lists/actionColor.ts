import { colors } from '../theme'
import type { Action } from './ActionList'

export const toneColors = {
  danger: colors.error,
  warning: colors.warning,
  success: colors.success,
  primary: colors.primary,
}

/** What an entry was given, if anything. */
export const actionColor = ({ color, tone }: Action): string | undefined => color ?? (tone && toneColors[tone])
