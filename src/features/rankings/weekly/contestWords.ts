/*
 * Turns the contest's figures into words and icons: tab labels, the places a tier covers, what
 * they win and what more points would bring. The functions hold no state and take the translator
 * as an argument, so they also work outside components.
 */
import type { WeeklyStarTier } from '@protocol/rankings'
import { grouped } from '@/core/numbers'
import { numberOf, recordsIn } from '@/core/records'
import type { Translate } from '@/i18n/textTypes'
import { bundledAssetUri } from '@/ui/bundledAssetUri'
import type { RewardItem } from './contest'
import { WS_ART } from './starArt'

type Words = Translate<'liveRoom'>
type RewardChip = { icon: string; text: string }

/**
 * Takes anything, so a missing amount reads as 0; in English 12345 becomes 12,345.
 */
export const fmtNum = (n: unknown): string => grouped(numberOf(n))

/** Who got most and who gave most, each with a list for newcomers. */
export const sideTabs = (t: Words) =>
  [
    { key: 'charm', label: t('weeklyStar.charm') },
    { key: 'rich', label: t('weeklyStar.rich') },
  ] as const
export const poolTabs = (t: Words) =>
  [
    { key: 'super', label: t('weeklyStar.super') },
    { key: 'rising', label: t('weeklyStar.rising') },
  ] as const

/**
 * In English, 1 to 1 reads TOP1 and 4 to 10 reads TOP 4–10.
 */
export const tierLabel = (t: Words, { from, to }: WeeklyStarTier): string =>
  from === to ? t('weeklyStar.tierOne', { n: from }) : t('weeklyStar.tierRange', { from, to })

/** All that a place wins. */
export function rewardChips(t: Words, tier: WeeklyStarTier, items: readonly RewardItem[]): RewardChip[] {
  // The defaults cover missing fields only. A null passes them but isn't above 0, so it makes no
  // chip either.
  const { coins = 0, itemDays = 0, usd = 0, vipDays = 0, vipLevel = 0 } = tier
  const icon = ({ art }: { art: string }) => bundledAssetUri(art)
  const chips: RewardChip[] = []
  if (usd > 0) chips.push({ icon: icon(WS_ART.iconUsd), text: t('weeklyStar.usd', { n: usd }) })
  if (coins > 0) chips.push({ icon: icon(WS_ART.iconCoins), text: t('weeklyStar.coins', { n: fmtNum(coins) }) })
  if (vipLevel > 0 && vipDays > 0) {
    chips.push({ icon: icon(WS_ART.iconVip), text: t('weeklyStar.vip', { level: vipLevel, days: vipDays }) })
  }
  if (itemDays <= 0) return chips
  // One number of days holds for all items. The || also replaces an empty imageUrl with the gift
  // icon, which ?? would not.
  const worn = items.map(({ name = '', imageUrl }) => ({
    icon: imageUrl || icon(WS_ART.iconGift),
    text: t('weeklyStar.item', { name, days: itemDays }),
  }))
  return [...chips, ...worn]
}

/** What there is for more points, the easiest first. */
export function upgradeTexts(t: Words, { upgrades }: WeeklyStarTier): string[] {
  // A null list gives no texts. Steps are sorted by points, so 200,000 comes before 1,000,000.
  return recordsIn(upgrades)
    .sort((one, other) => one.minValue - other.minValue)
    .map(({ coins, minValue, usd = 0 }) => {
      // One reward is named: with 50 dollars and 1 coin, the text tells of the dollars.
      const reward = usd > 0 ? t('weeklyStar.usd', { n: usd }) : t('weeklyStar.coins', { n: fmtNum(coins) })
      return t('weeklyStar.upgrade', { value: fmtNum(minValue), reward })
    })
}
