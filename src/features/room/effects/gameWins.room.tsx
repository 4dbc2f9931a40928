import { useAppSettings } from '@/core/appSettings'
import { call } from '@/core/call'
import { queryClient } from '@/core/queryClient'
import { useSocketEvents } from '@/core/useSocketEvents'
import { whileSignedIn } from '@/core/whileSignedIn'
import { gamesBlocked } from '@/features/games/gamesAccess'
import { useIosHide } from '@/features/mall/useIosHide'
import { roomLayers } from '../session/roomLayers'
import { EffectLayer } from './EffectLayer'
import { type GameAccess, type GameWin, shownWin, toGameAccess } from './gameWins'
import { bannerShownMs } from './TopBanner'
import { LANE_PRIORITY } from './topBannerLane'
import { useBannerLaneQueue } from './useBannerLaneQueue'
import { useEffectsSeen } from './useEffectsSeen'
import { WIN_HOLD_MS, WinBanner } from './WinBanner'

roomLayers.add({ id: 'gameWins', order: 50, when: () => true, Component: GameWinBroadcast })

const accessQuery = {
  queryKey: ['games', 'access'],
  async queryFn() {
    const [config, { user }] = await Promise.all([call('GET /games/config'), call('GET /auth/me')])
    return toGameAccess(config?.games, user)
  },
  staleTime: 120_000,
  gcTime: Number.POSITIVE_INFINITY,
}

/** What was known holds while nothing newer can be had. */
const loadAccess = (): Promise<GameAccess | undefined> =>
  whileSignedIn(() => queryClient.fetchQuery(accessQuery)).catch(() => queryClient.getQueryData(accessQuery.queryKey))

/** Tells of coins that people win in games, anywhere in the service. */
function GameWinBroadcast() {
  const isSeen = useEffectsSeen()
  const { features } = useAppSettings().settings ?? {}
  const isOff = useIosHide() || features?.reviewMode === true
  const { current, enqueue, onDone } = useBannerLaneQueue<GameWin>(LANE_PRIORITY.gameWin, isSeen, {
    cap: 5,
    keepsNewest: true,
    shownMs: () => bannerShownMs(WIN_HOLD_MS),
  })

  useSocketEvents({
    async game_win_world_notice(event) {
      if (!isSeen || isOff || !event.gameId) return
      const access = await loadAccess()
      const unlockLevel = features?.gamesUnlockLevel
      const win = access && shownWin(event, access, { isBlocked: gamesBlocked, unlockLevel })
      if (win) enqueue(win)
    },
  })

  return <EffectLayer>{current && <WinBanner key={current.key} win={current} onDone={onDone} />}</EffectLayer>
}
