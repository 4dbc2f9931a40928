import type { LevelTrack } from '@protocol/levels'
import { recordsIn, textIn } from '@/core/records'
import { firstOf, readFields, toNumber } from './readFields'

/** How far the signed-in user has come on one track. */
export type LevelProgress = {
  key: LevelTrack
  /** 0: none yet. */
  currentLevel: number
  expInThisLevel: number
  /** At least 1, so that a share of it can always be worked out. */
  expNeededForLevel: number
  expNeededForNext: number
  /** From 0 to 100, where the server tells it. */
  progressPercent: number
  colorIdUnlocked: number[]
}

export type RewardCategory = 'car' | 'frame' | 'colorId'

/** What a level brings. */
export type LevelRewardItem = {
  id: string
  itemType: RewardCategory
  /** '' where the service names none. */
  title: string
  imageUrl: string | null
  animationUrl: string | null
  unlockLevel: number
  durationDays: number | null
  isUnlocked: boolean
  isClaimed: boolean
  inventoryItemId: string | null
}

export type LevelRewardSet = Record<RewardCategory, LevelRewardItem[]>

/** A way to earn points on a track. */
export type LevelMethod = {
  id: string
  title: string
  subtitle: string
  rateLabel: string
  icon: string
  accentColor: string
  valueLabel: string
}

/** Always all three: whoever has no track yet is at its beginning. */
export const readTracks = (answer: unknown): Record<LevelTrack, LevelProgress> => ({
  wealth: readTrack('wealth', firstOf(answer, ['lifetimeWealth', 'wealth', 'wealthTrack', 'tracks.wealth'])),
  annualWealth: readTrack('annualWealth', firstOf(answer, ['annualWealth', 'annual', 'tracks.annualWealth'])),
  charming: readTrack('charming', firstOf(answer, ['charming', 'charmingTrack', 'tracks.charming'])),
})

function readTrack(key: LevelTrack, track: unknown): LevelProgress {
  const read = readFields(track, {
    currentLevel: [['level', 'currentLevel', 'levelNo'], 'number', 0],
    expInThisLevel: [['expInThisLevel', 'currentExp', 'expProgress'], 'number', 0],
    expNeededForLevel: [['expNeededForLevel'], 'number', 0],
    expNeededForNext: [['expNeededForNext', 'remainingExp', 'nextLevelRemainingExp'], 'number', 0],
    progressPercent: [['progressPercent', 'progress'], 'number', 0],
    colorIdUnlocked: [['colorIdUnlocked', 'colorIdsUnlocked', 'unlockedColorIds'], 'list', []],
  })
  const expNeededForNext = Math.max(0, read.expNeededForNext)
  const whole = read.expNeededForLevel > 0 ? read.expNeededForLevel : read.expInThisLevel + expNeededForNext
  return {
    ...read,
    key,
    expNeededForNext,
    expNeededForLevel: Math.max(1, whole),
    colorIdUnlocked: read.colorIdUnlocked.map(toNumber).filter((id) => id > 0),
  }
}

const categories = new Map<string, RewardCategory>([
  ['car', 'car'],
  ['frame', 'frame'],
  ['colorId', 'colorId'],
  ['color_id', 'colorId'],
  ['colorid', 'colorId'],
])

/** Whether a reward is reached is said of its level. */
export function readRewards(answer: unknown): LevelRewardSet {
  const rewards: LevelRewardSet = { car: [], frame: [], colorId: [] }
  const { levels } = readFields(answer, { levels: [['rewards', 'rewardLevels', 'levelRewards'], 'list', []] })
  for (const level of levels) {
    const { isUnlocked, items } = readFields(level, {
      isUnlocked: [['isUnlocked', 'unlocked'], 'flag', false],
      items: [['items', 'rewards'], 'list', []],
    })
    for (const item of items) {
      const { type } = readFields(item, { type: [['type', 'itemType', 'rewardType'], 'text', ''] })
      const category = categories.get(type)
      if (category) addReward(rewards[category], { ...readReward(item, category), isUnlocked })
    }
  }
  return rewards
}

/** Some services name only the thing, and the same thing may come again at a higher level. */
function addReward(rewards: LevelRewardItem[], reward: LevelRewardItem): void {
  const isTaken = rewards.some(({ id }) => id === reward.id)
  rewards.push(isTaken ? { ...reward, id: `${reward.id}-${rewards.length}` } : reward)
}

function readReward(item: unknown, itemType: RewardCategory): Omit<LevelRewardItem, 'isUnlocked'> {
  const read = readFields(item, {
    title: [['name', 'title', 'itemName'], 'text', ''],
    imageUrl: [['imageUrl', 'previewUrl', 'iconUrl', 'assetUrl'], 'text', null],
    animationUrl: [['animationUrl', 'animation', 'animatedUrl'], 'text', null],
    unlockLevel: [['level', 'unlockLevel', 'levelRequired', 'requiredLevel'], 'number', 0],
    isClaimed: [['isClaimed', 'claimed'], 'flag', false],
    inventoryItemId: [['inventoryItemId', 'inventoryId'], 'text', null],
  })
  const duration = firstOf(item, ['durationDays', 'duration', 'days', 'validDays'])
  return {
    ...read,
    id: String(firstOf(item, ['_id', 'id', 'storeItemId']) ?? `${itemType}-${read.unlockLevel}`),
    itemType,
    // Where the first address is empty, an older one may still lead to a file.
    animationUrl: read.animationUrl ?? textIn(item, 'animation') ?? null,
    durationDays: duration === undefined ? null : toNumber(duration),
  }
}

/** Empty lists where the service has nothing to say. */
export function readMethods(answer: unknown): Record<LevelTrack, LevelMethod[]> {
  const read = (track: LevelTrack) => {
    const keys = [`earnMethods.${track}`, track, `tracks.${track}`, `data.${track}`]
    const { methods } = readFields(answer, { methods: [keys, 'list', []] })
    return recordsIn(methods).map((method, i) => readMethod(method, `${track}-${i}`))
  }
  return { wealth: read('wealth'), annualWealth: read('annualWealth'), charming: read('charming') }
}

const readMethod = (method: unknown, place: string): LevelMethod => ({
  ...readFields(method, {
    title: [['action', 'title', 'name', 'label'], 'text', ''],
    subtitle: [['subtitle', 'description'], 'text', ''],
    rateLabel: [['rate', 'rateLabel', 'formula', 'valueText'], 'text', ''],
    icon: [['icon', 'iconName'], 'text', ''],
    accentColor: [['accentColor', 'color'], 'text', ''],
    valueLabel: [['valueLabel', 'value'], 'text', ''],
  }),
  id: String(firstOf(method, ['_id', 'id']) ?? place),
})
