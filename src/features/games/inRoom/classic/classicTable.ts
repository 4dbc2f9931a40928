import type { ClassicTable, GameClientEvents } from '@protocol/games'
import type { Translate } from '@/i18n/textTypes'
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
  const { hostPlayerId, leftPlayerIds = [], seats = [], status } = table
  const playerId = String(me?.playerId ?? ownId ?? '') || undefined
  const isMe = (id: unknown) => String(id) === playerId
  const isSeated = playerId ? seats.some((seat) => seat && isMe(seat.playerId)) : Boolean(me?.seated)
  const isHost = playerId ? isMe(hostPlayerId) : Boolean(me?.host)
  const hasLeft = playerId ? leftPlayerIds.some(isMe) : Boolean(me?.left)
  const isLive = status === 'live'
  return { playerId, isSeated, isHost, hasLeft, isLive, isPlaying: isLive && isSeated && !hasLeft }
}

const modes = ['Klasik', 'Hızlı', 'Escape']

/** "Klasik · 4 Kişi · 100 coin" */
export function summaryOf({ betCoins, magicMode, mode = 0, playerCount }: ClassicTable): string {
  const fee = betCoins ? `${betCoins} coin` : 'Ücretsiz'
  return [modes[mode], `${playerCount} Kişi`, magicMode ? 'Sihir' : '', fee].filter(Boolean).join(' · ')
}

export function liveHint({ hasLeft, isSeated }: Standing): string {
  if (hasLeft) return 'Bu oyundan ayrıldın — izleyebilirsin.'
  return isSeated ? 'Oyunun sürüyor — geri dönebilirsin.' : 'Bu odada bir Ludo oyunu sürüyor — izleyebilirsin.'
}

const reasons: Record<string, string> = {
  INSUFFICIENT_BALANCE: 'Yetersiz coin',
  TABLE_EXISTS: 'Bu odada zaten açık masa var',
  TABLE_FULL: 'Masa dolu',
  NEED_2_PLAYERS: 'En az 2 oyuncu gerekli',
  ALREADY_SEATED: 'Zaten oturuyorsun',
  GAME_SERVER_UNAVAILABLE: 'Oyun sunucusu yanıt vermedi',
  ONLY_HOST_OR_ADMIN: 'Oyunu yalnızca oda sahibi veya yöneticisi başlatabilir',
  NO_CONNECTION: 'Bağlantı hatası',
  NO_SOCKET: 'Bağlantı hatası',
  TIMEOUT: 'Bağlantı hatası',
}

/** `name`: whose coins don't do. */
type Refusal = { error?: string; code?: string; name?: string }

/** Why a wish at the table came to nothing. The other kinds of Ludo have words for the rest. */
export function refusalText(t: Translate<'screens'>, { error, code = error, name }: Refusal): string {
  if (!code) return 'Hata'
  if (code === 'INSUFFICIENT_BALANCE' && name) return `${name} için yeterli coin yok`
  return Object.hasOwn(reasons, code) ? (reasons[code] as string) : errorText(t, { error: code })
}
