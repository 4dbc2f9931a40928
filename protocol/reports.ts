/**
 * Types the request that reports a post or a user.
 */
export type ReportCategory =
  'spam' | 'harassment' | 'hate_speech' | 'violence' | 'nudity' | 'inappropriate_content' | 'scam' | 'other'

/** A post or somebody, never both. */
export type ReportTarget = { reportedPostId: string } | { reportedUserId: string }

/**
 * Category and reason are required with either target.
 */
export type NewReport = ReportTarget & { category: ReportCategory; reason: string }

/**
 * `data` is unknown: callers must narrow it before reading.
 */
export type ReportRoutes = { 'POST /reports': { body: NewReport; data: unknown } }
