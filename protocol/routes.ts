import type { AccountRequestRoutes } from './accountRequests'
import type { AgencyRoutes } from './agencies'
import type { AlbumRoutes } from './album'
import type { AuthRoutes } from './auth'
import type { BannerRoutes } from './banners'
import type { CaptureRoutes } from './captures'
import type { ChatRoutes } from './chat'
import type { CreatorRoutes } from './creator'
import type { DealerRoutes } from './dealer'
import type { EmojiRoutes } from './emojis'
import type { FamilyRoutes } from './family'
import type { PostRoutes } from './feed'
import type { GameRoutes } from './games'
import type { GiftRoutes } from './gifts'
import type { GuardianRoutes } from './guardians'
import type { LevelRoutes } from './levels'
import type { MallRoutes } from './mall'
import type { NotificationRoutes } from './notifications'
import type { PartyRoutes } from './parties'
import type { RankingRoutes } from './rankings'
import type { RelationRoutes } from './relations'
import type { ReportRoutes } from './reports'
import type { RocketRoutes } from './rocket'
import type { LiveRoomRoutes } from './room'
import type { RoomChatRoutes } from './roomChat'
import type { RoomOrderRoutes } from './roomOrder'
import type { RoomRoutes } from './rooms'
import type { SettingsRoutes } from './settings'
import type { SpecialIdRoutes } from './specialIds'
import type { StaffRoutes } from './staff'
import type { StaffQueueRoutes } from './staffQueues'
import type { StandInRoutes } from './standIns'
import type { SupportRoutes } from './support'
import type { ThemeRoutes } from './themes'
import type { TicketRoutes } from './tickets'
import type { UserRoutes } from './users'
import type { VipRoutes } from './vip'
import type { WalletRoutes } from './wallet'

/** Every REST call: "METHOD /path/:id" → what goes in and what comes out. One file per area, joined here. */
export type Routes = AccountRequestRoutes &
  AgencyRoutes &
  AlbumRoutes &
  AuthRoutes &
  BannerRoutes &
  CaptureRoutes &
  ChatRoutes &
  CreatorRoutes &
  DealerRoutes &
  EmojiRoutes &
  FamilyRoutes &
  GameRoutes &
  GiftRoutes &
  GuardianRoutes &
  LevelRoutes &
  LiveRoomRoutes &
  MallRoutes &
  NotificationRoutes &
  PartyRoutes &
  PostRoutes &
  RankingRoutes &
  RelationRoutes &
  ReportRoutes &
  RocketRoutes &
  RoomChatRoutes &
  RoomOrderRoutes &
  RoomRoutes &
  SettingsRoutes &
  SpecialIdRoutes &
  StaffRoutes &
  StaffQueueRoutes &
  StandInRoutes &
  SupportRoutes &
  ThemeRoutes &
  TicketRoutes &
  UserRoutes &
  VipRoutes &
  WalletRoutes

export type RouteName = keyof Routes

type PathParam<Path> = Path extends `${string}:${infer Name}/${infer Rest}`
  ? Name | PathParam<Rest>
  : Path extends `${string}:${infer Name}`
    ? Name
    : never

/** Values of the path's ":names", and the query beside them. */
export type RouteParams<K extends RouteName> = { [Name in PathParam<K>]: string | number } & (Routes[K] extends {
  query: infer Query
}
  ? Query
  : unknown)

export type RouteBody<K extends RouteName> = Routes[K] extends { body: infer Body } ? Body : undefined
export type RouteData<K extends RouteName> = Routes[K]['data']
