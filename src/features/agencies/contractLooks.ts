import type { ContractType } from '@protocol/agencies'
import type { IconName } from '@/ui/Icon'
import { colors } from '@/ui/theme'

type Look = { icon: IconName; color: string; fill: string }

/** How a type of contract looks. Whatever isn't "free" binds. */
export const contractLooks: Record<ContractType, Look> = {
  free: { icon: 'leaf-outline', color: colors.success, fill: colors.successFade },
  approved: { icon: 'shield-checkmark-outline', color: colors.primary, fill: colors.primaryFade },
}
