import type { BattleHero, BattleResult } from '@protocol/battles'
import { getUserId } from '@protocol/rules/roomRoles'
import { isHiddenName, localizeHiddenName, MASK_AVATAR } from '@/features/people/hiddenNames'
import type { HiddenPerson } from '../roomTypes'

/** Whoever hides stays masked under the winners too. The same object when there is nothing to hide. */
export function maskHeroes(result: BattleResult, hidden: readonly HiddenPerson[]): BattleResult {
  const mvpSender = result.mvpSender && maskHero(result.mvpSender, hidden)
  const mvpReceiver = result.mvpReceiver && maskHero(result.mvpReceiver, hidden)
  const isSame = mvpSender === result.mvpSender && mvpReceiver === result.mvpReceiver
  return isSame ? result : { ...result, mvpSender, mvpReceiver }
}

export function maskHero(hero: BattleHero, hidden: readonly HiddenPerson[]): BattleHero {
  if (hero.avatar === MASK_AVATAR) return hero
  if (isHiddenName(hero.name)) return { ...hero, name: localizeHiddenName(hero.name), avatar: MASK_AVATAR }
  const id = getUserId(hero)
  if (!id && !hero.name) return hero
  const mask = hidden.find((person) => (id ? person.id === id : person.formerName === hero.name))
  return mask ? { ...hero, name: mask.name, avatar: MASK_AVATAR } : hero
}
