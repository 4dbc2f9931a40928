/*
 * Plays a board game that a server runs: messages wait in a queue and are shown one after the
 * other, and taps on the die or a piece are sent back. hear chains each message onto queue, and
 * shows picks its function by type; those that animate return a promise, which holds back the next
 * message. A game message builds the board, the pieces and the seats that turns, rolls and moves
 * work on, so it has to come before them. A tap moves no piece by itself: the controls lock, the
 * choice is sent, and the piece moves when the news of it arrives.
 */
import { element, inWords, launchData, openLine, play, post, setSilent } from './host.js'
import { layGround } from './ludoGround.js'
import { burst, createPieces } from './ludoPieces.js'
import { createSeat, showDie } from './ludoSeats.js'

// The game runs on the server. This page plays what it hears, one thing after the other.

const t = inWords({
  roll: ['Your turn: roll', 'Sıra sende: zar at'],
  move: ['Choose a piece', 'Bir taş seç'],
  watch: ['You are watching', 'İzliyorsun'],
  robot: ['A robot plays for you', 'Yerine robot oynuyor'],
  back: ['I’m back', 'Döndüm'],
  lost: ['Three sixes: turn lost', 'Üç kez altı: sıra geçti'],
  offline: ['No connection. It comes back by itself', 'Bağlantı yok. Kendiliğinden dönecek'],
  die: ['Roll the die', 'Zar at'],
  rules: ['Rules', 'Kurallar'],
  isRobot: ['robot', 'robot'],
  isOut: ['gave up', 'çekildi'],
  place: ['place', 'sıra'],
})
const STEP_MS = 190
const wait = (ms) => new Promise((resolve) => setTimeout(resolve, ms))
const [roll, status] = [document.getElementById('roll'), document.querySelector('footer p')]

let me = ''
let board
let pieces
let seats = new Map()
let isMine = false
/** A robot plays for them until they say that they are back. */
let isAway = false

/**
 * Replaces the whole line, so a button from an earlier call goes away together with its sentence.
 */
function say(text, action) {
  status.replaceChildren(text ?? '')
  if (action) status.append(element('button', { type: 'button', text: t.back, onclick: action }))
}
const atRest = () => {
  if (isAway) say(t.robot, () => line.say({ type: 'back' }))
  else say(isMine ? '' : t.watch)
}

const cornerOf = (color) => {
  // Uses the first yard place of the colour, and 7.5 is the middle of a board 15 squares wide. A
  // place at x 11, y 3 gives 1 + 0, the top right corner.
  const { x, y } = board.yards[color][0]
  return Number(x > 7.5) + 2 * Number(y > 7.5)
}

/**
 * Takes back whatever was offered. Offers only ever add, so this has to run before new ones are
 * made.
 */
function rest() {
  pieces.rest()
  roll.disabled = true
}

/**
 * Locks before sending, so a second tap can't send a second move for the same turn.
 */
const choose = (pieceId, dice) => {
  rest()
  line.say({ type: 'move', pieceId, dice })
}

function offer({ pieceId, values }) {
  const piece = pieces.find(me, pieceId)
  if (!piece) return
  piece.node.disabled = false
  piece.node.classList.add('ready')
  const asDie = (value) => {
    const button = element('button', { type: 'button', ariaLabel: `${value}`, onclick: () => choose(pieceId, value) })
    const die = element('i', { className: 'die' })
    showDie(die, value)
    Object.assign(button.style, { width: '4rem', height: '4rem' })
    button.append(die)
    return button
  }
  // One usable value is played at once; with several, a box of dice over the piece asks which one
  // to use.
  piece.node.onclick = () => (values.length > 1 ? pieces.choice(piece, values.map(asDie)) : choose(pieceId, values[0]))
}

function showTurn({ uid, phase, options = [], timeLeftMs }) {
  // A time of 0 ends the countdown of everybody whose turn it isn't.
  for (const [each, seat] of seats) seat.setTurn(each === uid ? timeLeftMs : 0)
  rest()
  // Others' turns, and one's own while the robot plays, leave everything locked.
  if (uid !== me || isAway) return atRest()
  if (phase === 'roll') {
    roll.disabled = false
    play('ludo_my_turn', { volume: 0.6 })
    return say(t.roll)
  }
  // A single option with the values [4] is sent without a tap. A single piece with [6, 3] is still
  // offered, as there is a choice to make.
  const [only, ...others] = options
  // Nothing to think about.
  if (only && others.length === 0 && only.values.length === 1) return choose(only.pieceId, only.values[0])
  for (const option of options) offer(option)
  say(t.move)
}

async function showRoll({ uid, latest, skip }) {
  // One's own roll shows on the large button, those of others on the die of their seat.
  const die = uid === me ? roll.firstChild : seats.get(uid)?.die
  if (!die) return
  // A seat starts with its die hidden, so it has to be uncovered before the rolling can be seen.
  die.style.visibility = ''
  die.classList.add('rolls')
  play('newludo_dice_roll')
  await wait(640)
  die.classList.remove('rolls')
  showDie(die, latest)
  if (latest === 6) play('newludo_dice_rolled_6')
  if (skip && uid === me) say(t.lost)
  // A lost turn gets the longer pause, as the next message in the queue may replace the sentence
  // about it.
  await wait(skip ? 800 : 200)
}

async function sendHome(kicks = []) {
  if (kicks.length === 0) return
  play('newludo_kill_token')
  // Sent only if one of the viewer's own pieces is among those kicked.
  if (kicks.some(({ uid }) => uid === me)) post({ type: 'LUDO_OP', op: 6, data: { duration: 120 } })
  for (const { uid, pieceId } of kicks) {
    const piece = pieces.find(uid, pieceId)
    if (!piece) continue
    // The burst comes first: pointOf reads the piece's present square, and the move to 0 puts it
    // back in its yard.
    burst(pieces.pointOf(piece), '1f4a5')
    pieces.move(piece, 0)
  }
  // One wait for all of them, however many were kicked.
  await wait(520)
}

async function showMove({ uid, pieceId, to, path, kickBacks, prop }) {
  const piece = pieces.find(uid, pieceId)
  if (!piece) return
  piece.node.classList.add('steps')
  // Without a path there are no steps, and the piece goes straight to its goal further down.
  for (const pos of path ?? []) {
    pieces.move(piece, pos)
    play('newludo_token_move')
    await wait(STEP_MS)
  }
  piece.node.classList.remove('steps')
  await sendHome(kickBacks)
  if (prop) {
    burst(pieces.pointOf(piece), prop.type)
    await wait(450)
    await sendHome(prop.kickBacks)
  }
  // `to` has the last word on where the piece stands, whatever the path and the prop showed
  // before.
  pieces.move(piece, to)
  // 106 and 206 pass this test; 6 itself and 105 don't.
  if (to % 100 === 6 && to > 100) {
    burst(pieces.pointOf(piece), '1f31f')
    play('newludo_dice_rolled_6')
  }
}

function showStatus({ uid, status: state }) {
  // Any other state, such as playing, finds no word here and so clears the note.
  seats.get(uid)?.note({ robot: t.isRobot, surrendered: t.isOut }[state] ?? '')
  if (uid !== me) return
  isAway = state === 'robot'
  if (isAway) rest()
  atRest()
}

function showGame({ game, board: places }) {
  // These come first, since cornerOf reads board, atRest reads isMine and showStatus compares with
  // me.
  board = places
  me = game.myUid
  isMine = game.players.some(({ uid }) => uid === me)
  layGround(document.getElementById('ground'), board)
  pieces = createPieces(board, game.players, game.props)
  seats = new Map(game.players.map((player) => [player.uid, createSeat(cornerOf(player.color), player)]))
  roll.hidden = !isMine
  document.getElementById('splash').style.display = 'none'
  atRest()
  // States come before the turn, because showTurn has to know whether a robot plays for the
  // viewer.
  for (const player of game.players) if (player.status !== 'playing') showStatus(player)
  if (game.turn) showTurn(game.turn)
}

const shows = {
  game: showGame,
  turn: showTurn,
  rolled: showRoll,
  moved: showMove,
  status: showStatus,
  ice: ({ uid, ice }) => seats.get(uid)?.note(ice ? '❄️' : ''),
  rank: ({ uid, rank }) => seats.get(uid)?.note(`${rank}. ${t.place}`),
  emoji: ({ uid, emoji }) => seats.get(uid)?.say(emoji),
  async over({ result }) {
    rest()
    say('')
    for (const seat of seats.values()) seat.setTurn(0)
    // Leaves the last move in sight for a moment before the result covers it.
    await wait(900)
    post({ type: 'LUDO_DIALOG', id: 2, data: result })
  },
  // The game is gone; what else is refused came too late.
  refused: ({ code }) => code === 'NOT_IN_GAME' && !board && post({ type: 'LUDO_RECOVER_FAIL' }),
}

/**
 * The end of everything heard so far. What is chained onto it starts when the show before it has
 * finished.
 */
let queue = Promise.resolve()
let line
async function begin() {
  const { gameId, soundOpen = true, ws_url: url } = await launchData('gameId')
  setSilent(!soundOpen)
  // The app is told of the start once, even if the game message comes again.
  let isKnown = false
  const hear = (news) => {
    if (news.type === 'game' && !isKnown) {
      isKnown = true
      post({ type: 'LUDO_STARTED' })
    }
    queue = queue.then(() => shows[news.type]?.(news))
  }
  line = openLine(url, { game: 'ludo', gameId }, hear, (isThere) => isThere || say(t.offline))
}

roll.ariaLabel = t.die
document.getElementById('rules').ariaLabel = t.rules
document.getElementById('rules').onclick = () => post({ type: 'LUDO_OP', op: 2 })
roll.onclick = () => {
  // Locked at once against a double tap; showTurn opens it again when a roll is due.
  roll.disabled = true
  say('')
  line.say({ type: 'roll' })
}
showDie(roll.firstChild, 6)
begin()
