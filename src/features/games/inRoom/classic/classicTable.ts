import type { ClassicTable, GameClientEvents } from '@protocol/games'
import { entryOf } from '@/core/records'
import { localizeHiddenName } from '@/features/people/hiddenNames'
import type { TextKey, Translate } from '@/i18n/textTypes'
import { errorText } from '../../ludo/l106'

/** The asking user, as the server sees them. */
export type TableViewer = GameClientEvents['ludo:get_table']['answer']['me']

export type Standing = {
  /** Undefined: nobody knows it. */
  playerId?: string
  isSeated: boolean
  isHost: boolean
  hasLeft: boolean
  isLive: boolean
  /** In the running match, and not gone from it. */
  isPlaying: boolean
}

/** How somebody stands to the table. Player ids come as numbers and as texts. */
export function standingAt(table: ClassicTable, me: TableViewer, ownId?: string | number): Standing {
  const { hostPlayerId, leftPlayerIds, seats, status } = table
  const playerId = String(me?.playerId ?? ownId ?? '') || undefined
  const isMe = (id: unknown) => String(id) === playerId
  const isSeated = Boolean(playerId ? seats?.some((seat) => seat && isMe(seat.playerId)) : me?.seated)
  const isHost = playerId ? isMe(hostPlayerId) : Boolean(me?.host)
  const hasLeft = Boolean(playerId ? leftPlayerIds?.some(isMe) : me?.left)
  const isLive = status === 'live'
  return { playerId, isSeated, isHost, hasLeft, isLive, isPlaying: isLive && isSeated && !hasLeft }
}

const modes = ['classic', 'quick', 'escape'] as const

/** "Classic · 4 players · 100 coins" */
export function summaryOf(
  t: Translate<'liveRoom'>,
  { betCoins, magicMode, mode = 0, playerCount }: ClassicTable,
): string {
  const modeKey = modes[mode]
  return [
    modeKey && t(`classicLudo.mode.${modeKey}`),
    t('classicLudo.players', { n: playerCount }),
    magicMode && t('classicLudo.magic.magic'),
    betCoins ? t('classicLudo.coins', { coins: betCoins }) : t('screens:ludo106.room.free'),
  ]
    .filter(Boolean)
    .join(' · ')
}

export function liveHint({ hasLeft, isSeated }: Standing): TextKey<'liveRoom'> {
  if (hasLeft) return 'classicLudo.live.left'
  return isSeated ? 'classicLudo.live.playing' : 'classicLudo.live.watching'
}

const reasons = {
  TABLE_EXISTS: 'tableExists',
  TABLE_FULL: 'tableFull',
  NEED_2_PLAYERS: 'needTwo',
  ALREADY_SEATED: 'seated',
  GAME_SERVER_UNAVAILABLE: 'noServer',
  ONLY_HOST_OR_ADMIN: 'onlyAdmins',
  NO_CONNECTION: 'connection',
  NO_SOCKET: 'connection',
  TIMEOUT: 'connection',
} as const

/** `name`: whose coins don't do. */
type Refusal = { error?: string; code?: string; name?: string }

/** Why a wish at the table came to nothing. The other kinds of Ludo have words for the rest. */
export function refusalText(t: Translate<'screens'>, { error, code = error, name }: Refusal): string {
  if (!code) return t('common:error')
  if (code === 'INSUFFICIENT_BALANCE') {
    return name ? t('liveRoom:classicLudo.err.poor', { name: localizeHiddenName(name) }) : t('ludo106.err.balanceTitle')
  }
  const reason = entryOf(reasons, code)
  return reason ? t(`liveRoom:classicLudo.err.${reason}`) : errorText(t, { error: code })
}
