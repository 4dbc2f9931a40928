/*
 * The rules are checked on bare boards, without server or clock. Most single rules are rows of one
 * table: `play` sets up two players, runs the actions through `roll` and `move`, and boils the
 * last step down to a small object for comparison. Giving up, whole games between robots and
 * partners have tests of their own, as they need more players or other rules.
 */
import type { LudoMode, LudoProp } from '@protocol/ludo'
import type { DiceValue, LudoColor } from '@protocol/rules/ludoBoard'
import { expect, test } from 'vitest'
import type { Board } from './board'
import { chooseMove } from './chooseMove'
import { activePlayer, change, isOver, move, newBoard, roll, type Step, surrender, winnersOf } from './engine'
import { layProps } from './props'

/**
 * The uid comes from the colour, so colour 3 plays as "p3" wherever it sits.
 */
const start = (mode: LudoMode, colors: readonly number[], props: LudoProp[] = []) =>
  newBoard(
    mode,
    colors.map((color) => ({ uid: `p${color}`, color: color as LudoColor, payDiceLeft: 5 })),
    props,
  )

type Setup = { mode?: LudoMode; mine?: number[]; theirs?: number[]; kickNum?: number; prop?: LudoProp['type'] }
/** A number is a roll, a pair moves a piece by a value. */
type Action = DiceValue | [pieceId: number, dice: number]

/** Green against blue; green begins. A prop lies on square 6. */
function play({ mode = 2, mine = [0, 0, 0, 0], theirs = [0, 0, 0, 0], kickNum = 0, prop }: Setup, actions: Action[]) {
  // Without a prop the third argument is undefined, and `start` falls back to an empty list.
  const empty = start(mode, [1, 3], prop && [{ type: prop, pos: 6 }])
  // Pieces are put down directly, past all rules, so a case can begin in the middle of a game.
  const board = change(change(empty, 'p1', { pieces: mine, kickNum }), 'p3', { pieces: theirs })
  // The draw is fixed at 1, which makes the exit of a door predictable: square 23 in the case
  // below.
  const take = ({ board: now }: Step, action: Action): Step =>
    typeof action === 'number' ? roll(now, action) : move(now, ...action, () => 1)
  // Each step replaces the one before, so the news are those of the last action alone, while the
  // board carries the sum of them all.
  const { board: after, news } = actions.reduce(take, { board, news: [] })
  const [one, other] = after.players
  return {
    news: news.map(([name, data]) => ({ ...data, name })),
    next: isOver(after) ? 'over' : `${activePlayer(after).uid} ${after.phase}`,
    rolls: one?.rolls,
    mine: one?.pieces,
    theirs: other?.pieces,
    places: after.players.map(({ rank }) => rank),
  }
}

/**
 * Piece 0 of blue, sent home from the given square; cases with another piece override the id.
 */
const kick = (from: number) => ({ uid: 'p3', pieceId: 0, from })

// The match is partial, so a case names just the fields it is about. Arrays must still agree in
// length, so a `news` with one entry also says that nothing else was told. In the capture that
// joins the rest, 6 and 3 are rolled, the 3 takes a piece from 3 to 6 and sends blue home, and the
// extra 2 is added to the unused 6, giving [6, 2].
test.each<[string, Setup, Action[], object]>([
  ['nothing to move', {}, [3], { next: 'p3 roll', rolls: [] }],
  ['a 6 is rolled on', {}, [6], { next: 'p1 roll', rolls: [6] }],
  ['the rest is used in any order', { mine: [2, 0, 0, 0] }, [6, 3, [0, 3]], { next: 'p1 move', rolls: [6] }],
  ['a third 6', { mine: [2, 0, 0, 0] }, [6, 6, 6], { next: 'p3 roll', rolls: [], news: [{ skip: true, rolls: [] }] }],
  [
    'a capture, and one more roll that joins the rest',
    { mine: [3, 0, 0, 0], theirs: [6, 0, 0, 0] },
    [6, 3, [0, 3], 2],
    { next: 'p1 move', rolls: [6, 2], theirs: [0, 0, 0, 0] },
  ],
  [
    'two on one square',
    { mine: [3, 0, 0, 0], theirs: [6, 6, 0, 0] },
    [3, [0, 3]],
    { next: 'p1 roll', news: [{ kickBacks: [kick(6), { ...kick(6), pieceId: 1 }], extraRoll: true }] },
  ],
  [
    'nobody is captured on a star',
    { mine: [6, 0, 0, 0], theirs: [9, 0, 0, 0] },
    [3, [0, 3]],
    { next: 'p3 roll', theirs: [9, 0, 0, 0] },
  ],
  ['a piece at home', { mine: [103, 2, 0, 0] }, [3, [0, 3]], { next: 'p1 roll', news: [{ to: 106, win: false }] }],
  ['the last piece at home', { mine: [103, 106, 106, 106] }, [3, [0, 3]], { next: 'over', places: [1, 2] }],
  ['a quick game: the lane is locked', { mode: 1, mine: [50, 0, 0, 0] }, [3, [0, 3]], { mine: [1, 0, 0, 0] }],
  ['and open after a capture', { mode: 1, mine: [50, 0, 0, 0], kickNum: 1 }, [3, [0, 3]], { mine: [102, 0, 0, 0] }],
  ['its first piece at home', { mode: 1, mine: [103, 0, 0, 0] }, [3, [0, 3]], { next: 'over', places: [1, 2] }],
  [
    'a bomb, behind a capture',
    { mode: 3, mine: [3, 0, 0, 0], theirs: [6, 0, 0, 0], prop: 'bomb' },
    [3, [0, 3]],
    { mine: [0, 0, 0, 0], theirs: [0, 0, 0, 0], news: [{ to: 0, path: [4, 5, 6], extraRoll: true }] },
  ],
  [
    'a door, whose exit captures nobody',
    { mode: 3, mine: [3, 0, 0, 0], theirs: [23, 0, 0, 0], prop: 'door' },
    [3, [0, 3]],
    { mine: [23, 0, 0, 0], theirs: [23, 0, 0, 0], next: 'p3 roll', news: [{ prop: { doorToPos: 23 } }] },
  ],
  [
    'a missile finds the nearest one that is not safe',
    { mode: 3, mine: [3, 0, 0, 0], theirs: [4, 9, 12, 20], prop: 'missile' },
    [3, [0, 3]],
    { theirs: [4, 9, 0, 20], next: 'p1 roll', news: [{ prop: { kickBacks: [{ ...kick(12), pieceId: 2 }] } }] },
  ],
  ['one more roll', { mode: 3, mine: [3, 0, 0, 0], prop: 'dice' }, [3, [0, 3]], { next: 'p1 roll' }],
  [
    'whoever is frozen misses a turn',
    { mode: 3, mine: [3, 0, 0, 0], prop: 'ice' },
    [3, [0, 3]],
    { next: 'p1 roll', news: [{ prop: { iceUid: 'p3' } }] },
  ],
  [
    'and thaws for the next one',
    { mode: 3, mine: [3, 0, 0, 0], prop: 'ice' },
    [3, [0, 3], 1, [0, 1]],
    { next: 'p3 roll', news: [{ name: 'l106:moved' }, { name: 'l106:ice', uid: 'p3', ice: false }] },
  ],
])('%s', (_name, setup, actions, expected) => expect(play(setup, actions)).toMatchObject(expected))

// Places are given from the back: p2 gets 4, p1 gets 3, p4 gets 2. Then p3 is alone and is placed
// first without having moved. The piece of p2 on 20 shows that giving up clears the board.
test('who gives up is last, and the others play on until one is left', () => {
  const after = ['p2', 'p1', 'p4'].reduce(
    (board: Board, uid) => surrender(board, uid).board,
    change(start(2, [1, 2, 3, 4]), 'p2', { pieces: [20, 0, 0, 0] }),
  )
  expect(after.players.map(({ rank, pieces }) => [rank, pieces[0]])).toEqual([
    [3, 0],
    [4, 0],
    [1, 0],
    [2, 0],
  ])
})

test('robots play whole games to their end, in every mode', () => {
  // The same chance each time.
  let seed = 7
  const draw = (count: number) => {
    // The modulus is prime and the seed starts above 0, so it doesn't get stuck at 0, and the
    // products stay small enough for exact numbers. The first draw is 7 * 48271 = 337897, which
    // leaves 1 when divided by 6, so the first die shows 2.
    seed = (seed * 48_271) % 2_147_483_647
    return seed % count
  }
  for (const mode of [1, 2, 3] as const) {
    for (const colors of [
      [1, 3],
      [1, 2, 3, 4],
    ]) {
      let board = start(mode, colors, mode === 3 ? layProps(draw) : [])
      // Reaching the end is part of the test: a rule that left the players stuck would keep this
      // loop running.
      while (!isOver(board)) {
        // No die shows 0, so 0 stands for "roll first" in the next line.
        const { pieceId, dice } = board.phase === 'move' ? chooseMove(board) : { pieceId: 0, dice: 0 }
        const step = dice ? move(board, pieceId, dice, draw) : roll(board, (draw(6) + 1) as DiceValue)
        board = step.board
      }
      // Sorted, the places must be 1, 2 and so on up to the number of players, without a gap or a
      // tie.
      expect(board.players.map(({ rank }) => rank).toSorted()).toEqual(colors.map((_, i) => i + 1))
    }
  }
})

test('partners pass each other and win together', () => {
  const rules = { isLaneLocked: false, endsWithFirst: true, areTeams: true }
  // These players come from a finished board; `newBoard` resets all that belongs to play and keeps
  // uid, colour and paid dice.
  const empty = newBoard(1, start(1, [1, 2, 3, 4]).players, [], 0, rules)
  const at = (uid: string, pos: number) => ({ uid, pieces: [pos, 0, 0, 0] })
  const placed = [at('p1', 3), at('p2', 6), at('p3', 6)].reduce(
    (board, { uid, pieces }) => change(board, uid, { pieces }),
    empty,
  )
  // From 3 to 6, where a rival and the partner both stand: p2 goes home, p3 stays.
  const passed = move(roll(placed, 3).board, 0, 3, () => 0).board
  expect(passed.players.map(({ pieces }) => pieces[0])).toEqual([6, 0, 6, 0])

  // One step of 3 brings p1 from 103 to 106 and ends the game. Of the others p2 has come furthest,
  // yet p3 is placed second as the partner, which leaves 3 for p2 and 4 for p4.
  const last = change(change(empty, 'p1', { pieces: [103, 0, 0, 0] }), 'p2', { pieces: [20, 0, 0, 0] })
  const over = move(roll(last, 3).board, 0, 3, () => 0).board
  expect(over.players.map(({ rank }) => rank)).toEqual([1, 3, 2, 4])
  expect(winnersOf(over).map(({ uid }) => uid)).toEqual(['p1', 'p3'])
})
