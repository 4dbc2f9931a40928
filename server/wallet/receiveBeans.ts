import type { SessionUser } from '@protocol/auth'
import type { Service } from '../core/service'
import { move, side } from './move'

/** The one way in which beans reach a coin dealer. */
export function receiveBeans(service: Service, dealer: SessionUser, from: SessionUser, beans: number): void {
  move(service, dealer._id, { beans }, { type: 'topup', from: side(from), to: side(dealer) })
}
