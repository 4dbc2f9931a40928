import type { PartyStarBoard } from '@protocol/parties'
import { grouped } from '@/core/numbers'
import { recordsIn } from '@/core/records'
import type { Translate } from '@/i18n/textTypes'
import type { InfoSection } from '../InfoSheet'

type Words = Translate<'liveRoom'>
type Tier = NonNullable<PartyStarBoard['rewards']>[number]

/** How the ranking works, and what its places bring. */
export function starRules(t: Words, rewards: PartyStarBoard['rewards']): InfoSection[] {
  const tiers = recordsIn(rewards)
  const end = tiers.length > 0 ? t('partySquare.rewardsAfter') : t('partySquare.noRewards')
  return [
    { lines: [t('partySquare.starRule1'), t('partySquare.starRule2'), t('partySquare.starRule3')] },
    { title: t('partySquare.starRewardsTitle'), lines: [...tiers.map((tier) => tierText(t, tier)), end] },
  ]
}

function tierText(t: Words, { from, to, hostCoins, fanCoins, vipLevel = 0, vipDays = 0 }: Tier): string {
  const coins = { host: grouped(hostCoins), fan: grouped(fanCoins) }
  const text =
    from === to
      ? t('partySquare.rewardRowOne', { rank: from, ...coins })
      : t('partySquare.rewardRowRange', { from, to, ...coins })
  return vipLevel > 0 && vipDays > 0 ? text + t('partySquare.rewardVip', { level: vipLevel, days: vipDays }) : text
}
