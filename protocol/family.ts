import type { FamilyRole } from './rules/familyRights'

/** How far a family has come towards its next grade. */
export type FamilyProgress = { curScores?: number; nextLevelUpScores?: number; isMax?: boolean }

export type Family = {
  _id: string
  name: string
  announcement?: string
  emblem?: string | null
  /** The grade, from 1 to 5. */
  level?: number
  memberCount?: number
  maxMembers?: number
  heat?: number
  progress?: FamilyProgress | null
  /** Open applications; managers see them. */
  pendingApplications?: number
  /** In lists. */
  patriarch?: { username?: string } | string | null
  /** In the ranking: the place from 1 on, and the points of the period. */
  rank?: number
  score?: number
}

type FamilyPerson = { _id: string; username?: string; profilePicture?: string | null; playerId?: string }

/** `role` may be one that this app doesn't know yet. */
export type FamilyMember = { _id: string; user?: FamilyPerson | null; role: FamilyRole | (string & {}) }

export type FamilyDetail = { family: Family; members?: FamilyMember[] }

export type MyFamilyInfo = {
  family: Family | null
  membership: { role: FamilyRole } | null
  members?: FamilyMember[]
}

/** A live room in which members are. */
export type FamilyRoomEntry = {
  _id: string
  roomName?: string
  coverImage?: string
  members?: { username?: string }[]
}

export type FamilyApplication = { _id: string; user?: FamilyPerson | null }

export type FamilyTaskType =
  | 'login'
  | 'on_mic'
  | 'watch'
  | 'live_stream'
  | 'send_gift'
  | 'recv_gift'
  | 'new_friend'
  | 'new_follow'
  | 'new_fan'
  | 'friend_chat'
  | 'bet'

export type FamilyTask = {
  type: FamilyTaskType | (string & {})
  current?: number
  target?: number
  /** "minute", or nothing for what is counted. */
  unit?: string
  /** What finishing it brings the family. */
  heat?: number
  completed?: boolean
}

export type FamilyTaskBoard = { locked?: boolean; tasksEnabled?: boolean; tasks?: FamilyTask[] }

export type FamilyPeriod = 'weekly' | 'all'

export type FamilyContributionRow = {
  user?: FamilyPerson | null
  role?: FamilyRole | (string & {})
  rank?: number
  contribution?: number
}

/** Family A has invited family B. */
export type FamilyBattle = {
  _id?: string
  status: 'pending' | 'active' | 'finished' | 'cancelled' | 'declined'
  familyA: string
  familyB: string
  famA?: { name?: string; emblem?: string | null } | null
  famB?: { name?: string; emblem?: string | null } | null
  scoreA?: number
  scoreB?: number
  /** Absent after a draw. */
  winner?: string | null
  /** The heat that the winner got. */
  transferred?: number
  /** A date as text, or milliseconds. */
  endAt?: string | number | null
}

export type FamilyChatMessage = {
  _id: string
  message?: string
  type?: 'text' | 'image'
  imageUrl?: string | null
  /** A date as text. */
  createdAt: string
  user?: FamilyPerson | null
  /** The id it was written with, for whoever wrote it. */
  tempId?: string
}

/** A family member calls the others into a room. */
export type FamilyCall = {
  roomId: string
  roomName?: string
  familyName?: string
  familyEmblem?: string
  callerName?: string
  /** A date as text, or milliseconds. */
  expiresAt?: string | number
}

export type FamilyServerEvents = {
  'family:call': FamilyCall
  /** A new message in the family's chat, for those who watch. */
  'family:message_notify': object
  'family:new_message': FamilyChatMessage & { family: string }
  'family:message_deleted': { familyId: string; messageId: string }
  /** The signed-in user has left, or was removed. */
  'family:membership_ended': { familyId: string }
}

type Bare = { data: undefined; answer: undefined }
/** Only a true `ok` has done it. */
type Done = { ok?: boolean; error?: string }

export type FamilyClientEvents = {
  'family:watch': Bare
  'family:unwatch': Bare
  'family:join_chat': { data: undefined; answer: Done }
  'family:leave_chat': Bare
  'family:send_message': {
    data: { message: string; tempId: string; type?: 'image'; imageUrl?: string }
    answer: Done
  }
  'family:delete_message': { data: { messageId: string }; answer: Done }
}

export type CallQuota = { allowed: boolean; remaining?: number; limit?: number; reason?: string }

export type FamilyRoutes = {
  /** The signed-in user's own family. */
  'GET /family/me': { data: MyFamilyInfo | undefined }
  'GET /family/user/:userId': { data: { family: Family | null } | undefined }
  'GET /family/:familyId': { data: FamilyDetail | undefined }
  'GET /family': {
    query: { search: string; page: number }
    data: { families?: Family[]; hasMore?: boolean; page?: number } | undefined
  }
  'GET /family/leaderboard': {
    query: { period: FamilyPeriod }
    data: { period?: FamilyPeriod; families?: Family[] } | undefined
  }
  'GET /family/:familyId/rooms': { data: { rooms?: FamilyRoomEntry[] } | undefined }

  'POST /family': {
    body: { name: string; announcement: string; emblem?: string }
    data: { family: Family }
  }
  'PUT /family/:familyId/info': { body: { name: string; announcement: string }; data: unknown }
  /** Forms with the picture as "emblem": before the family is there, and later. */
  'POST /family/emblem': { data: { url?: string } | undefined }
  'POST /family/:familyId/emblem': { data: { url?: string } | undefined }
  'POST /family/:familyId/apply': { data: unknown }
  'GET /family/:familyId/applications': { data: { applications?: FamilyApplication[] } | undefined }
  'POST /family/applications/:applicationId/respond': { body: { accept: boolean }; data: unknown }
  'POST /family/:familyId/kick': { body: { userId: string }; data: unknown }
  'POST /family/:familyId/role': { body: { userId: string; role: 'admin' | 'member' }; data: unknown }
  'POST /family/leave': { data: unknown }

  'GET /family/tasks': { data: FamilyTaskBoard | undefined }
  'GET /family/:familyId/contribution': {
    query: { period: FamilyPeriod }
    data: { period?: FamilyPeriod; members?: FamilyContributionRow[] } | undefined
  }

  'GET /family/:familyId/battle': { data: { battle: FamilyBattle | null } | undefined }
  'POST /family/:familyId/battle': { data: { battle: FamilyBattle } | undefined }
  'POST /family/battle/:battleId/respond': { body: { accept: boolean }; data: unknown }
  'POST /family/battle/:battleId/cancel': { data: unknown }

  'GET /family/call/quota': { data: CallQuota | undefined }
  'POST /family/call': { body: { roomId: string }; data: { notified?: number; remaining?: number } | undefined }

  /** The newest first. `before` leaves out its own moment. */
  'GET /family/chat/history': {
    query: { limit: number; before?: string }
    data: { messages?: FamilyChatMessage[]; hasMore?: boolean; familyId?: string | null } | undefined
  }
  /** Messages of the family's chat that the user hasn't seen. */
  'GET /family/chat/unread': { data: { count: number } }
  'POST /family/chat/read': { data: unknown }
  /** A form with the picture as "images". */
  'POST /family/chat/image': { data: { imageUrl?: string } | undefined }
}
