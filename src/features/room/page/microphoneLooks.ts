import type { IconName } from '@/ui/Icon'
import { colors } from '@/ui/theme'

/** By what `microphoneLook` finds. */
export const microphoneLooks = {
  open: { icon: 'mic', color: colors.success },
  muted: { icon: 'mic-off', color: colors.white },
  reconnecting: { icon: 'mic', color: colors.warning },
  gone: { icon: 'refresh', color: colors.error },
} as const satisfies Record<string, { icon: IconName; color: string }>
