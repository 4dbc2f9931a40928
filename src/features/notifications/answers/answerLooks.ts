import type { Answer } from '@protocol/agencies'
import type { IconName } from '@/ui/Icon'
import { colors } from '@/ui/theme'

/** How a yes and a no look in questions. */
export const answerLooks: Record<Answer, { icon: IconName; iconColor: string }> = {
  accept: { icon: 'checkmark-circle-outline', iconColor: colors.success },
  reject: { icon: 'close-circle-outline', iconColor: colors.error },
}
