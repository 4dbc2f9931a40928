import type { LudoTicket } from '@protocol/ludo'
import type { AppSocket } from '@/core/connection/socket'
import { expectBalance } from '@/features/wallet/wallet'
import { l106 } from '../l106'
import type { LobbyChoice } from './lobbyChoice'

/** A place in the queue, a game that has begun meanwhile, or why there is neither. */
type Found = { ticket: LudoTicket } | { gameId: string } | { error: string }

/** Pays and queues. After a lost answer, it finds out what has become of it before it says anything. */
export async function findMatch(socket: AppSocket | null, { mode, players, fee = 0 }: LobbyChoice): Promise<Found> {
  const takeBalance = expectBalance()
  const { ok, ticketId, balance, error = 'SERVER_ERROR' } = await l106.match(socket, mode, players, fee)
  if (ok && ticketId) {
    void takeBalance(balance)
    return { ticket: { ticketId, mode, players, fee } }
  }
  if (error !== 'ack_timeout') return { error }
  const now = await l106.config(socket)
  if (now.ticket || now.activeGameId) void takeBalance(now.balance)
  if (now.ticket) return { ticket: now.ticket }
  return now.activeGameId ? { gameId: now.activeGameId } : { error }
}

/** For whoever has left before they knew that they wait. The fee comes back. */
export async function withdraw(socket: AppSocket | null): Promise<void> {
  const { ticket } = await l106.config(socket)
  if (ticket) await cancelTicket(socket, ticket.ticketId)
}

export async function cancelTicket(socket: AppSocket | null, ticketId: string) {
  const takeBalance = expectBalance()
  const answer = await l106.cancel(socket, ticketId)
  if (answer.ok) void takeBalance()
  return answer
}
