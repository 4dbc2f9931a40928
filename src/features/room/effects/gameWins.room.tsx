import type { GamesConfig } from '@protocol/games'
import { useAppSettings } from '@/core/appSettings'
import { useSocketEvents } from '@/core/connection/useSocketEvents'
import { gamesBlocked } from '@/core/gamesAccess'
import { queryClient } from '@/core/queryClient'
import { getUser } from '@/core/session'
import { whileSignedIn } from '@/core/whileSignedIn'
import { gamesQuery } from '@/features/games/menu/gamesQuery'
import { roomLayers } from '@/features/visit/roomLayers'
import { useIosHide } from '@/features/wallet/useIosHide'
import { EffectLayer } from './EffectLayer'
import { type GameAccess, type GameWin, shownWin, toGameAccess } from './gameWins'
import { bannerShownMs } from './TopBanner'
import { LANE_PRIORITY } from './topBannerLane'
import { useBannerLaneQueue } from './useBannerLaneQueue'
import { useEffectsSeen } from './useEffectsSeen'
import { WIN_HOLD_MS, WinBanner } from './WinBanner'

roomLayers.add({ id: 'gameWins', order: 50, when: () => true, Component: GameWinBroadcast })

const KEPT_MS = 120_000

/** What was known holds while nothing newer can be had. */
async function loadAccess(): Promise<GameAccess | undefined> {
  const config = await whileSignedIn(() => queryClient.fetchQuery({ ...gamesQuery, staleTime: KEPT_MS })).catch(() =>
    queryClient.getQueryData<GamesConfig>(gamesQuery.queryKey),
  )
  return config && toGameAccess(config, await getUser())
}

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
