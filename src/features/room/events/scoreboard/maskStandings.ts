/*
 * Swaps the nick and picture of hidden people in a scoreboard result for their mask, and hands
 * back the same objects wherever nothing had to change, so that comparisons by identity still
 * hold.
 */
import type { ScoreboardResult } from '@protocol/scoreboard'
import { maskHero } from '@/features/visit/people/maskHeroes'
import { mapKeepIdentity } from '@/features/visit/people/seats'
import type { HiddenPerson } from '@/features/visit/roomTypes'

type Named = { user?: string; nick: string; avatar: string | null }

/** Whoever hides stays masked among those who collected points. */
export function maskNick<Person extends Named>(person: Person, hidden: readonly HiddenPerson[]): Person {
  const hero = { userId: person.user, name: person.nick, avatar: person.avatar }
  const { name = '', avatar = null } = maskHero(hero, hidden)
  // `maskHero` answers with `name`, which goes back into `nick`; the score and other fields are
  // carried over.
  return name === person.nick && avatar === person.avatar ? person : { ...person, nick: name, avatar }
}

/** The same object when there is nothing to hide. */
export function maskStandings(result: ScoreboardResult, hidden: readonly HiddenPerson[]): ScoreboardResult {
  const standings = mapKeepIdentity(result.standings, (person) => maskNick(person, hidden))
  return standings === result.standings ? result : { ...result, standings: [...standings] }
}
