import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { textIn } from '@/core/records'
import { roomLayers } from '@/features/visit/roomLayers'
import { EffectLayer } from '../EffectLayer'
import { LANE_PRIORITY } from '../topBannerLane'
import { useBannerLaneQueue } from '../useBannerLaneQueue'
import { useEffectsSeen } from '../useEffectsSeen'
import { CoupleBand, type CoupleBandItem, coupleBandMs } from './CoupleBand'
import { GuardianBand, type GuardianBandItem, guardianBandMs } from './GuardianBand'
import { isThisRoom, shownUser } from './shownPair'

roomLayers.add({ id: 'relationBands', order: 50, when: () => true, Component: RelationBands })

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
  useSocketEvents({
    'room:cp_enter'(data) {
      const [user, partner] = [shownUser(data.user), shownUser(data.partner)]
      if (!isThisRoom(data.roomId) || !user || !partner) return
      enqueue({ user, partner, relationLabel: textIn(data, 'relationLabel') ?? '' })
    },
  })
  return current && <CoupleBand key={current.key} item={current} onDone={onDone} />
}

function GuardianFormedBand({ isSeen }: { isSeen: boolean }) {
  const { current, enqueue, onDone } = useBannerLaneQueue<GuardianBandItem>(LANE_PRIORITY.guardianFormed, isSeen, {
    shownMs: () => guardianBandMs,
  })
  useSocketEvents({
    'room:guardian_formed'(data) {
      const [sender, receiver] = [shownUser(data.sender), shownUser(data.receiver)]
      if (!isThisRoom(data.roomId) || !sender || !receiver) return
      enqueue({ sender, receiver, relateName: textIn(data, 'relateName') ?? '' })
    },
  })
  return current && <GuardianBand key={current.key} item={current} onDone={onDone} />
}
