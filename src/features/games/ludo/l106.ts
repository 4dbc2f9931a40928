import type { DiceType, LudoClientEvents, LudoMode } from '@protocol/ludo'
import type { DiceValue } from '@protocol/rules/ludoBoard'
import { socketLifecycleEvents } from '@/core/buses'
import { emitWithAck } from '@/core/connection/emitWithAck'
import type { AppSocket } from '@/core/connection/socket'
import type { Translate } from '@/i18n/textTypes'

type Socket = AppSocket | null
type Name = keyof LudoClientEvents

/** The server's record as it came. Every failure has `ok` false and a code in `error`. */
export type LudoReply<K extends Name> = Omit<LudoClientEvents[K]['answer'], 'ok' | 'error'> & {
  ok: boolean
  error?: string
}

export type Thrown = Omit<LudoClientEvents['l106:prank']['data'], 'gameId'>

const ASK_MS = 8000
/** These go out by themselves. Behind all others is a press. */
const unasked: readonly Name[] = ['l106:config', 'l106:enter', 'l106r:get']

async function ask<K extends Name>(
  socket: Socket,
  event: K,
  data?: LudoClientEvents[K]['data'],
  timeoutMs = ASK_MS,
): Promise<LudoReply<K>> {
  // Outside rooms it may have given up. Nobody could leave the matching then, however often they tried.
  if (!socket?.connected && !unasked.includes(event)) socketLifecycleEvents.emit('LINE_WANTED')
  const reply = await emitWithAck(socket, event, data as never, { timeoutMs, attachRequestId: false })
  const { ok, error, code } = reply
  return { ...reply, ok, error: ok ? undefined : (error ?? code ?? 'SERVER_ERROR') } as unknown as LudoReply<K>
}

/** What people want of the game. Nothing is kept for later. */
export const l106 = {
  config: (socket: Socket) => ask(socket, 'l106:config'),
  match: (socket: Socket, mode: LudoMode, players: number, fee: number) =>
    ask(socket, 'l106:match', { mode, players, fee }),
  cancel: (socket: Socket, ticketId: string) => ask(socket, 'l106:cancel', { ticketId }),
  enter: (socket: Socket, gameId: string) => ask(socket, 'l106:enter', { gameId }),
  roll: (socket: Socket, gameId: string, diceType: DiceType) => ask(socket, 'l106:roll', { gameId, diceType }),
  move: (socket: Socket, gameId: string, pieceId: number, dice: DiceValue) =>
    ask(socket, 'l106:move', { gameId, pieceId, dice }),
  /** Takes over from the robot. */
  unrobot: (socket: Socket, gameId: string) => ask(socket, 'l106:unrobot', { gameId }),
  surrender: (socket: Socket, gameId: string) => ask(socket, 'l106:surrender', { gameId }),
  emoji: (socket: Socket, gameId: string, emoji: string) => ask(socket, 'l106:emoji', { gameId, emoji }, 4000),
  prank: (socket: Socket, gameId: string, thing: Thrown) => ask(socket, 'l106:prank', { gameId, ...thing }, 6000),
}

/** The same for the table of a room. */
export const l106r = {
  get: (socket: Socket, roomId: string) => ask(socket, 'l106r:get', { roomId }),
  sit: (socket: Socket, roomId: string, seat: number) => ask(socket, 'l106r:sit', { roomId, seat }),
  stand: (socket: Socket, roomId: string) => ask(socket, 'l106r:stand', { roomId }),
  set: (socket: Socket, roomId: string, change: { mode: LudoMode } | { fee: number }) =>
    ask(socket, 'l106r:set', { roomId, ...change }),
  bot: (socket: Socket, roomId: string, seat: number, add: boolean) => ask(socket, 'l106r:bot', { roomId, seat, add }),
  start: (socket: Socket, roomId: string) => ask(socket, 'l106r:start', { roomId }, 10_000),
}

const texts = {
  INSUFFICIENT_BALANCE: 'balance',
  GAMES_OFF: 'gamesOff',
  FINANCE_HOLD: 'financeHold',
  ALREADY_IN_GAME: 'alreadyInGame',
  NOT_IN_GAME: 'notInGame',
  NOT_YOUR_TURN: 'notYourTurn',
  BAD_PHASE: 'badMove',
  BAD_MOVE: 'badMove',
  NO_PAY_DICE_LEFT: 'noPayDice',
  NO_TABLE: 'noTable',
  FREE_PLAY_ONLY: 'freePlayOnly',
  NOT_HOST: 'notHost',
  SEAT_TAKEN: 'seatTaken',
  TABLE_LIVE: 'tableLive',
  NOT_ENOUGH_PLAYERS: 'notEnoughPlayers',
  PAID_NO_BOTS: 'paidNoBots',
  NOT_IN_ROOM: 'notInRoom',
  BAD_PARAMS: 'badParams',
  TOO_FAST: 'tooFast',
  NO_CONNECTION: 'offline',
  NO_SOCKET: 'offline',
  socket_disconnected: 'offline',
  no_socket: 'offline',
  TIMEOUT: 'timeout',
  ack_timeout: 'timeout',
} as const

/** Somebody was a moment too late, or has missed what happened at their table. The table itself shows it. */
export const isBehind = (error?: string): boolean => error === 'NOT_YOUR_TURN' || error === 'BAD_PHASE'

const textOf = (error = '') => (Object.hasOwn(texts, error) ? texts[error as keyof typeof texts] : 'generic')

export const isOffline = (error?: string): boolean => textOf(error) === 'offline'

/** Why a request failed, in words. */
export const errorText = (t: Translate<'screens'>, { error }: { error?: string }): string =>
  t(`ludo106.err.${textOf(error)}`)

/** Only whole web addresses. Others get the default picture. */
export const avatarUri = (value: unknown): string | null =>
  typeof value === 'string' && /^https?:\/\//.test(value) ? value : null
