import { viewerRole } from '@protocol/rules/roomRoles'
import { emitWithAck } from '@/core/connection/emitWithAck'
import { isOnline } from '@/features/visit/line/isOnline'
import { emitSocketEvent, roomSocket } from '@/features/visit/line/roomSocket'
import { currentRoomId } from '@/features/visit/roomVisit'
import { useRoom } from '@/features/visit/useRoom'
import { visit } from '@/features/visit/visit'
import { i18n } from '@/i18n/i18n'
import { showNotice } from '@/ui/sheets/alertStore'
import { dialog } from '@/ui/sheets/dialog'
import { refusalOf } from '@/ui/sheets/failureText'
import { alertNotice } from '@/ui/sheets/notice'
import { colors } from '@/ui/theme'
import { ludoNotice } from '../ludo/ludoColors'
import { readAddress } from '../web/readAddress'
import { isOutdated, type ShownGame } from './gameChanges'
import { changeGames, gameHandle } from './gameState'

const ANSWER_MS = 6000
/** So long a page gets to leave its match and close by itself. */
const FAREWELL_MS = 2000

const shownGame = () => useRoom.getState().games.shown
const t = i18n.bind('liveRoom')

/** Closes what is on show, for oneself. Whoever plays at the classic table gives up their match. */
export function closeGame(): void {
  const match = shownGame()?.match
  changeGames({ type: 'closedForMe' })
  if (match && !match.audience) emitSocketEvent('ludo:leave_game', { roomId: match.roomId, gameId: match.gameId })
}

/** The back button's turn, once no sheet is open. False: no game lies over the room. */
export function goBackFromGame(): boolean {
  const { games, isGameShown, gamePlace } = useRoom.getState()
  if (!isGameShown) return false
  if (gamePlace === 'inside' || readAddress(games.shown?.url).isWebLudo)
    changeGames({ type: 'minimized', isMinimized: true })
  else closeGame()
  return true
}

let isAsking = false

/** The game wants to close. Asks first where that costs something, or concerns others. */
export async function requestGameClose(): Promise<void> {
  const game = shownGame()
  if (!game || isAsking) return
  if (useRoom.getState().gamePlace === 'above') return closeGame()
  isAsking = true
  await askAndClose(game).catch((error) => dialog.fail(error))
  isAsking = false
}

const isInMatchNow = async () => (await gameHandle.current?.probeExit()) === true

async function askAndClose(game: ShownGame): Promise<void> {
  const gone = new AbortController()
  const stop = useRoom.subscribe(({ games }) => games.shown !== game && gone.abort())
  try {
    const isInMatch = await isInMatchNow()
    if (gone.signal.aborted || (isInMatch && !(await confirmLeaving(gone.signal)))) return
    const { room, me, games } = useRoom.getState()
    // Of one that the others have left there is nothing to close for them.
    const isOwner = game.roomGameId !== undefined && !isOutdated(games) && viewerRole(room, me.id) !== 'user'
    const choice = isOwner ? await askForWhom(gone.signal) : 'me'
    if (!choice) return
    // While they were reading, a match may have begun.
    const hasBegun = isOwner && (await isInMatchNow()) && !isInMatch
    if (gone.signal.aborted || (choice === 'all' && !isOnline())) return
    if (hasBegun || (choice === 'all' && gameHandle.current?.matchRunning())) return askAndClose(game)
    if (isInMatch) gameHandle.current?.leaveGame()
    if (choice === 'all') await closeForAll()
    else if (isInMatch) visit.after(FAREWELL_MS, () => shownGame() === game && closeGame())
    else closeGame()
  } finally {
    stop()
  }
}

/** Ludo asks in its own colours. */
function look() {
  const { kind, isWebLudo } = readAddress(shownGame()?.url)
  return kind === 'ludo' || isWebLudo ? ludoNotice : {}
}

const confirmLeaving = (until: AbortSignal) =>
  dialog.ask({
    title: t('roomGame.leaveTitle'),
    message: t('roomGame.leaveMessage'),
    icon: 'exit-outline',
    iconColor: colors.error,
    ...look(),
    yes: t('roomGame.leaveConfirm'),
    no: t('roomGame.cancel'),
    danger: true,
    until,
  })

/** Null: not at all. */
function askForWhom(until: AbortSignal): Promise<'all' | 'me' | null> {
  const isRunning = gameHandle.current?.matchRunning() === true
  return new Promise((resolve) => {
    const notice = alertNotice({
      title: t('roomGame.closeTitle'),
      message: t(isRunning ? 'roomGame.closeMessageRunning' : 'roomGame.closeMessage'),
      icon: 'game-controller-outline',
      ...look(),
      buttons: [
        ...(isRunning
          ? []
          : [{ text: t('roomGame.closeForAll'), style: 'destructive' as const, onPress: () => resolve('all') }]),
        { text: t('roomGame.closeForMe'), onPress: () => resolve('me') },
        { text: t('roomGame.cancel'), style: 'cancel', onPress: () => resolve(null) },
      ],
    })
    showNotice({ ...notice, until, onUnanswered: () => resolve(null) })
  })
}

/** Without the server's yes it goes on for the others, so it stays here too. */
async function closeForAll(): Promise<void> {
  const { signal } = visit
  const runningId = () => useRoom.getState().games.roomGame?.gameId
  const closedId = runningId()
  const answer = await emitWithAck(
    roomSocket(),
    'roomgame:close',
    { roomId: currentRoomId() },
    { timeoutMs: ANSWER_MS },
  )
  // Gone already: only the answer was lost, or somebody else was faster.
  if (signal.aborted || runningId() !== closedId) return
  if (answer.ok) changeGames({ type: 'closedForAll' })
  else await dialog.fail(refusalOf(answer), { title: t('roomGame.closeTitle') })
}
