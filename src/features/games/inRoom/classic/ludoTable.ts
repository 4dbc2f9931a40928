import type { ClassicTable, LudoLaunch } from '@protocol/games'
import { gamesBlocked } from '@/core/gamesAccess'
import { recordsIn } from '@/core/records'
import { getUser } from '@/core/session'
import { askBare } from '@/features/visit/line/askBare'
import { roomLayers } from '@/features/visit/roomLayers'
import { currentRoomId } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { getWalletFromStorage } from '@/features/wallet/wallet'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { ludoNotice } from '../../ludo/ludoColors'
import { matchData } from '../gameChanges'
import { changeGames } from '../gameState'
import { ludoSettings } from './ludoSettings'

const ANSWER_MS = 4000

type Launch = { isSpectator: boolean; playerId?: string | number | null; isOwnChoice?: boolean }

/** Shows a running match at the room's classic table. With casino games off, only to whoever has paid for it. */
export async function launchLudo(
  launch: LudoLaunch,
  { isSpectator, playerId, isOwnChoice = false }: Launch,
): Promise<void> {
  const { signal } = visit
  const [user, { yuvoCoins }, soundOpen, vibrateOpen] = await Promise.all([
    getUser(),
    getWalletFromStorage(),
    ludoSettings.sound.get(),
    ludoSettings.vibration.get(),
  ])
  if (signal.aborted || (isSpectator && gamesBlocked())) return
  roomLayers.close('ludoTable')
  const uid = String(playerId ?? user?.playerId ?? '')
  const viewer = { audience: isSpectator, uid, soundOpen, vibrateOpen, balance: yuvoCoins }
  changeGames({ type: 'launched', url: launch.client_url, match: matchData(launch, viewer), isOwnChoice })
}

/** What the server knows of the room's table: at the start, and after every break. */
export async function syncTable(): Promise<void> {
  const { signal } = visit
  const roomId = currentRoomId()
  if (!roomId || signal.aborted) return
  const answer = await askBare('ludo:get_table', { roomId }, ANSWER_MS)
  if (signal.aborted || answer === 'none' || !answer?.ok) return
  const { table, me } = answer
  const before = useRoom.getState().games.shown
  takeTable(table ?? null)
  if (before?.match && !useRoom.getState().games.shown) tellOver()
  if (table?.status !== 'live' || !table.launch) return

  const playerId = me?.playerId ?? (await getUser())?.playerId
  const isMine = (other: unknown) => String(other) === String(playerId)
  const isSeated = me?.seated ?? table.seats?.some((seat) => seat && isMine(seat.playerId)) ?? false
  const hasLeft = me?.left ?? table.leftPlayerIds?.some(isMine) ?? false
  if (!signal.aborted) await launchLudo(table.launch, { isSpectator: !isSeated || hasLeft, playerId })
}

/** Null: there is none any more. */
export function takeTable(table: ClassicTable | null): void {
  const status = !table ? 'none' : table.status === 'live' ? 'live' : 'open'
  const isOffered = table?.status === 'open' && !gamesBlocked()
  const tableId = isOffered ? table.tableId : undefined
  changeGames({ type: 'table', table: status, tableId, gameId: table?.launch?.gameId })
}

/** Somebody has started it: whoever sits there plays, all others may watch. */
export async function followStart(launch: LudoLaunch): Promise<void> {
  const { signal } = visit
  changeGames({ type: 'table', table: 'live', gameId: launch.gameId })
  const playerId = (await getUser())?.playerId
  if (signal.aborted) return
  // Without a number of one's own, only the server knows who sits there.
  if (playerId === undefined) return syncTable()
  const isPlaying = recordsIn(launch.players).some((player) => String(player.playerId) === String(playerId))
  await launchLudo(launch, { isSpectator: !isPlaying, playerId })
}

export const tellOver = (): Promise<void> =>
  dialog.tell({
    ...ludoNotice,
    title: 'Ludo',
    message: i18n.t('liveRoom:classicLudo.over'),
    isNews: true,
    until: visit.signal,
  })
