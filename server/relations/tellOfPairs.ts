import type { SessionUser } from '@protocol/auth'
import type { Service } from '../core/service'
import type { Room } from '../room/rooms'
import { isHidden } from '../room/roomUser'
import { tellRoom } from '../room/tellRoom'
import { pairsOf, partnerIn } from './pairs'
import { coupleLabel, relateNames } from './relateNames'

const shown = ({ _id, username, profilePicture, equippedFrameUrl }: SessionUser) => ({
  userId: _id,
  username,
  profilePicture,
  equippedFrameUrl,
})

/** One of a couple has come in and shows it, wherever the other is. Nobody hears of those who hide. */
export function tellOfCouple(service: Service, room: Room, user: SessionUser): void {
  const { crowd, people } = service.db
  if (isHidden(user)) return
  const [closest] = pairsOf(service.db, user._id)
    .flatMap((pair) => {
      const partner = people.get(partnerIn(pair, user._id))
      const isShown = pair.bond?.shownBy.has(user._id) && pair.bond.hiddenBy.size === 0
      return isShown && partner && !isHidden(partner) ? { partner, heat: pair.heat, type: pair.bond?.type } : []
    })
    .sort((one, other) => other.heat - one.heat)
  if (!closest) return
  const { partner, type } = closest
  const data = { roomId: room._id, user: shown(user), partner: shown(partner), relationLabel: coupleLabel(type) }
  tellRoom(service, room, 'room:cp_enter', data, crowd.has(user._id))
}

/** One watches over the other from now on. */
export function tellOfGuardian(
  service: Service,
  room: Room,
  [sender, receiver]: readonly [SessionUser, SessionUser],
  { relateType, relateLevel }: { relateType: number; relateLevel: number },
): void {
  if (isHidden(sender) || isHidden(receiver)) return
  tellRoom(service, room, 'room:guardian_formed', {
    roomId: room._id,
    sender: shown(sender),
    receiver: shown(receiver),
    relateName: relateNames[relateType],
    relateLevel,
  })
}
