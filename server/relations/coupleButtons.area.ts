/*
 * Lets the operator act for a chosen user towards a second person, given by name. The controls
 * first get the pair through pairWith, except the one that replaces all relations. Asking,
 * answering and parting go through the shared functions, with their checks and messages; level,
 * heat and the end of an upgrade are written straight into the record.
 */
import type { SessionUser } from '@protocol/auth'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { answerOffer, buyType, buyUpgrade, withdrawOffer } from './offers'
import { heatOf, isCouple, newBond, type PairRecord, pairOf, pairsOf, SHOWING_LEVEL, show, upgradeOf } from './pairs'
import { answer, ask, part, withdraw } from './questions'
import { coupleTypes } from './relateNames'
import { relationsOf } from './samplePairs'
import { finish } from './tasks'
import { upgrades } from './upgrades'
import { stale } from './waiting'

/** What the operator does with two people. Apps learn it with the next look, or by what they are told. */
export const area: Area = (service) => {
  const { clock, control, db } = service

  function pairWith({ _id }: SessionUser, name: string): PairRecord {
    const other = idOf(name)
    // Checked before pairOf, so neither an unknown name nor the user's own gets a pair.
    if (!db.people.has(other) || other === _id) refuse('NO_PERSON', `They can't be close to "${name}".`)
    return pairOf(db, _id, other)
  }

  control.add({
    area: 'Relations',
    label: 'Level of a couple',
    // 0 parts them. From level 4 on, both show it.
    fields: () => ({ with: 'can', level: 5, type: coupleTypes }),
    runFor(user, { with: name, level, type }) {
      const pair = pairWith(user, name)
      // Returns before the lines below, which would give the pair a bond again.
      if (level <= 0) return part(service, pair, user._id)
      pair.heat = heatOf(level)
      // An open request has no point any more once they are a couple.
      pair.request = undefined
      // A bond that is there already stays, and just its type changes.
      pair.bond ??= newBond(clock.now())
      pair.bond.type = type
      // Comes last, because it needs the bond and heat set above.
      if (isCouple(pair) && level >= SHOWING_LEVEL) for (const id of pair.people) show(db, pair, id)
    },
  })
  control.add({
    area: 'Relations',
    label: 'Heat between two people',
    fields: () => ({ with: 'can', heat: 1490 }),
    runFor(user, { with: name, heat }) {
      // Sets the heat instead of adding to it; below 0 it becomes 0.
      pairWith(user, name).heat = Math.max(0, heat)
    },
  })
  control.add({
    area: 'Relations',
    label: 'Ask or answer',
    // `about`: to be a couple, or something that a couple pays for. `as`: what they ask for.
    fields: () =>
      ({
        with: 'ayse',
        about: ['couple', 'upgrade', 'type'],
        does: ['ask', 'accept', 'decline', 'withdraw'],
        as: [...coupleTypes, ...upgrades.map(({ key }) => key)],
      }) as const,
    runFor(user, { with: name, about, does, as: key }) {
      const pair = pairWith(user, name)
      const accept = does === 'accept'
      if (about === 'couple') {
        // The list of choices also holds upgrades. One of those is no couple type, so the question
        // goes out without a type.
        if (does === 'ask') ask(service, pair, user._id, coupleTypes.includes(key) ? key : null)
        else if (does === 'withdraw') withdraw(pair, user._id)
        else answer(service, pair, user._id, accept)
      } else if (does === 'ask') {
        // Type and upgrade are for couples, so this is checked before anything is bought.
        if (!isCouple(pair)) stale()
        const buy = about === 'type' ? buyType : buyUpgrade
        buy(service, pair, user, key)
      } else if (does === 'withdraw') withdrawOffer(service, pair, user._id, about)
      else answerOffer(service, pair, user._id, about, accept)
    },
  })
  control.add({
    area: 'Relations',
    label: 'Number of relations',
    // In place of all they had, with simulated people.
    fields: () => ({ count: 60 }),
    runFor({ _id }, { count }) {
      // A pair is one record for both people, so the others lose the relation too.
      for (const pair of pairsOf(db, _id)) db.pairs.delete(pair._id)
      // A count above the size of the crowd gives as many as there are.
      const others = [...db.crowd.keys()].slice(0, count)
      for (const pair of relationsOf(_id, others, clock.now())) db.pairs.set(pair._id, pair)
    },
  })
  control.add({
    area: 'Relations',
    label: 'All tasks done',
    fields: () => ({ with: 'can' }),
    runFor: (user, { with: name }) => finish(pairWith(user, name), clock.now()),
  })
  control.add({
    area: 'Relations',
    label: 'End of an upgrade',
    fields: () => ({ with: 'can' }),
    runFor(user, { with: name }) {
      // Without a running upgrade this stops here.
      const running = upgradeOf(pairWith(user, name), clock.now()) ?? stale()
      // The upgrade is not removed: its end moves to the present.
      running.endsAt = clock.now()
    },
  })
}
