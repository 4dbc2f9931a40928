/*
 * Lets an owner and a broadcaster change a contract by consent: one side asks, the other answers.
 * The open request lives in `change` on the broadcaster's entry, so there is one at most,
 * whichever side it came from. Both steps notify the opposite side, and an answer is also written
 * on the notification that carried the request.
 */
import type { Answer, ContractType } from '@protocol/agencies'
import { refuse } from '../core/refuse'
import type { Service } from '../core/service'
import { type News, notify } from '../notifications/notify'
import { writeAnswer } from '../notifications/requests'
import { type Agency, type Broadcaster, isAccepted } from '../people/agencies'

type Side = 'owner' | 'broadcaster'

/** For the side that has to agree. */
export const newsOfChange = (agency: Agency, broadcasterId: string, by: Side, to: ContractType): News => ({
  type: 'agency_invitation',
  from: by === 'owner' ? agency.ownerId : broadcasterId,
  i18nKey: by === 'owner' ? 'contractChangeRequested' : 'contractChangeRequestedByBroadcaster',
  i18nParams: { agency: agency.name, to },
  data: { contractChange: true, broadcasterId },
})

const broadcasterIn = (agency: Agency, id: string): Broadcaster =>
  agency.broadcasters.get(id) ?? refuse('MEMBER_LEFT', 'They are no longer in your agency.', 404)

export function askForContract(
  service: Service,
  agency: Agency,
  broadcasterId: string,
  by: Side,
  to: ContractType,
): void {
  const broadcaster = broadcasterIn(agency, broadcasterId)
  if (to !== 'free' && to !== 'approved') refuse('VALIDATION_ERROR', 'There is no such contract.')
  if (broadcaster.change) refuse('CHANGE_PENDING', 'Another change is waiting for an answer.', 409)
  if (broadcaster.contractType === to) refuse('SAME_CONTRACT', 'They have this contract already.')
  // Set only after all the checks, so a refused request leaves no trace.
  broadcaster.change = { by, to }
  notify(service, by === 'owner' ? broadcasterId : agency.ownerId, newsOfChange(agency, broadcasterId, by, to))
}

/** `by`: who had asked. The other side answers. */
export function answerContract(
  service: Service,
  agency: Agency,
  broadcasterId: string,
  by: Side,
  answer: Answer,
): void {
  const broadcaster = broadcasterIn(agency, broadcasterId)
  const change =
    broadcaster.change?.by === by
      ? broadcaster.change
      : refuse('NO_PENDING_REQUEST', 'There is no pending change request.')
  // Checks the answer before anything changes; an unknown one leaves the request open.
  const isYes = isAccepted(answer)
  if (isYes) Object.assign(broadcaster, { contractType: change.to, contractSince: service.clock.now() })
  // Cleared after a no as well, or neither side could ask again.
  broadcaster.change = undefined
  // Finds the notification by the `data` that newsOfChange gave it; `!data.answer` passes over
  // earlier requests that were answered.
  writeAnswer(
    service,
    by === 'owner' ? broadcasterId : agency.ownerId,
    answer,
    (data) => data.contractChange === true && data.broadcasterId === broadcasterId && !data.answer,
  )
  // An owner's request that is accepted gives `contractChangeAcceptedByBroadcaster`, a
  // broadcaster's that is rejected gives `contractChangeRejected`.
  notify(service, by === 'owner' ? agency.ownerId : broadcasterId, {
    type: 'agency_invitation',
    from: by === 'owner' ? broadcasterId : agency.ownerId,
    i18nKey: `contractChange${isYes ? 'Accepted' : 'Rejected'}${by === 'owner' ? 'ByBroadcaster' : ''}`,
    i18nParams: { agency: agency.name, to: change.to },
  })
}
