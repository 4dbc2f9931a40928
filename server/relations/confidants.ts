/*
 * Lets two people become each other's confidant and part again. The pair's confidantAskedBy holds
 * the open request: asking sets it, and answering clears it whatever the answer is.
 */
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { type PairRecord, pairsOf, partnerIn } from './pairs'
import { awaitAnswer, stale } from './waiting'

// Of all who watch over somebody, one may be the confidant.

export function askToConfide(service: Service, pair: PairRecord, from: string): void {
  // Needs somebody who watches over the other, and refuses a second request by the same person.
  if (pair.guards.size === 0 || pair.areConfidants || pair.confidantAskedBy === from) stale()
  if (pair.confidantAskedBy) {
    // Both want it: nobody has to answer.
    answerConfidant(service, pair, from, true)
    return
  }
  const to = partnerIn(pair, from)
  pair.confidantAskedBy = from
  tell(service, to, from, 'guardian_confidant_request', 'Will you be my confidant? ⭐')
  // The answer may come late: it counts only while this person's request is still open.
  awaitAnswer(service, to, (accept) => pair.confidantAskedBy === from && answerConfidant(service, pair, to, accept))
}

/** Until somebody says yes, the former ones stay. */
export function answerConfidant(service: Service, pair: PairRecord, by: string, accept: boolean): void {
  // Kept in a variable because the field is cleared before the asker is told.
  const from = pair.confidantAskedBy
  if (!from || from === by) stale()
  pair.confidantAskedBy = undefined
  if (accept) {
    // Either of the two may have a confidant in another pair, and those partners are told as well.
    for (const id of pair.people) {
      for (const former of pairsOf(service.db, id)) if (former.areConfidants) endConfidants(service, former, id)
    }
    // Must come after the loop, which would otherwise end this new bond too.
    pair.areConfidants = true
    tell(service, from, by, 'guardian_confidant', 'You are confidants now ⭐')
  } else tell(service, from, by, 'guardian_confidant_declined', 'They would rather not.')
}

export function endConfidants(service: Service, pair: PairRecord, by: string): void {
  if (!pair.areConfidants) stale()
  pair.areConfidants = false
  tell(service, partnerIn(pair, by), by, 'guardian_confidant_declined', 'You are no confidants any more.')
}

const tell = (service: Service, to: string, from: string, type: string, message: string) =>
  notify(service, to, { type, from, title: 'Confidants', message })
