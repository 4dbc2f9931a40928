import { useEffect, useEffectEvent } from 'react'
import { profileSlots } from '@/features/people/profileSlots'
import { useShownProfile } from '@/features/people/ShownProfile'
import { useSeen } from '@/ui/useSeen'

/**
 * The car somebody drives up in, once per visit of their page. `isFresh`: what the page remembers of them may be an
 * older car, or none. It doesn't wait for whoever goes on before its end.
 */
export function useCarEntrance(isFresh: boolean): void {
  const isSeen = useSeen()
  const { profile, open, close } = useShownProfile()
  const carUrl = profile?.equippedCarUrl ?? null
  const carAnimationUrl = profile?.equippedCarAnimationUrl ?? null

  const driveUp = useEffectEvent(() => {
    if (profileSlots.hasSheet('car') && (carUrl || carAnimationUrl)) open('car', { carUrl, carAnimationUrl })
  })
  const driveOff = useEffectEvent(() => profileSlots.hasSheet('car') && close('car'))

  const shownId = isFresh ? profile?._id : undefined
  useEffect(() => {
    if (shownId) driveUp()
  }, [shownId])
  useEffect(() => {
    if (!isSeen) void driveOff()
  }, [isSeen])
}
