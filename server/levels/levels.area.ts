import type { LevelReward, LevelState, LevelTrack } from '../../protocol/levels'
import type { Area } from '../core/service'
import { notify } from '../notifications/notify'

type Sample = [name: string, type: LevelReward['type'], picture: string]

const samples: Record<LevelTrack, Sample[]> = {
  wealth: [
    ['Ring', 'frame', 'frames/ring'],
    ['Scooter', 'car', 'emoji/1f6f5'],
    ['Laurel', 'frame', 'frames/laurel'],
    ['Racing car', 'car', 'emoji/1f3ce'],
    ['Comet', 'frame', 'frames/comet'],
    ['Rocket', 'car', 'emoji/1f680'],
  ],
  charming: [
    ['Wave', 'frame', 'frames/wave'],
    ['Bicycle', 'car', 'emoji/1f6b2'],
  ],
  annualWealth: [],
}

/** Two rewards every five levels. */
const rewardsOf = (track: LevelTrack): LevelReward[] =>
  (samples[track] ?? []).map(([name, type, picture], i) => ({
    _id: `${track}-${i}`,
    type,
    name,
    level: 5 * (1 + Math.floor(i / 2)),
    imageUrl: `/art/${picture}.webp`,
  }))

const COLOR_IDS = 7

/** Two fifths of the way to the next level. */
function stateAt(level: number): LevelState {
  const expNeededForLevel = 1000 * (level + 1)
  const expInThisLevel = 0.4 * expNeededForLevel
  return {
    level,
    expInThisLevel,
    expNeededForLevel,
    expNeededForNext: expNeededForLevel - expInThisLevel,
    progressPercent: 40,
    colorIdUnlocked: Array.from({ length: Math.min(level, COLOR_IDS) }, (_, i) => i + 1),
  }
}

export const area: Area = (service) => {
  const { control, route } = service
  route('GET /level/me', ({ user }) => {
    const { wealthLevel = 0, charmingLevel = 0 } = user.levelInfo ?? {}
    return {
      lifetimeWealth: stateAt(wealthLevel),
      annualWealth: stateAt(Math.floor(wealthLevel / 2)),
      charming: stateAt(charmingLevel),
    }
  })

  route('GET /level/rewards', ({ user, params: { track } }) => {
    const { wealthLevel = 1, charmingLevel = 1 } = user.levelInfo ?? {}
    const reached = track === 'charming' ? charmingLevel : wealthLevel
    return {
      rewards: rewardsOf(track as LevelTrack).map((item) => ({ isUnlocked: item.level <= reached, items: [item] })),
    }
  })

  control.add({
    area: 'Events',
    label: 'Level up',
    fields: () => ({ level: 5 }),
    runFor(user, { level }) {
      user.levelInfo = { ...user.levelInfo, wealthLevel: level }
      notify(service, user._id, {
        type: 'level_up',
        i18nKey: 'levelUpLifetimeWealth',
        i18nParams: { level },
        data: { level },
      })
    },
  })
}
