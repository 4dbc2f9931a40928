/*
 * Turns coins into rocket levels, launches and rewards. Fuel fills the current level, and each
 * full one is launched: the launch is stored under its own id with the people present and the top
 * givers, the rocket moves on, and the rooms are told. Claims and the timer for top givers both
 * end in one reward function, whose stored claims keep anybody from being paid twice for a launch.
 */
import { randomBytes } from 'node:crypto'
import type { SessionUser } from '@protocol/auth'
import type { RocketClaim } from '@protocol/rocket'
import { refuse } from '../../core/refuse'
import type { Service } from '../../core/service'
import { grant } from '../../mall/grant'
import { settle } from '../../wallet/settle'
import { anyOf } from '../guests'
import type { Room } from '../rooms'
import { nameOf } from '../roomUser'
import { tellRoom } from '../tellRoom'
import { tellWorld, type WorldFace } from '../tellWorld'
import { type Rocket, rocketOf, targetOf, tellRocket } from './rocket'
import { rocketLevels } from './rocketLevels'

/** Those who gave most get theirs after so long, claimed or not: their line may be gone. */
const CLAIM_MS = 10 * 60_000
/** From this level on, other rooms see the richer banner. */
const TREASURE_LEVEL = 6
const LUCK = 0.5

type Launch = {
  room: Room
  level: number
  /**
   * Fixed at launch, so switching rewards on or off later does not change what this launch pays.
   */
  hasRewards: boolean
  /** Who gave most, the first of them most of all. */
  top: string[]
  /** Who was there. */
  people: ReadonlySet<string>
  /**
   * By user id. An entry means that the rewards have been handed out, even if there were none.
   */
  claims: Map<string, RocketClaim>
}

declare module '../../core/db' {
  interface Db {
    rocketLaunches: Map<string, Launch>
    rocketRewards: { isOn: boolean }
  }
}

/** Gifts fill one level after the other. What is left over counts for the next. */
export function fuel(service: Service, room: Room, from: SessionUser, coins: number): void {
  const rocket = rocketOf(service, room)
  let left = coins
  while (left > 0 && !rocket.isComplete) {
    // A gift of 2500 to a fresh rocket puts 1000 into level 1, launches it, and leaves 1500
    // towards the 2000 of level 2. Coins beyond the last level move nothing, as the loop stops at
    // isComplete.
    const used = Math.min(left, targetOf(rocket) - rocket.cur)
    rocket.givers.set(from._id, (rocket.givers.get(from._id) ?? 0) + used)
    rocket.cur += used
    left -= used
    if (rocket.cur === targetOf(rocket)) launch(service, room, rocket)
  }
  rocket.tellSoon()
}

function launch(service: Service, room: Room, rocket: Rocket) {
  const { clock, db } = service
  const { level } = rocket
  const launchId = randomBytes(12).toString('hex')
  // The sort is stable and a Map keeps the order of first entry, so of two who gave the same, the
  // one who started giving first ranks higher.
  const ranked = [...rocket.givers].sort(([, a], [, b]) => b - a)
  const top = ranked.slice(0, 3).map(([userId]) => userId)
  const hasRewards = db.rocketRewards.isOn
  // The set is a copy: who leaves afterwards can still claim, and who comes in later cannot.
  db.rocketLaunches.set(launchId, { room, level, hasRewards, top, people: new Set(room.people), claims: new Map() })
  clock.at(clock.now() + CLAIM_MS, () => {
    if (hasRewards) for (const userId of top) reward(service, launchId, userId)
  })

  // Must come before the level moves on, because targetOf reads the rocket's current level.
  rocket.launched.push({ level, at: new Date(clock.now()).toISOString(), coins: targetOf(rocket) })
  rocket.givers.clear()
  rocket.isComplete = level === rocketLevels.length
  // After the last level, level and cur stay as they are, so the state goes on showing a full
  // rocket.
  if (!rocket.isComplete) Object.assign(rocket, { level: level + 1, cur: 0 })

  const [mvp = ''] = top
  const about = { roomId: room._id, level }
  tellRoom(service, room, 'room:rocket_launch', {
    ...about,
    hostName: nameOf(room.host),
    launchId,
    mvp: { userId: mvp },
    top: top.map((userId) => ({ userId })),
    rewardsEnabled: hasRewards,
  })
  tellWorld(service, room, 'room:rocket_world', (face) => ({
    ...about,
    ...rocketFaces(face, mvp, room),
    ...{ showBanner: true, showChat: true, banner: { style: level < TREASURE_LEVEL ? 'rocket' : 'treasure' } },
  }))
  tellRocket(service, room)
}

/** Who launched it, and whose room it is, for other rooms. */
export function rocketFaces(face: (userId: string) => WorldFace, launcherId: string, { host }: Room) {
  const { name: launcherName, avatar: launcherAvatar } = face(launcherId)
  return { launcherName, launcherAvatar, hostName: face(host._id).name }
}

/** For those who were there. Asked again, it answers the same. */
export function claimReward(service: Service, room: Room, userId: string, launchId: string): RocketClaim {
  const launched = service.db.rocketLaunches.get(launchId)
  // An unknown id gives undefined, which equals no room, so it gets the same answer as a launch in
  // another room.
  if (launched?.room !== room) return refuse('LAUNCH_NOT_FOUND', 'This rocket is no longer there.', 404)
  if (!launched.people.has(userId)) refuse('NOT_IN_ROOM', 'Rewards are for those who were in the room.', 403)
  return reward(service, launchId, userId)
}

function reward(service: Service, launchId: string, userId: string): RocketClaim {
  const launched = service.db.rocketLaunches.get(launchId) ?? refuse('LAUNCH_NOT_FOUND', 'There is no such rocket.')
  const { claims, hasRewards, level, top } = launched
  const before = claims.get(userId)
  if (before) return before

  // 1 is the top giver; 0 means not among the first three, since indexOf gives -1.
  const rank = top.indexOf(userId) + 1
  const rewards = hasRewards ? drawRewards(level, rank) : []
  const coins = rewards.reduce((sum, each) => sum + (each.coins ?? 0), 0)
  if (coins > 0) settle(service, userId, coins, 'Rocket', `Level ${level}`)
  for (const { itemType, imageUrl, days } of rewards) {
    const thing = service.db.storeItems.find((item) => item.type === itemType && item.imageUrl === imageUrl)
    if (thing) grant(service, userId, thing, days)
  }
  // With rewards switched off the list is empty, yet the claim counts as a success and is marked
  // as a demo.
  const status = rewards.length > 0 || !hasRewards ? 'success' : 'empty'
  const claim = { status, rewards, demo: !hasRewards, isMvp: rank === 1, rank }
  claims.set(userId, claim)
  return claim
}

function drawRewards(level: number, rank: number) {
  const { top3 = [], randomPool = [], mvpBonus = [] } = rocketLevels[level - 1] ?? {}
  // First place gets both lists: at level 1 that is 50 coins from top3 and 100 from mvpBonus,
  // besides the items.
  if (rank > 0) return [...top3, ...(rank === 1 ? mvpBonus : [])]
  // About half of the others get one reward from the pool, the rest none.
  const lucky = Math.random() < LUCK && anyOf(randomPool)
  return lucky ? [lucky] : []
}
