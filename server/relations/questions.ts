import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { notify } from '../notifications/notify'
import { giveAllBack } from './offers'
import { isCouple, newBond, type PairRecord, partnerIn } from './pairs'
import { awaitAnswer, stale } from './waiting'

// What two people ask and answer each other. Whom it concerns hears of it.

/** Whoever asks somebody who has asked already has said yes. */
export function ask(service: Service, pair: PairRecord, from: string, type: string | null): void {
  const to = partnerIn(pair, from)
  if (isCouple(pair) || pair.request?.from === from) stale()
  if (pair.request) {
    answer(service, pair, from, true)
    return
  }
  const request = { from, type }
  pair.request = request
  notify(service, to, {
    type: 'couple_request',
    from,
    title: 'A question for two',
    message: 'Would you like to be a couple? 💌',
  })
  awaitAnswer(service, to, (accept) => pair.request === request && answer(service, pair, to, accept))
}

export function answer(service: Service, pair: PairRecord, by: string, accept: boolean): void {
  const { request } = pair
  if (!request || request.from === by) stale()
  pair.request = undefined
  if (accept) pair.bond = newBond(service.clock.now(), request.type)
  notify(
    service,
    request.from,
    accept
      ? { type: 'couple_accepted', from: by, title: 'You are a couple', message: 'They said yes 💗' }
      : { type: 'couple_declined', from: by, title: 'Not this time', message: 'Your question was answered with no.' },
  )
}

export function withdraw(pair: PairRecord | undefined, by: string): void {
  if (pair?.request?.from !== by) stale()
  pair.request = undefined
}

/** Coins that wait for an answer come back, and all that was bought is gone. Their heat stays. */
export function part(service: Service, pair: PairRecord | undefined, by: string): void {
  if (!pair?.bond) refuse('NOT_BONDED', 'You are no couple.', 409)
  giveAllBack(service, pair.bond)
  pair.bond = undefined
  notify(service, partnerIn(pair, by), {
    type: 'couple_declined',
    from: by,
    title: 'You are no longer a couple',
    message: 'How close you are stays as it was.',
  })
}
