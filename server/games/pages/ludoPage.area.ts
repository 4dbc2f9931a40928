/*
 * Puts running Ludo games on web pages, as players or onlookers see them. A page says which game
 * it shows and gets a snapshot with a board turned its way; after that, its moves go to the shared
 * Ludo actions, and what comes of them returns as news for the pages noted in `shown`. No state of
 * a game is kept here, only which page shows which one.
 */
import type { SessionUser } from '@protocol/auth'
import {
  type BoardPoint,
  canonicalBaseSlot,
  canonicalPoint,
  EARTH_SQUARES,
  type LudoColor,
  rotatePt,
  rotationFor,
  STAR_SQUARES,
  TRACK,
} from '@protocol/rules/ludoBoard'
import type { Area } from '../../core/service'
import { movePiece, rollDie, takeOver } from '../../ludo/actions'
import { isOver, winnersOf } from '../../ludo/engine'
import { findGame, type LudoGame, onLudoNews, rewardOf, snapshotFor } from '../../ludo/games'
import { seatOf } from '../../ludo/robots'
import { playerIdFor } from '../playerIdFor'
import { addLiveGame, type GamePage } from './gameLine'

const colors: readonly LudoColor[] = [1, 2, 3, 4]
const LANE = 6

/** Where everything lies, turned so that somebody's own colour is at the bottom left. */
function boardFor(color: LudoColor | undefined) {
  // Some positions may have no point on the board; null stays null.
  const turned = (point: BoardPoint | null) => point && rotatePt(point, rotationFor(color))
  const track = Array.from({ length: TRACK }, (_, i) => i + 1)
  // The squares of a lane are numbered by colour: 201 to 206 for colour 2, beside the common track
  // that counts from 1.
  const lanes = colors.flatMap((each) => Array.from({ length: LANE }, (_, i) => each * 100 + i + 1))
  return {
    squares: Object.fromEntries([...track, ...lanes].map((pos) => [pos, turned(canonicalPoint(pos))])),
    yards: Object.fromEntries(
      colors.map((each) => [each, [0, 1, 2, 3].map((id) => turned(canonicalBaseSlot(each, id)))]),
    ),
    marks: [
      ...EARTH_SQUARES.map((pos) => ({ pos, sign: 'ic_earth' })),
      ...STAR_SQUARES.map((pos) => ({ pos, sign: 'ic_defense' })),
    ],
    quarters: rotationFor(color),
  }
}

/** The page of classic Ludo shows the same games as the app's own table. */
export const area: Area = (service) => {
  const { db } = service
  const shown = new Map<GamePage, string>()

  // Made anew for each viewer, because the ids of players depend on who looks. Pages count places
  // from 0, so rank 1 goes out as 0, and `win` is 1 or 0 instead of a boolean.
  const resultFor = (viewer: SessionUser, game: LudoGame) => ({
    plays: game.board.players.map((player) => {
      const { name, avatar } = seatOf(db, player.uid)
      const [place, coin] = [player.rank - 1, rewardOf(game, player)]
      const id = playerIdFor(db, viewer, player.uid)
      const win = Number(winnersOf(game.board).includes(player))
      return { id, rank: place, name, head: avatar, win, coin, kills: player.kickNum }
    }),
  })

  addLiveGame(service, 'ludo', {
    welcome(page, { gameId }) {
      const game = findGame(db, String(gameId))
      const { _id } = page.user
      // Undefined for somebody who only looks on; the board is then laid out for no colour in
      // particular.
      const me = game.board.players.find(({ uid }) => uid === _id)
      shown.set(page, game.id)
      page.say({ type: 'game', game: snapshotFor(service, game, _id), board: boardFor(me?.color) })
      // A page that opens after the end has missed the news of it, so it gets the result right
      // after the snapshot.
      if (isOver(game.board)) page.say({ type: 'over', result: resultFor(page.user, game) })
    },
    hear(page, { type, pieceId, dice }) {
      const gameId = shown.get(page) ?? ''
      // Who acts comes from the page's user, never from the message, so a page can't move for
      // another player.
      const uid = page.user._id
      if (type === 'roll') rollDie(service, gameId, uid, 0)
      // Messages may hold anything: what isn't a number arrives as NaN, and judging the move is
      // left to the action.
      if (type === 'move') movePiece(service, gameId, uid, Number(pieceId), Number(dice))
      if (type === 'back') takeOver(service, gameId, uid)
    },
    leave: (page) => shown.delete(page),
  })

  onLudoNews(service, ({ game, name, data }) => {
    for (const [page, gameId] of shown) {
      if (gameId !== game.id) continue
      // The end is sent as a result for each viewer. Other news goes on as it is, without the
      // prefix: "l106:x" becomes "x".
      if (name === 'l106:over') page.say({ type: 'over', result: resultFor(page.user, game) })
      else page.say({ type: name.replace('l106:', ''), ...data })
    }
  })
}
