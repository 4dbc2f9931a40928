import type { ServerEvents } from '@protocol/events'
import { textIn } from '@/core/records'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { roomEffects } from '@/features/visit/roomEffects'
import { roomLayers } from '@/features/visit/roomLayers'
import { EffectLayer } from '../EffectLayer'
import { LANE_PRIORITY } from '../topBannerLane'
import { useBannerLaneQueue } from '../useBannerLaneQueue'
import { useEffectsSeen } from '../useEffectsSeen'
import { useRoomEffects } from '../useRoomEffects'
import { CoupleBand, type CoupleBandItem, coupleBandMs } from './CoupleBand'
import { GuardianBand, type GuardianBandItem, guardianBandMs } from './GuardianBand'
import { isThisRoom, shownUser } from './shownPair'

declare module '@/features/visit/roomEffects' {
  interface RoomEffects {
    /** One of a couple has come in. */
    coupleEntered: ServerEvents['room:cp_enter']
    guardianFormed: ServerEvents['room:guardian_formed']
  }
}

roomLayers.add({ id: 'relationBands', order: 50, when: () => true, Component: RelationBands })
addRoomEvents({
  'room:cp_enter': (data) => roomEffects.post('coupleEntered', data),
  'room:guardian_formed': (data) => roomEffects.post('guardianFormed', data),
})

/** Tells the room of its couples and guardians. */
function RelationBands() {
  const isSeen = useEffectsSeen()
  return (
    <EffectLayer>
      <CpEnterBand isSeen={isSeen} />
      <GuardianFormedBand isSeen={isSeen} />
    </EffectLayer>
  )
}

function CpEnterBand({ isSeen }: { isSeen: boolean }) {
  const { current, enqueue, onDone } = useBannerLaneQueue<CoupleBandItem>(LANE_PRIORITY.cpEnter, isSeen, {
    shownMs: () => coupleBandMs,
  })
  useRoomEffects('coupleEntered', (data) => {
    const [user, partner] = [shownUser(data.user), shownUser(data.partner)]
    if (!isThisRoom(data.roomId) || !user || !partner) return
    enqueue({ user, partner, relationLabel: textIn(data, 'relationLabel') ?? '' })
  })
  return current && <CoupleBand key={current.key} item={current} onDone={onDone} />
}

function GuardianFormedBand({ isSeen }: { isSeen: boolean }) {
  const { current, enqueue, onDone } = useBannerLaneQueue<GuardianBandItem>(LANE_PRIORITY.guardianFormed, isSeen, {
    shownMs: () => guardianBandMs,
  })
  useRoomEffects('guardianFormed', (data) => {
    const [sender, receiver] = [shownUser(data.sender), shownUser(data.receiver)]
    if (!isThisRoom(data.roomId) || !sender || !receiver) return
    enqueue({ sender, receiver, relateName: textIn(data, 'relateName') ?? '' })
  })
  return current && <GuardianBand key={current.key} item={current} onDone={onDone} />
}
