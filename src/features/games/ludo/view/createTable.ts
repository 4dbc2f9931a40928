import type { DiceType, Ludo106Config, Ludo106Snapshot, LudoGameEvents } from '@protocol/ludo'
import { createStore } from 'zustand/vanilla'
import type { AppSocket } from '@/core/connection/socket'
import { Ludo106Controller } from '../controller/Ludo106Controller'
import { playerOf } from '../controller/parts'
import { isBehind, l106 } from '../l106'
import type { Ludo106Piece, Ludo106State, LudoTurn } from '../ludoState'
import { createAvatarPlaces } from '../pranks/avatarPlaces'
import { playSound } from '../sound/ludoSound'
import { choicesOf, isPlaying, myTurn } from './tableRules'
import type { Reply } from './useRefusals'

/** How long a table that couldn't be entered waits before it tries again: at first, and at most. */
const AGAIN_MS = 2000
const LONGEST_PAUSE_MS = 15_000

type Action = 'l106:rolled' | 'l106:moved'

/** What the user is about at the table, beside the game itself. */
type TableView = {
  config: Ludo106Config | null
  /** The server doesn't know the game any more. */
  isLost: boolean
  /** An action on its way to the server, by the news that it brings. */
  asked: { action: Action } | null
  /** A piece that can move with several values; open for that turn. */
  picked: { key: string; turn: LudoTurn } | null
  /** The turn in which the paid dice are open. */
  payTurn: LudoTurn | null
  /** The paid die to roll next, chosen while so many were left. */
  paid: { type: DiceType; left: number }
}

const untouched = { asked: null, picked: null, payTurn: null }

/** The die of the next roll. A paid one counts once, whether or not its answer came. */
export const chosenDie = ({ paid }: TableView, state: Ludo106State): DiceType =>
  playerOf(state, state.myUid)?.payDiceLeft === paid.left ? paid.type : 0

/** One game at which somebody sits or looks on: what the server tells of it, and what they ask of the server. */
export function createTable(gameId: string, snapshot?: Ludo106Snapshot) {
  const controller = new Ludo106Controller(gameId)
  if (snapshot?.gameId === gameId) controller.applySnapshot(snapshot)
  const view = createStore<TableView>(() => ({ ...untouched, config: null, isLost: false, paid: { type: 0, left: 0 } }))
  /** By which the table was entered last. */
  let socket: AppSocket | null = null
  let entries = 0
  /** Grows with each new state of the table: what was asked before it says nothing any more. */
  let age = 0

  function renew() {
    age++
    view.setState(untouched)
  }

  /** Also after a broken line. The newest answer counts. */
  async function enter(line: AppSocket | null, pauseMs = AGAIN_MS): Promise<void> {
    socket = line
    const entry = ++entries
    controller.beginEnter()
    l106.config(line).then(({ config }) => config && view.setState({ config }))
    const { error, snapshot } = await l106.enter(line, gameId)
    if (entry !== entries) return
    controller.endEnter(snapshot)
    if (snapshot) renew()
    if (snapshot || error === 'NOT_IN_GAME') view.setState({ isLost: !snapshot })
    else controller.later(pauseMs, () => entry === entries && enter(socket, Math.min(2 * pauseMs, LONGEST_PAUSE_MS)))
  }

  async function ask(reply: Promise<Reply>): Promise<Reply | null> {
    const asked = age
    const answer = await reply
    if (asked !== age) return null
    if (isBehind(answer.error)) void enter(socket)
    return answer
  }

  /** Until its answer, or the news of it, nothing else can be done. */
  async function act(action: Action, reply: Promise<Reply>): Promise<Reply | null> {
    const asked = { action }
    view.setState({ ...untouched, asked })
    const answer = await ask(reply)
    if (view.getState().asked !== asked) return null
    view.setState({ asked: null })
    return answer
  }

  /** Null while something is on its way. */
  const turnToAct = () => (view.getState().asked ? null : myTurn(controller.getState()))

  async function move(key: string, value: number): Promise<Reply | null> {
    const piece = controller.getState().pieces.find((one) => one.key === key)
    const dice = choicesOf(turnToAct())
      .get(key)
      ?.find((one) => one === value)
    if (!piece || !dice) return null
    playSound('choose')
    const reply = await act('l106:moved', l106.move(socket, gameId, piece.id, dice))
    if (reply?.ok) controller.consumeOptions()
    return reply
  }

  return {
    controller,
    view,
    avatars: createAvatarPlaces(),
    enter,
    move,

    /** While it shows. */
    open() {
      controller.revive()
      return () => {
        entries++
        renew()
        controller.dispose()
      }
    },

    receive<Name extends keyof LudoGameEvents>(name: Name, data: LudoGameEvents[Name]): void {
      controller.push(name, data)
      const isMine = 'uid' in data && data.uid === controller.getState().myUid
      if (isMine && view.getState().asked?.action === name) view.setState({ asked: null })
    },

    async roll(): Promise<Reply | null> {
      if (turnToAct()?.phase !== 'roll') return null
      const die = chosenDie(view.getState(), controller.getState())
      controller.startLocalRoll()
      const reply = await act('l106:rolled', l106.roll(socket, gameId, die))
      if (reply && !reply.ok) controller.cancelLocalRoll()
      return reply
    },

    /** Moves it, or lets its user choose with which value. Pressed again, the choice closes. */
    async pressPiece({ key }: Ludo106Piece): Promise<Reply | null> {
      const turn = turnToAct()
      const [value, ...more] = choicesOf(turn).get(key) ?? []
      if (!turn || !value) return null
      if (more.length === 0) return move(key, value)
      view.setState(({ picked }) => ({ picked: picked?.key === key && picked.turn === turn ? null : { key, turn } }))
      return null
    },

    togglePay() {
      const turn = turnToAct()
      view.setState(({ payTurn }) => ({ payTurn: payTurn === turn ? null : turn }))
    },

    /** Chosen once more, it is an ordinary die again. */
    choosePaid(type: DiceType) {
      const state = controller.getState()
      const left = playerOf(state, state.myUid)?.payDiceLeft ?? 0
      const isChosen = chosenDie(view.getState(), state) === type
      view.setState({ payTurn: null, paid: { type: isChosen ? 0 : type, left } })
    },

    /** From the robot. */
    takeOver: () => ask(l106.unrobot(socket, gameId)),

    /** Ends with the user's part in the game. What they are asked about it goes then. */
    whilePlaying(): AbortSignal {
      const part = new AbortController()
      const off = controller.subscribe(() => {
        if (isPlaying(controller.getState())) return
        off()
        part.abort()
      })
      return part.signal
    },

    async surrender(): Promise<Reply | null> {
      return isPlaying(controller.getState()) ? ask(l106.surrender(socket, gameId)) : null
    },

    sendEmoji: (emoji: string) => l106.emoji(socket, gameId, emoji),
    throwPrank: (thing: Parameters<typeof l106.prank>[2]): Promise<Reply> => l106.prank(socket, gameId, thing),
  }
}

export type LudoTable = ReturnType<typeof createTable>
