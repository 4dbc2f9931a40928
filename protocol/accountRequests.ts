export const ACCOUNT_REQUEST_TYPES = ['account_delete', 'data_export'] as const
export type AccountRequestType = (typeof ACCOUNT_REQUEST_TYPES)[number]

/** What the staff have made of a request. Newer services may know others. */
export type AccountRequestStatus =
  | 'pending_admin'
  | 'approved'
  | 'completed'
  | 'rejected'
  | 'user_cancelled'
  /** Somebody whose deletion was approved wants to stay. */
  | 'cancel_requested'
  /** They may not: the deletion stands. */
  | 'cancel_rejected'

export type OpenRequest = {
  requestId?: string
  status?: AccountRequestStatus
  /** Until the account is deleted. */
  daysLeft?: number | null
}

export type OpenRequests = { delete?: OpenRequest | null; export?: OpenRequest | null }

/** A request in the history. */
export type AccountRequest = {
  _id: string
  type?: AccountRequestType
  status?: AccountRequestStatus
  reason?: string
  daysLeft?: number | null
  adminNotes?: string
  rejectionReason?: string
  createdAt?: string
}

/** As the staff see it. */
export type StaffUserRequest = {
  _id: string
  user?: { _id?: string; username?: string } | null
  /** "account_delete", "data_export", or "cancel_account_delete" where somebody wants to stay. */
  type?: string
  /** A text, or a record of older services. */
  details?: unknown
  createdAt?: string
}

export type AccountRequestRoutes = {
  'GET /auth/requests/active': { data: OpenRequests | null }
  'POST /auth/requests/data-export': { body: { email: string; reason: string }; data: unknown }
  'POST /auth/requests/account-delete': { body: { email: string; reason: string; feedback?: string }; data: unknown }
  /** Withdraws what still waits for the staff. */
  'DELETE /auth/requests/:id': { data: unknown }
  /** Asks the staff to call off an approved deletion. */
  'POST /auth/requests/:id/cancel': { data: unknown }
  'GET /auth/requests/history': {
    query: { type: AccountRequestType; page: number; limit: number }
    data: { requests?: AccountRequest[] | null; pagination?: { pages?: number } } | undefined
  }

  'GET /admin/user-requests': {
    query: { page: number; limit: number; status: 'pending' }
    data: { requests?: StaffUserRequest[] } | StaffUserRequest[]
  }
  /** `:action` is "approve" or "reject". */
  'POST /admin/user-requests/:id/:action': { body: { rejectionReason?: string }; data: unknown }
}
