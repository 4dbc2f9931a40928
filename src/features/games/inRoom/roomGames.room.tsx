import type { RoomGame } from '@protocol/games'
import { useEffect } from 'react'
import { useBusy } from '@/core/busy'
import { concernsRoom } from '@/core/connection/useSocketEvents'
import { followGamesAccess, gamesBlocked } from '@/core/gamesAccess'
import { askBeforeExit } from '@/features/visit/door/exitQuestions'
import { askBare } from '@/features/visit/line/askBare'
import { onRoomResync } from '@/features/visit/line/onRoomResync'
import { addRoomEvents } from '@/features/visit/line/roomSocket'
import { roomLayers } from '@/features/visit/roomLayers'
import { clearPendingRoomGame, currentRoomId, useRoomVisit } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { dialog } from '@/ui/sheets/dialog'
import { readAddress } from '../web/readAddress'
import { GameOverlay } from './GameOverlay'
import { isOutdated, type OpenRoomGame } from './gameChanges'
import { changeGames, gameHandle } from './gameState'
import { openRoomGame } from './openGame'
import { feeAtStake, isPaidBack, mayLeaveMatch } from './paidMatch'

const ANSWER_MS = 4000

// Sheets lie above it, and nothing that comes by itself.
roomLayers.add({ id: 'game', order: 97, when: ({ gamePlace }) => gamePlace === 'above', Component: GameOverlay })
roomLayers.add({ id: 'atGame', order: 0, when: ({ isGameShown }) => isGameShown, Component: AtGame })
roomLayers.add({ id: 'pendingGame', order: 0, when: () => true, Component: PendingGame })

/** Quick presses are meant for the game, whoever plays or watches it. Ludo says so itself, while a match goes on. */
function AtGame() {
  const isMinimized = useRoomVisit((visit) => visit.isMinimized)
  const isPage = useRoom(({ games }) => readAddress(games.shown?.url).kind === 'web')
  useBusy('game', isPage && !isMinimized)
  return null
}

/** A game that was chosen outside of the room: it opens as soon as they are in. */
function PendingGame() {
  const pending = useRoomVisit(({ pendingRoomGame, activeRoomId }) =>
    pendingRoomGame?.roomId === activeRoomId ? pendingRoomGame : null,
  )
  useEffect(() => {
    if (!pending) return
    clearPendingRoomGame()
    openRoomGame(pending.gameId)
  }, [pending])
  return null
}

askBeforeExit(mayLeaveMatch)
onRoomResync(syncRoomGame)
addRoomEvents({
  'roomgame:opened'(event) {
    if (!concernsRoom(event, currentRoomId())) return
    changeGames({ type: 'opened', game: toRoomGame(event) })
    leaveOutdated()
  },
  'roomgame:closed'(event) {
    if (concernsRoom(event, currentRoomId())) changeGames({ type: 'closedForAll' })
  },
})

async function syncRoomGame(): Promise<void> {
  const { signal } = visit
  const roomId = currentRoomId()
  if (!roomId || signal.aborted) return
  const answer = await askBare('roomgame:get', { roomId }, ANSWER_MS)
  if (signal.aborted || answer === 'none' || !answer?.ok) return
  changeGames({ type: 'synced', game: toRoomGame(answer.game) })
  leaveOutdated()
}

/** Null for a game that this app can't show. */
function toRoomGame(game: RoomGame | null | undefined): OpenRoomGame | null {
  if (!game || readAddress(game.url).kind === 'refused') return null
  const { gameId, url, title, category } = game
  return { gameId: String(gameId), url, title: String(title ?? ''), kind: category === 'fun' ? 'fun' : 'casino' }
}

/** The room plays something else by now: so does everybody who isn't in the middle of a match. */
async function leaveOutdated(): Promise<void> {
  const { signal } = visit
  if (!isOutdated(useRoom.getState().games)) return
  const isPlaying = await gameHandle.current?.isPlaying()
  if (!isPlaying && !signal.aborted) changeGames({ type: 'freed' })
}

followGamesAccess(() => {
  const before = useRoom.getState().games.shown
  const fee = feeAtStake()
  const off = { casino: gamesBlocked('casino'), fun: gamesBlocked('fun') }
  changeGames({ type: 'switchedOff', off })
  if (off.casino) {
    roomLayers.close('ludoTable')
    // It may still wait until they aren't busy any more.
    changeGames({ type: 'offerTaken' })
  }
  if (before && !useRoom.getState().games.shown) void tellOff(fee)
})

/** `fee`: what they had paid for a match that this has ended. */
async function tellOff(fee: number): Promise<void> {
  const until = visit.signal
  const t = i18n.bind('screens')
  const words = [t('game.offMessage')]
  if (fee > 0 && (await isPaidBack(fee))) words.push(t('liveRoom:partySquare.refunded', { fee }))
  const news = { title: t('game.offTitle'), message: words.join(' '), icon: 'game-controller-outline' } as const
  await dialog.tell({ ...news, isNews: true, until })
}
