/** Whoever waits, as far as the staff have to know them. */
export type Uploader = {
  /**
   * Optional here, yet the avatar and nickname decisions need it for `:userId`. Without it no path
   * can be built for them.
   */
  _id?: string
  username?: string
  fullName?: string
  playerId?: string
  profilePicture?: string
  vipLevel?: number
  wealthLevel?: number
  charmingLevel?: number
  isBanned?: boolean
}

/** Addresses stand as they are, or in a record. */
export type StaffMedia = string | { url?: string; metadata?: { thumbnail?: string; duration?: number } | null } | null

export type StaffPost = {
  _id: string
  author?: Uploader | null
  createdAt?: string
  content?: string
  /**
   * Three things may be absent: the list, an entry in it, and the `url` of an entry that is a
   * record. `[null, 'a.jpg', { metadata: null }]` fits the type and holds one usable address.
   */
  images?: StaffMedia[] | null
  videos?: StaffMedia[] | null
}

/**
 * Shared by avatars and covers. Both of their decisions send `url` back as a required string, so a
 * missing one has to be caught before the call.
 */
type PendingPicture = { url?: string; submittedAt?: string }

/**
 * Has no id of its own: the decision is addressed by the person, and its body names the picture.
 */
export type PendingAvatar = { user?: Uploader | null; pending?: PendingPicture | null }

export type PendingCover = {
  /**
   * `_id` goes into `:roomId`. Covers are decided by room, not by `host`.
   */
  room?: { _id?: string; roomName?: string; roomTag?: string; coverImage?: string } | null
  host?: Uploader | null
  pending?: PendingPicture | null
}

export type PendingTheme = {
  _id: string
  createdAt?: string
  imageUrl?: string
  imageKey?: string
  animationUrl?: string
  /**
   * The level can stand in `user.vipLevel`, in `user.vip.level` or in `vipLevel` beside `user`.
   * All are optional, so a reader has to try each place.
   */
  user?: (Uploader & { vip?: { level?: number } | null }) | null
  username?: string
  playerId?: string
  vipLevel?: number
}

export type PendingNickname = {
  user?: Uploader | null
  /**
   * Both decisions repeat `name` in their body, where it is required.
   */
  pending?: { name?: string; submittedAt?: string } | null
  history?: { _id?: string; createdAt?: string; oldName?: string; newName?: string; status?: string }[] | null
}

export type PendingEmoji = {
  _id: string
  username?: string
  user?: { username?: string } | null
  imageUrl?: string
  createdAt?: string
}

/**
 * Settled through one review call with three required texts, instead of an `:action` in the path.
 */
export type PendingReport = {
  _id: string
  status?: string
  reportedBy?: { username?: string } | null
  reportedUser?: { _id?: string; username?: string } | null
  reportedContent?: { type?: string } | null
  /** What they chose; `reason` is what they wrote. */
  category?: string
  reason?: string
  description?: string
  createdAt?: string
}

/** Somebody wants a role. */
export type RoleRequest = {
  _id: string
  user?: { username?: string } | null
  /**
   * The role may stand here or in `role`; neither is certain.
   */
  requestedRole?: string
  role?: string
  note?: string
  createdAt?: string
}

/**
 * Id, name and reason each have two possible keys, and all six are optional. A row may therefore
 * come without an id to use as its key.
 */
export type FlaggedRoom = {
  _id?: string
  roomId?: string
  roomName?: string
  name?: string
  flagReason?: string
  reason?: string
}

/** An invitation to an agency that the staff have to agree to. */
export type PendingInvitation = {
  _id: string
  agency?: { name?: string } | null
  agencyName?: string
  invitedUser?: { username?: string; fullName?: string } | null
  invitationType?: string
  commissionShare?: number
  createdAt?: string
}

/** A broadcaster who wants to change agencies. */
export type StaffTransfer = {
  _id: string
  /**
   * The list of transfers takes no query, so a caller can't ask for one status and has to sort
   * them by this field.
   */
  status?: string
  /** "abnormal": without the owner's word. */
  transferType?: string
  broadcaster?: { username?: string } | null
  currentAgency?: { name?: string } | null
  newAgency?: { name?: string } | null
  reason?: string
  createdAt?: string
}

type NamedUser = { _id?: string; username?: string; fullName?: string }

/** The record of somebody, their bare id, or the person without such a frame. */
export type StaffAgencyMember = NamedUser & {
  /**
   * Look here first: a record and a bare person both allow `_id`, so that field alone doesn't tell
   * whose it is. `'a1'`, `{ user: 'a1' }`, `{ user: { _id: 'a1' } }` and `{ _id: 'a1' }` can all
   * mean the same person.
   */
  user?: NamedUser | string | null
  commissionShare?: number
  invitedBy?: NamedUser | null
  joinedAt?: string
}

export type StaffAgency = {
  _id: string
  name?: string
  agencyCode?: string
  owner?: NamedUser | null
  /**
   * Comes apart from the lists below. A missing `broadcasters` doesn't mean that there are none.
   */
  broadcasterCount?: number
  assistantCount?: number
  broadcasters?: (StaffAgencyMember | string)[] | null
  assistants?: (StaffAgencyMember | string)[] | null
}

/** Beans on their way to a coin dealer, held until the owner has decided. Amounts in `usd` are beans too. */
export type DealerHold = {
  /**
   * `id`, where the other queues have `_id`. It fills `:id` when the hold is approved or rejected.
   */
  id: string
  amount?: number
  createdAt?: string
  /** "agency": from its purse. */
  source?: string
  agencyName?: string
  status?: string
  user?: { username?: string; playerId?: string; createdAt?: string; isBanned?: boolean } | null
  dealer?: { username?: string; playerId?: string; isBanned?: boolean; roles?: string[] | null } | null
  /** What the sender has sent to dealers before. */
  prior?: { count?: number; usd?: number } | null
}

export type StaffBanner = {
  _id: string
  title?: string
  imageUrl?: string
  displayLocation?: string
  /**
   * Any text when read, but an update accepts just "active" or "inactive", so it must be narrowed
   * before it is sent back.
   */
  status?: string
}

/**
 * `unknown` keeps callers from reading fields of the answer without checking them first.
 */
type Done = { data: unknown }
/**
 * One path serves both actions, so the reason is optional, but the body is not: an approval can
 * send `{}`.
 */
type Decide = Done & { body: { rejectionReason?: string } }
/**
 * No answer combined with this declares a total. The end can at most be guessed from a short list,
 * such as 13 rows for a `limit` of 20.
 */
type Page = { query: { page: number; limit: number } }

/** What waits for the staff, and their word on it. `:action` is "approve" or "reject". */
export type StaffQueueRoutes = {
  'GET /admin/reports': Page & { data: { reports?: PendingReport[] } | PendingReport[] }
  'PUT /admin/reports/:id/review': Done & { body: { resolution: string; moderationNotes: string; actionTaken: string } }
  'GET /admin/role-requests': {
    query: { page: number; limit: number; status: 'pending' }
    /**
     * Wrapped or bare: test with `Array.isArray` before reading `requests`, which may itself be
     * missing.
     */
    data: { requests?: RoleRequest[] } | RoleRequest[]
  }
  'PUT /admin/role-requests/:id/:action': Decide
  'GET /admin/theme-requests': { query: { status: 'pending' }; data: PendingTheme[] }
  'POST /admin/theme-requests/:id/:action': Decide
  'GET /admin/emoji-requests': { query: { status: 'pending' }; data: PendingEmoji[] }
  'POST /admin/emoji-requests/:id/:action': Decide
  'GET /admin/voice/flagged-rooms': { data: { rooms?: FlaggedRoom[] } | FlaggedRoom[] }

  'GET /admin/approvals/counts': { data: Record<string, number> }
  'GET /admin/posts/pending': Page & { data: { posts?: StaffPost[] } }
  'POST /admin/posts/:id/approve': Done
  'POST /admin/posts/:id/reject': Done & { body: { reason: string } }
  'GET /admin/approvals/avatars': Page & { data: { items?: PendingAvatar[] } }
  'POST /admin/approvals/avatars/:userId/approve': Done & { body: { url: string } }
  'POST /admin/approvals/avatars/:userId/reject': Done & { body: { url: string; reason: string } }
  'GET /admin/approvals/covers': Page & { data: { items?: PendingCover[] } }
  'POST /admin/approvals/covers/:roomId/approve': Done & { body: { url: string } }
  'POST /admin/approvals/covers/:roomId/reject': Done & { body: { url: string; reason: string } }
  'GET /admin/approvals/nicknames': { query: { limit: number }; data: { items?: PendingNickname[] } }
  'POST /admin/approvals/nicknames/:userId/approve': Done & { body: { name: string } }
  'POST /admin/approvals/nicknames/:userId/reject': Done & { body: { name: string; reason: string } }

  'GET /admin/agencies': {
    query: { page: number; limit: number; search?: string }
    data: { agencies?: StaffAgency[] }
  }
  'GET /admin/agencies/:id': { data: { agency?: StaffAgency } | StaffAgency }
  'GET /admin/agency/invitations/pending': {
    /**
     * Rows may come as a bare list, under `invitations` or under `requests`. Reading one shape
     * alone can make a full queue look empty.
     */
    data: { invitations?: PendingInvitation[]; requests?: PendingInvitation[] } | PendingInvitation[]
  }
  'PUT /admin/agency/invitation/:id/:action': Done & { body: { reason?: string } }
  'GET /admin/agency/transfers': { data: { transfers?: StaffTransfer[] } | StaffTransfer[] }
  'POST /admin/agency/transfers/:id/:action': Done & { body: { reason?: string } }

  'GET /admin/posts': Page & { data: { posts?: StaffPost[] } | StaffPost[] }
  'PUT /admin/posts/:id/flag': Done & { body: { reason: string } }
  'DELETE /admin/posts/:id': Done

  /** With a new picture, a form. */
  'GET /admin/banners': { data: { banners?: StaffBanner[] } | StaffBanner[] }
  'POST /admin/banners': Done
  'PUT /admin/banners/:id': Done & { body: { title?: string; status?: 'active' | 'inactive' } }
  'DELETE /admin/banners/:id': Done

  'GET /admin/dealer-transfers/holds': {
    /**
     * There is no `page`, so what lies beyond `limit` can't be leafed to.
     */
    query: { status: 'pending'; limit: number }
    /**
     * `pending` is a sum of its own. With a `limit` of 50, the length of `holds` doesn't tell how
     * many wait in all.
     */
    data: { holds?: DealerHold[]; pending?: { count?: number; usd?: number } }
  }
  /** `trust`: the sender's next ones pass at once. The whole body is the answer. */
  'POST /admin/dealer-transfers/holds/:id/approve': { body: { trust: boolean }; data: { message?: string } }
  'POST /admin/dealer-transfers/holds/:id/reject': { body: { reason: string }; data: { message?: string } }
}
