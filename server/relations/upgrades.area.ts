import type { Area } from '../core/service'
import { coupleOf } from './couples.area'
import { saleFor } from './detail.area'
import { answerOffer, buyType, buyUpgrade, OFFER_HOURS, withdrawOffer } from './offers'
import { findPair, isCouple, newPair, upgradeOf } from './pairs'
import { upgrades } from './upgrades'

/** Apps say so to whoever has pressed twice. */
const repeat = (first: unknown) => ({ ...(first as object), alreadyProcessed: true })

/** An upgrade for some days, and another word for what two people are. */
export const area: Area = (service) => {
  const { clock, db, route } = service
  const outcome = (accept: boolean) => ({ result: accept ? 'ACCEPTED' : 'DECLINED' })

  route('GET /cp-upgrade/config/:userId', ({ user, params }) => {
    const pair = findPair(db, user._id, params.userId) ?? newPair(user._id, params.userId)
    const running = upgradeOf(pair, clock.now())
    return {
      enabled: true,
      bonded: isCouple(pair),
      types: [...upgrades],
      ...saleFor(pair, user._id, clock.now()),
      saleExpiresAt: running ? new Date(running.endsAt).toISOString() : null,
      inviteHours: OFFER_HOURS,
    }
  })
  route(
    'POST /cp-upgrade/:userId/commit',
    ({ user, params, body }) => buyUpgrade(service, coupleOf(service, user._id, params.userId), user, body.saleType),
    { repeat },
  )
  route('POST /cp-upgrade/:userId/respond', ({ user, params, body }) => {
    const accept = body.accept === true
    answerOffer(service, findPair(db, user._id, params.userId), user._id, 'upgrade', accept)
    return outcome(accept)
  })
  route('POST /cp-upgrade/:userId/cancel', ({ user, params }) =>
    withdrawOffer(service, findPair(db, user._id, params.userId), user._id, 'upgrade'),
  )

  route(
    'POST /relationships/:userId/type-change',
    ({ user, params, body }) => buyType(service, coupleOf(service, user._id, params.userId), user, body.relationType),
    { repeat },
  )
  route('POST /relationships/:userId/type-change/respond', ({ user, params, body }) => {
    const accept = body.accept === true
    answerOffer(service, findPair(db, user._id, params.userId), user._id, 'type', accept)
    return outcome(accept)
  })
  route('POST /relationships/:userId/type-change/cancel', ({ user, params }) =>
    withdrawOffer(service, findPair(db, user._id, params.userId), user._id, 'type'),
  )
}
