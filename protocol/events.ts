import type { AccountClientEvents, AccountServerEvents } from './account'
import type { AgencyServerEvents } from './agencies'
import type { BattleClientEvents, BattleServerEvents } from './battles'
import type { ChatClientEvents, ChatServerEvents } from './chat'
import type { FamilyClientEvents, FamilyServerEvents } from './family'
import type { PostServerEvents } from './feed'
import type { GameClientEvents, GameServerEvents } from './games'
import type { GiftServerEvents } from './gifts'
import type { LudoClientEvents, LudoServerEvents } from './ludo'
import type { NotificationClientEvents, NotificationServerEvents } from './notifications'
import type { PartyServerEvents } from './parties'
import type { PouchClientEvents, PouchServerEvents } from './pouches'
import type { RocketServerEvents } from './rocket'
import type { LiveRoomClientEvents, LiveRoomServerEvents } from './room'
import type { RoomChatClientEvents, RoomChatServerEvents } from './roomChat'
import type { RoomMediaClientEvents, RoomMediaServerEvents } from './roomMedia'
import type { RoomOrderClientEvents, RoomOrderServerEvents } from './roomOrder'
import type { RoomShowServerEvents } from './roomShows'
import type { RoomClientEvents, RoomServerEvents } from './rooms'
import type { ScoreboardClientEvents, ScoreboardServerEvents } from './scoreboard'
import type { SupportServerEvents } from './support'
import type { UserClientEvents, UserServerEvents } from './users'
import type { WalletServerEvents } from './wallet'

/** What the server sends: event → payload. One file per area, joined here. */
export type ServerEvents = AccountServerEvents &
  AgencyServerEvents &
  BattleServerEvents &
  ChatServerEvents &
  FamilyServerEvents &
  GameServerEvents &
  GiftServerEvents &
  LiveRoomServerEvents &
  LudoServerEvents &
  NotificationServerEvents &
  PartyServerEvents &
  PostServerEvents &
  PouchServerEvents &
  RocketServerEvents &
  RoomChatServerEvents &
  RoomMediaServerEvents &
  RoomOrderServerEvents &
  RoomServerEvents &
  RoomShowServerEvents &
  ScoreboardServerEvents &
  SupportServerEvents &
  UserServerEvents &
  WalletServerEvents

/** What the app sends: event → its data and the server's answer. */
export type ClientEvents = AccountClientEvents &
  BattleClientEvents &
  ChatClientEvents &
  FamilyClientEvents &
  GameClientEvents &
  LiveRoomClientEvents &
  LudoClientEvents &
  NotificationClientEvents &
  PouchClientEvents &
  RoomChatClientEvents &
  RoomClientEvents &
  RoomMediaClientEvents &
  RoomOrderClientEvents &
  ScoreboardClientEvents &
  UserClientEvents

export type ServerEventName = keyof ServerEvents
export type ClientEventName = keyof ClientEvents

/** How an acknowledged event ends. Expected failures carry a code, nothing is thrown. */
export type Ack<Data = unknown> = { ok: boolean; data?: Data; error?: string; code?: string }
