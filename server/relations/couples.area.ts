import type { CoupleRelation } from '@protocol/relations'
import type { Db } from '../core/db'
import { refuse } from '../core/refuse'
import type { Area } from '../core/service'
import { idOf } from '../people/samplePeople'
import { coupleLevel, isPair } from './bonds'

/** People ask each other to be a couple, and part again. */
export const area: Area = ({ control, db, route }) => {
  const isAsked = (from: string, to: string) =>
    db.relations.requests.some((request) => request.from === from && request.to === to)
  /** Of both sides: once answered, the other's is settled too. */
  function withdraw(from: string, to: string) {
    if (!isAsked(from, to)) refuse('STATE_CHANGED', 'This request is no longer open.', 409)
    db.relations.requests = db.relations.requests.filter(({ from: a, to: b }) => !isPair(from, to)({ a, b }))
  }

  route('GET /relationships/:userId', ({ params }) => ({ couples: couplesOf(db, params.userId) }))

  route('GET /relationships/status/:userId', ({ user, params }) => {
    const level = coupleLevel(db, user._id, params.userId)
    if (level > 0) return { status: 'bonded', points: level * 1000, level }
    if (isAsked(user._id, params.userId)) return { status: 'pending_sent', points: 0, level: 1 }
    if (isAsked(params.userId, user._id)) return { status: 'pending_received', points: 0, level: 1 }
    return undefined
  })

  route('POST /relationships/:userId/respond', ({ user, params, body }) => {
    withdraw(params.userId, user._id)
    if (!body.accept || coupleLevel(db, user._id, params.userId) > 0) return
    db.relations.pairs.push({ a: params.userId, b: user._id, level: 1, type: 'couple' })
  })
  route('POST /relationships/:userId/cancel', ({ user, params }) => withdraw(user._id, params.userId))

  route('DELETE /relationships/:userId', ({ user, params }) => {
    const isTheirs = isPair(user._id, params.userId)
    if (!db.relations.pairs.some(isTheirs)) refuse('NOT_BONDED', 'You are no couple.', 409)
    db.relations.pairs = db.relations.pairs.filter((pair) => !isTheirs(pair))
  })

  control.add({
    area: 'Relations',
    label: 'Ask to be a couple',
    // Apps learn it when they open the profile.
    fields: () => ({ whom: 'ayse' }),
    runFor({ _id }, { whom }) {
      const to = idOf(whom)
      if (!db.people.has(to) || to === _id) refuse('NO_PERSON', `They can't ask "${whom}".`)
      if (coupleLevel(db, _id, to) > 0) refuse('ALREADY_BONDED', 'They are a couple already.')
      if (!isAsked(_id, to)) db.relations.requests.push({ from: _id, to })
    },
  })
}

function couplesOf({ people, relations }: Db, userId: string): CoupleRelation[] {
  return relations.pairs.flatMap(({ a, b, level, boundA, boundB }) => {
    const partner = people.get(a === userId ? b : a)
    if ((a !== userId && b !== userId) || !partner) return []
    const { _id, username, profilePicture, equippedFrameUrl } = partner
    return {
      partner: { _id, username, profilePicture, equippedFrameUrl },
      level,
      status: 'bonded',
      profileBound: (a === userId ? boundA : boundB) ?? false,
    }
  })
}
