import type { GameCategory } from '@protocol/games'
import { emitWithAck } from '@/core/connection/emitWithAck'
import { isOnline } from '@/features/visit/line/isOnline'
import { roomSocket } from '@/features/visit/line/roomSocket'
import { currentRoomId } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { refusalOf } from '@/ui/sheets/failureText'
import { readAddress } from '../web/readAddress'
import { changeGames } from './gameState'

const PATIENCE_MS = 6000

/** A game for oneself, over the room. Addresses that this app can't load open nothing. */
export function openGame({ url, title, kind }: { url: string; title: string; kind?: GameCategory }): void {
  if (readAddress(url).kind === 'web') changeGames({ type: 'open', game: { url, title, kind } })
}

/** Opens a game for everybody in the room, oneself included. For its host and admins. */
export async function openRoomGame(gameId: string): Promise<void> {
  const { signal } = visit
  const roomId = currentRoomId()
  if (!roomId || !isOnline()) return
  const answer = await emitWithAck(roomSocket(), 'roomgame:open', { roomId, gameId }, { timeoutMs: PATIENCE_MS })
  // It runs all the same when only the answer was lost.
  const isOpen = useRoom.getState().games.roomGame?.gameId === gameId
  if (answer.ok || isOpen || signal.aborted) return

  const t = i18n.bind('liveRoom')
  const reasons: Record<string, string> = {
    ONLY_HOST_OR_ADMIN: t('roomGame.onlyHost'),
    GAMES_OFF: i18n.t('screens:game.offMessage'),
  }
  await dialog.tell({
    title: t('roomGame.openFailedTitle'),
    message: reasons[refusalOf(answer)?.error ?? ''] ?? t('roomGame.openFailed'),
    icon: 'alert-circle-outline',
  })
}
