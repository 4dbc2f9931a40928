import type { IconName } from '@/ui/Icon'
import { colors } from '@/ui/theme'

/** By what `microphoneLook` finds. The name says what a press does. */
export const microphoneLooks = {
  open: { name: 'mute', icon: 'mic', color: colors.success },
  muted: { name: 'unmute', icon: 'mic-off', color: colors.white },
  reconnecting: { name: 'mute', icon: 'mic', color: colors.warning },
  gone: { name: 'reconnect', icon: 'refresh', color: colors.error },
} as const satisfies Record<string, { name: string; icon: IconName; color: string }>
